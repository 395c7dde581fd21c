#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A thing itself, large, on rays in the colour of its quality.
class ItemStage : public Component {
  public:
    Ref<Sprite> iconSp, ground;
    Ref<SceneObject> rays;
    OptionalRef<SceneObject> debrisObj;
    FIELDS(Component, iconSp, ground, rays, debrisObj)

    void Show(int itemId);
    // Makes it higher, towards its upper edge.
    void Grow(float height);
};

}  // namespace lordward
