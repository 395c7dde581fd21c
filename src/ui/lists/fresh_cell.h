#pragma once

namespace lordward {

class SceneObject;

// A list's cells are used again for other entries. Before each filling, a cell gets back the look that it had
// before its first one: its texts, pictures and colours, and which of its parts are shown and can be used.
// Movements, scroll positions, typed texts and choices stay.
void StartFresh(SceneObject* cell);

}  // namespace lordward
