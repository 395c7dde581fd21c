// How the elements of a template find their places where nobody gave positions.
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
    bool isContainer = false;  // takes the room that it gets; texts and pictures keep their size

    Flow flow = Flow::Stack;
    float gap = 0;
    // Left, top, right, bottom.
    std::array<float, 4> padding{0, 0, 0, 0};
    Align align = Align::Center;   // of the children, across their row or column
    Align justify = Align::Start;  // along it

    // Below 0: by what it holds.
    float width = -1, height = -1;
    float grow = 0;
    // Takes all there is across the row, or all of the stack; containers do unless told otherwise.
    std::optional<bool> fills;
    bool isPlaced = false;  // stands at a point of its parent, moved by the offset
    Pivot at = Pivot::Center;
    Vector2 offset{0, 0};

    std::vector<Frame> children;

    // Gives every object below its place and size; its own size is what it needs, or more.
    void LayOut();

  private:
    // With at most so much room for its width; below 0: as much as it wants.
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
