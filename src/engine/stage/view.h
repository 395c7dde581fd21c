#pragma once

#include "engine/core/math.h"
#include "engine/graphics/affine.h"

namespace lordward {

// How a camera sees the world: where its points go on the canvas. A panel uses the plain view: there the
// world's x and y are the canvas' own.
class View {
  public:
    View() = default;
    // Takes a point to its place on the canvas and its distance from the viewer: x·w, y·w, distance, w.
    explicit View(const Matrix& toCanvas) : toCanvas_(toCanvas) {}

    Vector2 Place(Vector3 point) const;
    float Distance(Vector3 point) const { return (toCanvas_ * Vector4(point, 1)).z; }
    // How long a unit of the world is on the canvas at a point.
    float Unit(Vector3 point) const;

    // The place of a flat drawing that stands at an object's origin and faces the viewer. Its unit is the
    // object's own.
    Affine Upright(const Matrix& object) const;

    // Fades all that is drawn with this view.
    float alpha = 1;

  private:
    Matrix toCanvas_{1};
};

}  // namespace lordward
