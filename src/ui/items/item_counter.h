#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The amount that the player has of an item, always current.
class ItemCounter : public Component {
  public:
    Ref<Sprite> mIcon;
    Ref<Label> mItemNum;
    FIELDS(Component, mIcon, mItemNum)

    // The icon keeps its scale when that is 0.
    virtual void SetInfo(int itemType, float iconScale);
    int ItemType() const { return itemType_; }

  protected:
    virtual void ShowCount();

  private:
    void Listen(bool on);

    int itemType_ = 0;
};

}  // namespace lordward
