#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "items/cells/item_stage.h"
#include "ui/controls/count_chooser.h"
#include "ui/panels/panel_part.h"

class ItemEntity;

namespace lordward {

// What the tips of an item have in common: the item itself with its name, how many the player has, and how
// many of them he wants to use.
class ItemTipsBase : public PanelPart {
  public:
    Ref<ItemStage> stage;
    Ref<Label> mItemName, mItemNum;
    OptionalRef<Label> mItemDesc, limitLevelValueLab;
    Ref<CountChooser> chooser;
    FIELDS(PanelPart, stage, mItemName, mItemNum, mItemDesc, limitLevelValueLab, chooser)

    void SetInfo(int id, std::int64_t num, bool isShowBtn);
    // Shows the same item with the player's present amount. The chosen number stays, unless the player has
    // fewer now.
    void ShowData() override;

  protected:
    // The subclass's own part of the display.
    virtual void SetRelevant(const ItemEntity& config) = 0;
    int GetSellNum();
    // Whether the player's level allows to use the item; if not, he is told so.
    bool CanUse() const;

    int itemId = 0;
    std::int64_t itemNum = 0;
    bool isShowBtn_ = false;

  private:
    void ShowUseLevel(const ItemEntity& config);
};

}  // namespace lordward
