#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/graphics/color.h"

namespace lordward {

class Canvas;
class View;

// A way over the ground as the viewer sees it, with wide corners. All widths and lengths are in the world's
// units; it looks equally wide in all directions.
class Way {
  public:
    Way(const View& view, const std::vector<Vector3>& points);

    void Fill(Canvas& canvas, float width, const Color& color) const;
    // Short strokes along it, `aside` from its middle.
    void FillDashes(Canvas& canvas, float length, float gap, float width, float aside,
                    const Color& color) const;

  private:
    struct Place {
        Vector2 at;
        float unit;  // of the world, on the canvas
    };

    void AddCorner(const Place& before, const Place& corner, const Place& next);
    Vector2 Side(std::size_t place) const;

    std::vector<Place> places_;
};

}  // namespace lordward
