#pragma once

#include <string>

#include "engine/graphics/color.h"
#include "engine/stage/drawable.h"

namespace lordward {

// A drawing that stands still in the landscape, as large as it is drawn: all of them have one scale.
class Prop : public Drawable {
  public:
    std::string picture;
    Vector2 foot{0,
                 0};  // what stands at the object's place, in the drawing's own units; none: its lower edge
    float scale = 1;
    bool isMirrored = false;
    Color shadow{0, 0, 0, 0};
    FIELDS(Drawable, picture, foot, scale, isMirrored, shadow)

    void Draw(Canvas& canvas, const View& view) override;

    // Of the world, for each unit of a drawing.
    static constexpr float unit = 1.0f / 60;
};

}  // namespace lordward
