#pragma once

#include "engine/ui/widgets.h"
#include "ui/items/item_cell.h"

class WarTokenEntity;

namespace lordward {

// A reward of a war token: locked, to be taken, or taken.
class WarTokenReward : public Component {
  public:
    Ref<ItemCell> item;
    Ref<SceneObject> takeBtn, lockObj;
    FIELDS(Component, item, takeBtn, lockObj)

    // Shows a reward; none leaves the place empty.
    void Show(const WarTokenEntity* row);
};

// A target with its two rewards: one for everybody, one for owners of the luxury token.
class WarTokenMainItem : public Component {
  public:
    Ref<Label> targetLab;
    Ref<Sprite> ground;
    Ref<WarTokenReward> normal, luxury;
    FIELDS(Component, targetLab, ground, normal, luxury)

    void Init(const WarTokenEntity& row, std::size_t place);
};

}  // namespace lordward
