#pragma once

#include <cstddef>
#include <string>

#include "engine/ui/widgets.h"
#include "ui/lists/fresh_cell.h"

namespace lordward {

// Shows one cell below a parent for each entry. Cells are copies of an original that lies elsewhere. Existing
// cells are filled again, and surplus ones are hidden. A cell's name is its place.
template <typename Cell>
void ShowCells(const Ref<SceneObject>& parent, const Ref<Cell>& original, const auto& entries, auto fill) {
    std::size_t used = 0;
    for (const auto& entry : entries) {
        const auto& cells = parent->Children();
        SceneObject* cell = used < cells.size() ? cells[used] : original->Owner()->Copy(parent.Get());
        cell->SetName(std::to_string(used++));
        cell->SetActive(true);
        StartFresh(cell);
        fill(*cell->Get<Cell>(), entry);
    }
    const auto& cells = parent->Children();
    for (std::size_t i = used; i < cells.size(); ++i) cells[i]->SetActive(false);
}

// The same in a grid:
//
//     FillCells(grid, cell, mails, [](MailItem& item, const Mail& mail) { item.SetInfo(mail); });
template <typename Cell>
void FillCells(const Ref<Grid>& grid, const Ref<Cell>& original, const auto& entries, auto fill) {
    ShowCells(Ref<SceneObject>(grid->Owner()), original, entries, fill);
    grid->Reposition();
}

}  // namespace lordward
