#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The amount that the player has of an item.
class ItemCounter : public PanelPart {
  public:
    Ref<Sprite> mIcon;
    Ref<Label> mItemNum;
    FIELDS(Component, mIcon, mItemNum)

    // A scale of 0 leaves the icon's scale as it is.
    virtual void SetInfo(int itemType, float iconScale);
    int ItemType() const { return itemType_; }

    void ShowData() override;

  private:
    int itemType_ = 0;
};

}  // namespace lordward
