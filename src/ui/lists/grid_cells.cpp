/*
 * Fills a grid with reused copies of a cell, and scrolls its view to a cell's line. Cells must be
 * filled after ShowCells, which resets them.
 */
#include "ui/lists/grid_cells.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/scroll_view.h"
#include "ui/lists/fresh_cell.h"

namespace lordward {

std::vector<SceneObject*> ShowCells(Grid& grid, SceneObject& original, std::size_t count) {
    while (grid.Owner()->Children().size() < count) original.Copy(grid.Owner());
    std::vector<SceneObject*> cells = grid.Owner()->Children();
    for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->SetActive(i < count);
    cells.resize(count);
    for (SceneObject* cell : cells) StartFresh(cell);
    grid.Reposition();
    return cells;
}

void ScrollToCell(const Grid& grid, int place) {
    auto* view = grid.Owner()->GetAbove<ScrollView>();
    if (!view) return;
    const auto line = float(place / std::max(grid.maxPerLine, 1));
    // The way is counted from the start: place 8 with 3 cells per line moves by 2 lines. The
    // bounds then limit it.
    view->ResetPosition();
    view->MoveBy(view->OnAxes({-line * grid.cellWidth, line * grid.cellHeight}));
    view->RestrictWithinBounds(true);
}

}  // namespace lordward
