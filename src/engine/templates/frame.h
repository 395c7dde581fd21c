// How the elements of a template find their places when the template gives no positions.
//
// An element holds its children in a row, in a column, or one upon the other. It is as large as it says
// (width, height), as what it holds, or as its text or picture. What is left over goes to the children that
// grow. A child that says where it stands (at, x, y) is not part of the row.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/math.h"
#include "engine/ui/pivot.h"

namespace lordward {

class SceneObject;

enum class Flow { Stack, Row, Column };
enum class Align { Start, Center, End, Between };
inline constexpr std::string_view flowNames[] = {"stack", "row", "column"};
constexpr std::span<const std::string_view> NamesOf(Flow) { return flowNames; }
inline constexpr std::string_view alignNames[] = {"start", "center", "end", "between"};
constexpr std::span<const std::string_view> NamesOf(Align) { return alignNames; }

struct Frame {
    SceneObject* object = nullptr;
    bool isContainer = false;  // the element takes the room that it gets; texts and pictures keep their size

    Flow flow = Flow::Stack;
    float gap = 0;
    // Left, top, right, bottom.
    std::array<float, 4> padding{0, 0, 0, 0};
    Align align = Align::Center;   // of the children, across their row or column
    Align justify = Align::Start;  // of the children, along their row or column

    // Below 0: as large as the content.
    float width = -1, height = -1;
    float grow = 0;
    // Whether the element takes the whole width of its column, height of its row, or all of the stack;
    // containers do unless told otherwise.
    std::optional<bool> fills;
    bool isPlaced = false;  // stands at a point of its parent, moved by the offset
    Pivot at = Pivot::Center;
    Vector2 offset{0, 0};

    std::vector<Frame> children;

    // Gives every object below this one its place and size. This object's own size is the one that it needs,
    // or a larger one that it was given.
    void LayOut();

  private:
    // The size that the element needs with at most this room for its width; below 0: with as much as it
    // wants.
    Vector2 Measure(float room);
    void MeasureChildren(float room);
    Vector2 ContentSize() const;
    void Arrange(Vector2 size);
    void ArrangeInStack(Frame& child, Vector2 corner, Vector2 room);
    void ArrangeLine(Vector2 corner, Vector2 room);
    void Place(Vector2 center, Vector2 size, const Frame& parent);
    bool Fills() const { return fills.value_or(isContainer && !isPlaced); }
    void LetTextGrow(Vector2 size);

    Vector2 size_{0, 0};
};

}  // namespace lordward
