// Keeps the edges of a widget at edges of another widget or of the screen. Where both edges of a side keep to
// the same place, the widget only stands there and keeps its size.
#pragma once

#include "engine/core/scene_object.h"
#include "engine/graphics/rect.h"

namespace lordward {

class Anchor : public Component {
  public:
    // None stands for the screen.
    OptionalRef<SceneObject> target;
    // Which part of the target's width or height each edge keeps to, from its left or bottom (0) to its right
    // or top (1).
    float left = 0, bottom = 0, right = 1, top = 1;
    // Added to the edges, in units.
    float leftOffset = 0, bottomOffset = 0, rightOffset = 0, topOffset = 0;

    void Update();
    // Updates all anchors on and below an object.
    static void UpdateBelow(const SceneObject* object);

    void OnStart() override;
    void OnShow() override;
    void OnLateFrame() override;

    FIELDS(Component, target, left, bottom, right, top, leftOffset, bottomOffset, rightOffset, topOffset)

  private:
    Rect TargetArea() const;
    Rect lastTarget_;
    bool hasStarted_ = false;
};

}  // namespace lordward
