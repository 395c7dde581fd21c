/*
 * Replaces a grid's children with one preview cell for each item, then repositions; an empty list
 * leaves the grid empty.
 */
#include "ui/items/item_grid.h"

#include "engine/core/scene_object.h"
#include "ui/items/item_cell.h"

namespace lordward {

void ShowItems(Grid& grid, const std::vector<Reward>& items, float scale) {
    grid.Owner()->DestroyChildren(true);
    for (const Reward& item : items) {
        ItemCell::Create(grid.Owner(), item.type, item.num, scale).ShowAsPreview();
    }
    grid.Reposition();
}

}  // namespace lordward
