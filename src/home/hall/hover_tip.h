#pragma once

#include "engine/core/component.h"
#include "engine/core/scene_object.h"

namespace lordward {

// Explains its object while the mouse is over it.
class HoverTip : public Component {
  public:
    Ref<SceneObject> tip;
    FIELDS(Component, tip)

    void OnCreate() override;
};

}  // namespace lordward
