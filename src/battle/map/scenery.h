#pragma once

#include <random>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace lordward {

struct Landscape;
class Prop;

// Trees, stones and flowers around what a battle needs free. They are always the same for one seed.
class Scenery {
  public:
    Scenery(const Landscape& landscape, int seed);

    // Nothing grows within `radius` of these places, nor before them, where it would hide them.
    void KeepFree(Vector3 place, float radius);
    void KeepFree(const std::vector<Vector3>& way, float radius);

    void Grow();

    // Something that stands where it is told.
    Prop& Place(const std::string& picture, Vector3 place) const;

  private:
    // Places as they look from above the field's near edge, in the drawings' units.
    struct Spot {
        Vector2 at;
        float radius;
    };

    float Between(float low, float high);
    void Scatter(const std::string& picture, int count);
    bool IsFree(Vector2 foot, Vector2 size) const;

    const Landscape& landscape_;
    std::mt19937 random_;
    std::vector<Spot> kept_, grown_;
};

}  // namespace lordward
