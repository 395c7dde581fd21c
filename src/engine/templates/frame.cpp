#include "engine/templates/frame.h"

#include <algorithm>

#include "engine/stage/box_collider.h"
#include "engine/ui/grid.h"
#include "engine/ui/label.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/table.h"

namespace lordward {
namespace {

// The part of a size along a row or column, and the part across it.
float& Along(Vector2& size, Flow flow) { return flow == Flow::Row ? size.x : size.y; }
float& Across(Vector2& size, Flow flow) { return flow == Flow::Row ? size.y : size.x; }

float PartOf(Align align) { return align == Align::Center ? 0.5f : align == Align::End ? 1 : 0; }

Vector2 GridSize(const Grid& grid) {
    int count = std::max(static_cast<int>(grid.ChildList().size()), 1);
    int perLine = grid.maxPerLine > 0 ? grid.maxPerLine : count;
    Vector2 cells(perLine, (count + perLine - 1) / perLine);
    if (grid.arrangement == Arrangement::Vertical) std::swap(cells.x, cells.y);
    return cells * Vector2(grid.cellWidth, grid.cellHeight);
}

// The size of the text in one line, or in lines of a given width. An empty text still has the height of a
// line.
Vector2 TextSize(Label& label, float width) {
    Overflow overflow = label.GetOverflow();
    label.SetOverflow(width < 0 ? Overflow::Grow : Overflow::GrowDown);
    if (width >= 0) label.SetWidth(width);
    Vector2 size = label.TextSize();
    label.SetOverflow(overflow);
    return {size.x, std::max(size.y, label.FontSize() * 1.3f)};
}

}  // namespace

Vector2 Frame::ContentSize() const {
    Vector2 size{0, 0};
    float count = 0;
    for (const Frame& child : children) {
        if (child.isPlaced) continue;
        Vector2 its = child.size_;
        if (flow == Flow::Stack) {
            size = glm::max(size, its);
            continue;
        }
        Along(size, flow) += Along(its, flow) + (count++ > 0 ? gap : 0);
        Across(size, flow) = std::max(Across(size, flow), Across(its, flow));
    }
    return size + Vector2(padding[0] + padding[2], padding[1] + padding[3]);
}

Vector2 Frame::Measure(float room) {
    if (width >= 0) room = width;
    if (flow != Flow::Row && room >= 0) {
        MeasureChildren(room - padding[0] - padding[2]);
    } else {
        MeasureChildren(-1);
    }
    bool holds = std::any_of(children.begin(), children.end(), [](const Frame& c) { return !c.isPlaced; });
    if (const auto* grid = object->Get<Grid>()) {
        size_ = GridSize(*grid);
    } else if (auto* label = object->Get<Label>()) {
        size_ = TextSize(*label, width);
        if (room >= 0 && size_.x > room) size_ = TextSize(*label, room);
    } else if (const auto* widget = object->Get<Widget>(); widget && !holds) {
        size_ = widget->NaturalSize();
    } else {
        size_ = ContentSize();
    }
    if (width >= 0) size_.x = width;
    if (height >= 0) size_.y = height;
    return size_;
}

void Frame::MeasureChildren(float room) {
    for (Frame& child : children) child.Measure(child.isPlaced ? -1 : room);
}

void Frame::LayOut() { Arrange(Measure(-1)); }

// A label that has only the width of its text may get a longer one later.
void Frame::LetTextGrow(Vector2 size) {
    auto* label = object->Get<Label>();
    if (!label || width >= 0 || size.x != size_.x || label->GetOverflow() != Overflow::Shrink) return;
    label->SetOverflow(Overflow::Grow);
}

void Frame::Arrange(Vector2 size) {
    size_ = size;
    if (auto* widget = object->Get<Widget>()) widget->SetSize(size);
    if (auto* panel = object->Get<Panel>(); panel && panel->Clips()) panel->SetClipRegion({0, 0}, size);
    // A collider without a size of its own covers the widgets below its object or, where there are none, the
    // object's own place.
    if (auto* collider = object->Get<BoxCollider>(); collider && collider->size == Vector3(1) && size.x > 0) {
        const bool isEmpty = children.empty() && !object->Get<Widget>() && !object->Get<Panel>();
        collider->size = isEmpty ? Vector3(size, 0) : Vector3(0);
    }
    if (auto* grid = object->Get<Grid>()) {
        for (Frame& child : children) child.Arrange(child.size_);
        grid->Reposition();
        return;
    }
    // The upper left corner of the room inside.
    Vector2 corner{padding[0] - size.x / 2, size.y / 2 - padding[1]};
    Vector2 room = size - Vector2(padding[0] + padding[2], padding[1] + padding[3]);
    // In the room that there really is, texts may need more lines.
    if (flow != Flow::Row) MeasureChildren(room.x);
    for (Frame& child : children) {
        if (child.isPlaced || flow == Flow::Stack) ArrangeInStack(child, corner, room);
    }
    if (flow != Flow::Stack) ArrangeLine(corner, room);
}

void Frame::ArrangeInStack(Frame& child, Vector2 corner, Vector2 room) {
    Vector2 its = child.size_, part = lordward::PartOf(child.at);
    const auto* panel = object->Get<Panel>();
    bool scrolls = panel && panel->Clips() && !child.isPlaced;
    if (scrolls) part = {0, 1};
    if (child.Fills()) {
        if (child.width < 0) its.x = scrolls ? std::max(its.x, room.x) : room.x;
        if (child.height < 0) its.y = scrolls ? std::max(its.y, room.y) : room.y;
    }
    // A child that is placed at an edge of its parent lies inside that edge.
    Vector2 center =
        corner + Vector2(its.x / 2 + (room.x - its.x) * part.x, -its.y / 2 - (room.y - its.y) * (1 - part.y));
    child.Place(center + child.offset, its, *this);
}

void Frame::ArrangeLine(Vector2 corner, Vector2 room) {
    std::vector<Frame*> line;
    float free = Along(room, flow), growing = 0;
    for (Frame& child : children) {
        if (child.isPlaced) continue;
        line.push_back(&child);
        free -= Along(child.size_, flow) + (line.size() > 1 ? gap : 0);
        growing += child.grow;
    }
    float place = 0, between = gap;
    if (growing == 0 && free > 0) {
        place = free * PartOf(justify);
        if (justify == Align::Between && line.size() > 1)
            between += free / static_cast<float>(line.size() - 1);
    }
    for (Frame* child : line) {
        Vector2 its = child->size_;
        if (growing > 0) Along(its, flow) = std::max(Along(its, flow) + free * child->grow / growing, 0.0f);
        float own = flow == Flow::Row ? child->height : child->width;
        bool isText = flow == Flow::Column && child->object->Get<Label>();
        if ((child->Fills() || isText) && own < 0) Across(its, flow) = Across(room, flow);
        float side = (Across(room, flow) - Across(its, flow)) * PartOf(align) + Across(its, flow) / 2;
        float way = place + Along(its, flow) / 2;
        Vector2 center = corner + (flow == Flow::Row ? Vector2(way, -side) : Vector2(side, -way));
        child->Place(center, its, *this);
        place += Along(its, flow) + between;
    }
}

// The centre counts from the middle of the parent, an object's place from the parent's own point.
void Frame::Place(Vector2 center, Vector2 size, const Frame& parent) {
    LetTextGrow(size);
    Arrange(size);
    Vector2 parentShift{0, 0}, shift{0, 0};
    if (const auto* widget = parent.object->Get<Widget>()) parentShift = widget->Area().Center();
    if (const auto* widget = object->Get<Widget>()) {
        // A text that takes its own size keeps the side that it starts from.
        shift = (0.5f - lordward::PartOf(widget->GetPivot())) * size;
    } else if (const auto* grid = object->Get<Grid>()) {
        Vector2 part = lordward::PartOf(grid->pivot), cell{grid->cellWidth, grid->cellHeight};
        shift = (0.5f - part) * (size - cell);
    } else if (const auto* table = object->Get<Table>()) {
        shift = (0.5f - lordward::PartOf(table->pivot)) * size;
    }
    object->SetLocalPosition({center + parentShift - shift, object->LocalPosition().z});
}

}  // namespace lordward
