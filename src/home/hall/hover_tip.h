#pragma once

#include "engine/core/component.h"
#include "engine/core/scene_object.h"

namespace lordward {

// Shows what its object is for while a mouse stands over it.
class HoverTip : public Component {
  public:
    Ref<SceneObject> tip;
    FIELDS(Component, tip)

    void OnCreate() override;
};

}  // namespace lordward
