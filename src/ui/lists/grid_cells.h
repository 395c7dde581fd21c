#pragma once

#include <cstddef>
#include <vector>

#include "engine/ui/grid.h"

namespace lordward {

// As many copies of a cell as are needed, side by side, for the caller to fill. Those from the last time are
// used again; the others are hidden.
std::vector<SceneObject*> ShowCells(Grid& grid, SceneObject& original, std::size_t count);

// Scrolls the line of a cell to the start of the view, as far as there is more behind it.
void ScrollToCell(const Grid& grid, int place);

}  // namespace lordward
