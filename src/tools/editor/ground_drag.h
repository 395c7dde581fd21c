#pragma once

#include "engine/core/signal.h"
#include "engine/ui/touch.h"

namespace lordward {

// Lets an object of the field be dragged over the ground. It needs a BoxCollider.
class GroundDrag : public Touchable {
  public:
    // onMoved: while the object is dragged; onPlaced: when it is let go.
    Signal<SceneObject*> onMoved, onPlaced;

    bool OnDragStart() override { return true; }
    void OnDrag(Vector2 delta) override;
    void OnDragEnd() override { onPlaced(Owner()); }
};

}  // namespace lordward
