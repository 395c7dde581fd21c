#pragma once

#include <glm/vec2.hpp>
#include <string>
#include <vector>

#include "engine/graphics/color.h"
#include "engine/graphics/rect.h"

namespace lordward {

// A rounded shape with a vertical gradient, a border and a darker edge below that makes it look raised.
// It is drawn at any size; corners and border keep theirs.
struct Shape {
    struct Stop {
        Color color;
        float at;  // 0 at the top, 1 at the bottom
    };

    std::vector<Stop> fill;
    float radius = 0;      // more than half the height makes a pill
    bool ellipse = false;  // always drawn whole, whatever `PictureStyle::fill` says
    Color border{0, 0, 0, 0};
    float borderWidth = 0;
    Color edge{0, 0, 0, 0};
    float edgeHeight = 0;  // lies below the given rectangle
    float softness = 0;    // width over which the shape fades out: shadows, glows
};

// The look of a name in the picture table: a drawing or a glyph, on a shape or alone. Widgets keep the
// reference that the table returned; it stays valid as long as the table.
struct Picture {
    std::string name;
    bool empty = false;  // draws nothing
    bool grey = false;
    std::string unusable;  // the name of the picture that replaces this one on something that can't be used
    // The colour of texts on the picture, whatever their own colour; clear: they keep theirs.
    Color ink{0, 0, 0, 0};

    bool hasShape = false;
    Shape shape;
    std::string glyph;           // UTF-8, drawn in colour where the emoji font has it
    float glyphSize = 1;         // part of the smaller side
    glm::vec2 glyphShift{0, 0};  // in parts of the same side
    Color glyphColor;            // tints it

    std::string file;           // a drawing or photo in the glyph's place
    glm::vec2 fileSize{1, 1};   // its own size, in which the next two count
    float slice = 0;            // its border that keeps its size when stretched
    Rect head{{0, 0}, {0, 0}};  // the part of it that small places show, y down; empty: all

    glm::vec2 size{64, 64};  // natural size
};

}  // namespace lordward
