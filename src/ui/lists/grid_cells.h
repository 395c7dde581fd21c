#pragma once

#include <cstddef>
#include <vector>

#include "engine/ui/grid.h"

namespace lordward {

// Gives as many copies of a cell as are needed, side by side, for the caller to fill. Copies from the last
// time are used again; surplus ones are hidden.
std::vector<SceneObject*> ShowCells(Grid& grid, SceneObject& original, std::size_t count);

// Scrolls the line of a cell to the start of the view, or as near to it as the list allows.
void ScrollToCell(const Grid& grid, int place);

}  // namespace lordward
