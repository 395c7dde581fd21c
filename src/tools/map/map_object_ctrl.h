#pragma once

#include <string>

#include "engine/stage/lines.h"
#include "engine/ui/touch.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Something that the designer has put on the map. It can be dragged over the ground.
class MapObjectCtrl : public Touchable {
  public:
    Ref<SceneText> textMesh;
    SystemDelegate::VoidDelegate onMove;

    // Puts the thing where the records have it.
    void Place(Vector3 position, Vector3 direction);
    void MoveTo(Vector3 position);
    void TurnTo(Vector3 direction);
    Vector3 Direction() const { return direction_; }
    // Whether the thing was moved and the records don't have its new place yet.
    bool IsMoved() const;

    bool OnDragStart() override { return true; }
    void OnDrag(Vector2 delta) override;

  private:
    Vector3 direction_{0, 0, 0};
    Vector3 placedAt_{0, 0, 0}, placedTo_{0, 0, 0};
};

}  // namespace lordward
