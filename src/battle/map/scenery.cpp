/*
 * Scatters props at random over a field and leaves the marked places open. KeepFree has to come
 * before Grow, since each candidate is tested only against the spots known by then. Scatter draws
 * the places, IsFree tests them, and Place creates the objects. Spots are kept in the flattened
 * units of Seen, while props stand in world coordinates.
 */
#include "battle/map/scenery.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/core/scene_object.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/landscape.h"
#include "engine/stage/prop.h"

namespace lordward {
namespace {

// The field is seen from above, so that its depth looks shorter than its width.
Vector2 Seen(Vector3 place) { return Vector2(place.x, place.z * 0.64f) / Prop::unit; }

}  // namespace

// The landscape is held by reference, so it must outlive this object.
Scenery::Scenery(const Landscape& landscape, int seed)
    : landscape_(landscape), random_(static_cast<unsigned>(seed)) {}

void Scenery::KeepFree(Vector3 place, float radius) { kept_.push_back({Seen(place), radius / Prop::unit}); }

void Scenery::KeepFree(const std::vector<Vector3>& way, float radius) {
    for (std::size_t i = 1; i < way.size(); ++i) {
        // The radius must be above 0. Neighbouring spots lie less than one radius apart, so no gap
        // is left: a stretch of 10 with radius 3 gives 4 steps of 2.5. A way of a single point
        // marks nothing.
        const int steps = int(glm::distance(way[i - 1], way[i]) / radius) + 1;
        for (int step = 0; step <= steps; ++step) {
            KeepFree(glm::mix(way[i - 1], way[i], float(step) / float(steps)), radius);
        }
    }
}

void Scenery::Grow() {
    // The large ones first, as long as there is room.
    const std::string own = "prop_" + landscape_.name + '_';
    Scatter(own + "tree", 13);
    Scatter(own + "story", 1);
    Scatter("prop_field_signpost", 1);
    Scatter("prop_field_fence", 2);
    Scatter(own + "sapling", 9);
    Scatter(own + "boulder", 5);
    Scatter(own + "bush", 8);
    Scatter(own + "stone", 8);
    Scatter(own + "plant", 20);
    Scatter(own + "tuft", 15);
}

// Neither tests the place nor records it: Grow avoids what was placed by hand only if KeepFree was
// called for it.
Prop& Scenery::Place(const std::string& picture, Vector3 place) const {
    SceneObject* object = SceneObject::Create(picture);
    object->SetPosition(place);
    auto* prop = object->Add<Prop>();
    prop->picture = picture;
    prop->shadow = landscape_.shadow.WithAlpha(0.3f);
    return *prop;
}

float Scenery::Between(float low, float high) {
    return low + (high - low) * float(random_() % 10000) / 10000;
}

void Scenery::Scatter(const std::string& picture, int count) {
    constexpr int tries = 30;
    constexpr float width = 19, depth = 15;
    const Vector2 size = Pictures().Find(picture).size;
    // The tries are shared, so 13 trees have 390 together. Failed ones count too, which ends the
    // loop on a full field with fewer props than asked for.
    for (int left = count * tries; left > 0 && count > 0; --left) {
        const Vector3 place(Between(-width, width), 0, Between(-depth, depth));
        if (!IsFree(Seen(place), size)) continue;
        Prop& prop = Place(picture, place);
        prop.isMirrored = random_() % 2;
        // IsFree was asked with the full size, and the spot below keeps it too, so a shrunken prop
        // holds more room than it fills.
        if (size.y < 80) prop.scale = Between(0.75f, 0.9f);
        grown_.push_back({Seen(place), size.x * 0.45f});
        --count;
    }
}

bool Scenery::IsFree(Vector2 foot, Vector2 size) const {
    // The box that the picture covers, reaching mostly up from its foot: a size of 100 by 200
    // spans 42 to each side, 10 below and 170 above.
    const Vector2 low = foot - Vector2(size.x * 0.42f, size.y * 0.05f);
    const Vector2 high = foot + Vector2(size.x * 0.42f, size.y * 0.85f);
    const auto hides = [&](const Spot& spot) {
        // The clamp finds the point of the box nearest to the spot; closer than the radius means
        // that the picture would cover part of it.
        return glm::distance(glm::clamp(spot.at, low, high), spot.at) < spot.radius;
    };
    const auto crowds = [&](const Spot& spot) {
        // Two pictures 100 wide need their feet at least 45 + 45 = 90 apart.
        return glm::distance(foot, spot.at) < spot.radius + size.x * 0.45f;
    };
    return std::ranges::none_of(kept_, hides) && std::ranges::none_of(grown_, crowds);
}

}  // namespace lordward
