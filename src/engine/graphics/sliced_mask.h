// White rounded shapes, drawn once for each radius. Their middle row and column stretch to any size, and the
// colours come from the corners of the triangles that use them.
#pragma once

#include "engine/graphics/image.h"

namespace lordward {

struct SlicedMask {
    enum Kind {
        Fill,  // the whole shape; `width` is the distance over which its rim fades out
        Ring,  // a border of `width` along its rim, inside
        Edge,  // the part that shows below the shape when it lies on a copy that is moved down by `width`
    };
    Kind kind;
    float radius, width;

    // How far the picture reaches beyond the shape's sides and below it.
    int Outset() const;
    int OutsetBelow() const;
    // Pixels from the picture's sides that keep their size.
    int Corner() const;
    Image Draw() const;
};

}  // namespace lordward
