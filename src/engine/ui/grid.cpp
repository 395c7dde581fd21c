/*
 * Places the children from ChildList in equal cells, at once through Reposition or, after
 * RepositionLater, in OnLateFrame.
 */
#include "engine/ui/grid.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/scroll_view.h"

namespace lordward {

REGISTER_COMPONENT(Grid);

std::vector<SceneObject*> Grid::ChildList() const {
    return SortedChildren(Owner(), sorting, comesBefore, !skipsHidden);
}

void Grid::Reposition() {
    // Cleared first, so a request that an onReposition listener makes is kept for a later
    // OnLateFrame.
    isLate_ = false;
    std::vector<SceneObject*> children = ChildList();
    int count = static_cast<int>(children.size());
    int perLine = maxPerLine > 0 ? std::min(maxPerLine, count) : count;
    bool inRows = arrangement == Arrangement::Horizontal;
    auto cellOf = [&](int child) {
        Vector2 cell(child % perLine, child / perLine);
        return inRows ? cell : Vector2(cell.y, cell.x);
    };
    Vector2 step{cellWidth, cellHeight}, last{0, 0};
    // The far corner of the whole block, even if its last line is not full: 7 children, 3 per
    // line, give index 8, cell (2, 2). Without children cellOf must not run, as perLine is 0.
    if (count > 0) last = cellOf(count > perLine ? (count - 1) / perLine * perLine + perLine - 1 : count - 1);
    Vector2 part = PartOf(pivot);
    Vector2 first = Vector2(-part.x, 1 - part.y) * last * step;
    for (int i = 0; i < count; ++i) {
        SceneObject* child = children[static_cast<std::size_t>(i)];
        // Rows count downwards while y grows upwards, hence the -1.
        Vector2 position = first + cellOf(i) * step * Vector2(1, -1);
        child->SetLocalPosition({position, child->LocalPosition().z});
    }
    if (auto* view = Owner()->GetAbove<ScrollView>()) view->InvalidateBounds();
    onReposition();
}

void Grid::OnStart() { Reposition(); }

void Grid::OnLateFrame() {
    if (isLate_) Reposition();
}

}  // namespace lordward
