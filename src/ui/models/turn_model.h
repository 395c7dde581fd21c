#pragma once

namespace lordward {

class SceneObject;

// Lets the player turn a model about its upright axis by dragging over the zone.
void TurnByDrag(SceneObject* zone, SceneObject* model);

}  // namespace lordward
