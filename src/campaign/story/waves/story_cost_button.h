#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A button with its price below the text.
class StoryCostButton : public Component {
  public:
    Ref<Label> cost;
    Ref<Sprite> ground, icon;
    Ref<SceneObject> priceObj, freeLab;
    FIELDS(Component, cost, ground, icon, priceObj, freeLab)

    // A grey button still answers a tap: with the reason.
    void SetGrey(bool isGrey);
    // The price is red while the player has less.
    void SetCost(int itemType, std::int64_t num);
    void SetFree();

  private:
    void ShowPrice(bool isShown);
};

}  // namespace lordward
