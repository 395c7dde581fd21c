#pragma once

#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"

namespace lordward {

// The colour at each height of a picture, in pixels with y down.
struct VerticalColors {
    float top, bottom;  // of the picture
    Color topTint, bottomTint;
    Look look = Look::Normal;
    const std::vector<Shape::Stop>* stops = nullptr;  // none: white

    Color At(float y) const;
    // Heights where a row of triangles has to end, so that the colours between them are right. `even`: so
    // that each row has a single colour.
    std::vector<float> Breaks(bool even) const;
};

}  // namespace lordward
