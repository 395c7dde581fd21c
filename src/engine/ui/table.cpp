/*
 * Measures first and places second: Reposition finds the widths of the columns and the heights of
 * the rows, then walks the same children again from the top left. OnStart does this at once, while
 * RepositionLater only sets a flag that OnLateFrame acts on.
 */
#include "engine/ui/table.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/interface.h"
#include "engine/ui/scroll_view.h"

namespace lordward {

REGISTER_COMPONENT(Table);

std::vector<SceneObject*> Table::ChildList() const {
    return SortedChildren(Owner(), sorting, comesBefore, !skipsHidden);
}

// Each column is as wide as its widest child, each row as high as its highest.
void Table::Reposition() {
    // Cleared first, so that a listener of onReposition that asks for another layout still gets
    // it.
    isLate_ = false;
    std::vector<SceneObject*> children = ChildList();
    std::size_t perRow =
        columns > 0 ? static_cast<std::size_t>(columns) : std::max<std::size_t>(children.size(), 1);
    std::vector<Rect> areas;
    // The count of rows is rounded up: 7 children at 3 in a row give (7 + 2) / 3 = 3 rows.
    std::vector<float> widths(perRow), heights((children.size() + perRow - 1) / perRow);
    for (std::size_t i = 0; i < children.size(); ++i) {
        // The child's area in the table's space, as if the child stood on the table's origin.
        Rect area = Interface::Bounds(children[i], Owner());
        Vector2 position = children[i]->LocalPosition();
        areas.push_back({area.min - position, area.max - position});
        widths[i % perRow] = std::max(widths[i % perRow], area.Width() + 2 * padding.x);
        heights[i / perRow] = std::max(heights[i / perRow], area.Height() + 2 * padding.y);
    }
    size_ = {0, 0};
    for (float width : widths) size_.x += width;
    for (float height : heights) size_.y += height;

    Vector2 corner = Vector2(0, size_.y) - PartOf(pivot) * size_;
    for (std::size_t i = 0; i < children.size(); ++i) {
        std::size_t column = i % perRow, row = i / perRow;
        if (column == 0) corner.x = -PartOf(pivot).x * size_.x;
        // Takes out the child's own offset: with padding 5 and an area that begins at x = -20, the
        // child stands 25 right of the corner and its left edge 5.
        Vector2 position = corner + Vector2(padding.x - areas[i].min.x, -padding.y - areas[i].max.y);
        children[i]->SetLocalPosition({position, children[i]->LocalPosition().z});
        corner.x += widths[column];
        if (column + 1 == perRow) corner.y -= heights[row];
    }
    if (auto* view = Owner()->GetAbove<ScrollView>()) view->InvalidateBounds();
    onReposition();
}

void Table::OnStart() { Reposition(); }

void Table::OnLateFrame() {
    if (isLate_) Reposition();
}

}  // namespace lordward
