#pragma once

namespace lordward {

class SceneObject;

// A list's cells are used again for other entries. Before each filling a cell gets back what it showed before
// its first: words, pictures, colours, and which of its parts are there and can be used. What moves, scrolls,
// was typed or chosen stays.
void StartFresh(SceneObject* cell);

}  // namespace lordward
