#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct PrivilegeGiftInfo;

// The button of a gift with its price, in diamonds or in money.
class GiftPrice : public Component {
  public:
    Ref<Label> costLab;
    Ref<Sprite> costIcon;
    FIELDS(Component, costLab, costIcon)

    // Shows the price. A gift that can't be bought in this edition has no button.
    void Show(const PrivilegeGiftInfo& gift, int count = 1);
};

}  // namespace lordward
