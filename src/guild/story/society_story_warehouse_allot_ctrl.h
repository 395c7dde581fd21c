/*
 * Declares the window that returns a count through a callback: Create is the way in, and the close
 * button ends the window without calling back.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/guild_panel.h"
#include "ui/controls/count_chooser.h"
#include "ui/items/item_cell.h"

namespace lordward {

struct KnapsackItem;

// Asks an officer how many pieces of an item he gives away.
class SocietyStoryWarehouseAllotCtrl : public OfficerPanel {
  public:
    static constexpr const char* PATH = "SocietyStoryWarehouseAllotPanel";

    Ref<ItemCell> rewardItem;
    Ref<Label> nameLab, hadValueLab, descLab;
    Ref<CountChooser> count;
    Ref<SceneObject> confirmBtn, closeBtn;
    FIELDS(OfficerPanel, rewardItem, nameLab, hadValueLab, descLab, count, confirmBtn, closeBtn)

    static void Create(int chosen, const KnapsackItem& item, SystemDelegate::IntDelegate callback);

    void OnCreate() override;

  private:
    void OnConfirm();

    // Called only in OnConfirm, with no null check, so Create needs a callback that can be called.
    SystemDelegate::IntDelegate callback_;
};

}  // namespace lordward
