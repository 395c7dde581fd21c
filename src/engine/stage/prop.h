#pragma once

#include <string>

#include "engine/graphics/color.h"
#include "engine/stage/drawable.h"

namespace lordward {

// A drawing that stands still in the landscape, as large as it is drawn: all props have one scale.
class Prop : public Drawable {
  public:
    std::string picture;
    // The point of the drawing, in its own units, that stands at the object's place; none: the middle of its
    // lower edge.
    Vector2 foot{0, 0};
    float scale = 1;
    bool isMirrored = false;
    Color shadow{0, 0, 0, 0};
    FIELDS(Drawable, picture, foot, scale, isMirrored, shadow)

    void Draw(Canvas& canvas, const View& view) override;

    // Units of the world for each unit of a drawing.
    static constexpr float unit = 1.0f / 60;
};

}  // namespace lordward
