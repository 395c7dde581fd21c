// The ground of a battlefield, its roads and rivers.
#pragma once

#include <string>
#include <vector>

#include "engine/stage/drawable.h"

namespace lordward {

struct Landscape;

// The ground as far as the eye reaches, with spots and marks that are always the same for one seed.
class Ground : public Drawable {
  public:
    std::string landscape = "meadow";
    int seed = 1;
    FIELDS(Drawable, landscape, seed)
    Ground() { queue = Below; }

    void Draw(Canvas& canvas, const View& view) override;

  private:
    struct Spot {
        Vector3 place;
        float size;
        bool isDark;
    };

    void Scatter();
    static void DrawMark(Canvas& canvas, const View& view, const Spot& mark, const Landscape& look);

    std::vector<Spot> spots_, marks_;
    int scattered_ = 0;  // the seed of the spots and marks that were made last
};

// A beaten way through points of the world. The rims of all roads lie below all roads, so that they join
// where they cross.
class Road : public Drawable {
  public:
    std::vector<Vector3> points;
    std::string landscape = "meadow";
    bool isRim = false;
    FIELDS(Drawable, landscape, isRim)
    Road() { queue = Below + 200; }

    void Draw(Canvas& canvas, const View& view) override;

    static constexpr float width = 1.85f;
};

class River : public Drawable {
  public:
    std::vector<float> course;  // x, z, x, z, …
    std::string landscape = "meadow";
    FIELDS(Drawable, course, landscape)
    River() { queue = Below + 100; }

    std::vector<Vector3> Points() const;

    void Draw(Canvas& canvas, const View& view) override;

    static constexpr float width = 2.2f;
};

}  // namespace lordward
