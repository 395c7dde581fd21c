#pragma once

namespace lordward {

class SceneObject;

// Dragging over the zone turns what stands there about its height.
void TurnByDrag(SceneObject* zone, SceneObject* model);

}  // namespace lordward
