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

    // None stays empty.
    void Show(const WarTokenEntity* row);
};

// A target with its two rewards: for everybody, and for those with the luxury token.
class WarTokenMainItem : public Component {
  public:
    Ref<Label> targetLab;
    Ref<Sprite> ground;
    Ref<WarTokenReward> normal, luxury;
    FIELDS(Component, targetLab, ground, normal, luxury)

    void Init(const WarTokenEntity& row, std::size_t place);
};

}  // namespace lordward
