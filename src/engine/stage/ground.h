// The battle field: its ground, the roads on it and the bases of its towers.
#pragma once

#include <vector>

#include "engine/graphics/color.h"
#include "engine/stage/drawable.h"

namespace lordward {

// Grass as far as the eye reaches, with hills and flowers that are always the same for one seed.
class Ground : public Drawable {
  public:
    Color far = Rgb(0x74ab60), near = Rgb(0x4c7f43);
    int seed = 1;
    FIELDS(Drawable, far, near, seed)
    Ground() { queue = Below; }

    void Draw(Canvas& canvas, const View& view) override;
};

// A beaten way through points of the world.
class Road : public Drawable {
  public:
    std::vector<Vector3> points;
    float width = 2.2f;
    Color color = Rgb(0xd9bd83), border = Rgb(0x8a6a3c);
    FIELDS(Drawable, width, color, border)
    Road() { queue = Below + 100; }

    void Draw(Canvas& canvas, const View& view) override;
};

// A round plate of stone for a figure to stand on.
class Pedestal : public Drawable {
  public:
    float radius = 1.15f;
    Color color = Rgb(0x9aa8c4);
    FIELDS(Drawable, radius, color)
    Pedestal() { queue = Lying; }

    void Draw(Canvas& canvas, const View& view) override;
};

}  // namespace lordward
