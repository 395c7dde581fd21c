#pragma once

#include <string>

#include "engine/graphics/picture.h"
#include "engine/stage/drawable.h"

namespace lordward {

// A bar that stands in the field and faces the viewer.
class Gauge : public Drawable {
  public:
    std::string ground, bar;  // names of pictures; each may be left out
    Vector2 size{1.2f, 0.16f};
    float rim = 0.03f;  // width of the ground around the bar
    float cutRate = 1;  // the filled part of the bar
    FIELDS(Drawable, ground, bar, size, rim, cutRate)
    Gauge() { queue = InFront; }

    void Draw(Canvas& canvas, const View& view) override;
};

}  // namespace lordward
