#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Turns a thing about one of its axes as the finger moves across.
class HallowRotationPoint : public Component {
  public:
    enum Axis : int { Upright = 1, Across = 2 };  // any other number: the axis that points at the player

    int rotationType = Upright;
    Ref<SceneObject> point;
    FIELDS(Component, rotationType, point)

    void OnCreate() override;
    // Turns the thing back to how it stood at first.
    void Reset();

  private:
    void OnDrag(Vector2 way);
};

}  // namespace lordward
