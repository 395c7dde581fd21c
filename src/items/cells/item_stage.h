#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// An item itself, large, on rays in the colour of its quality.
class ItemStage : public Component {
  public:
    Ref<Sprite> iconSp;
    Ref<SceneObject> debrisObj;  // a mark for fragments
    FIELDS(Component, iconSp, debrisObj)

    void Show(int itemId);
};

}  // namespace lordward
