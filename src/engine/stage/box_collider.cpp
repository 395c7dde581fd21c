/*
 * Keeps the list of shown box colliders and answers, for a box in the world, which of its points
 * is nearest and where a ray enters it. InWorld turns centre and size into a middle and three half
 * sides, and NearestTo and MetBy work from these alone. The list holds plain pointers that OnShow
 * adds and OnHide takes out.
 */
#include "engine/stage/box_collider.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

#include "engine/core/scene_object.h"

namespace lordward {
namespace {

std::vector<BoxCollider*> active;

// Allows for rounding: boxes that only touch count as hit.
constexpr float hair = 1e-4f;

// A side without any length still has a direction, so that a flat box can be hit.
std::array<Vector3, 3> Directions(const BoxCollider::Box& box) {
    std::array<Vector3, 3> directions;
    for (int i = 0; i < 3; ++i) {
        float length = glm::length(box.halves[i]);
        directions[i] = length > 0 ? box.halves[i] / length
                                   : glm::cross(box.halves[(i + 1) % 3], box.halves[(i + 2) % 3]);
        float size = glm::length(directions[i]);
        if (size > 0) directions[i] /= size;
    }
    return directions;
}

}  // namespace

REGISTER_COMPONENT(BoxCollider);

void BoxCollider::OnShow() { active.push_back(this); }
void BoxCollider::OnHide() { std::erase(active, this); }
const std::vector<BoxCollider*>& BoxCollider::All() { return active; }

BoxCollider::Box BoxCollider::InWorld() const {
    const Matrix& world = Owner()->World();
    Box box{Owner()->ToWorld(center), {}};
    // Column i of the matrix is the object's own axis with its scale: size 2 at scale 3 gives a
    // half of 3.
    for (int i = 0; i < 3; ++i) box.halves[i] = Vector3(world[i]) * size[i] / 2.0f;
    return box;
}

Vector3 BoxCollider::Box::NearestTo(Vector3 point) const {
    Vector3 nearest = middle;
    for (const Vector3& half : halves) {
        float square = glm::dot(half, half);
        // Measures the point along this half side, 1 being the face, and stops there. This needs
        // halves at right angles to each other.
        if (square > 0) nearest += half * std::clamp(glm::dot(point - middle, half) / square, -1.0f, 1.0f);
    }
    return nearest;
}

float BoxCollider::Box::MetBy(Vector3 origin, Vector3 direction) const {
    auto directions = Directions(*this);
    // The ray is in the box where it is between all three pairs of sides. Starting at 0 gives 0
    // for an origin inside, and a box behind the ray fails because it is left before 0.
    float enter = 0, leave = INFINITY;
    for (int i = 0; i < 3; ++i) {
        float start = glm::dot(origin - middle, directions[i]), speed = glm::dot(direction, directions[i]);
        float half = glm::length(halves[i]) + hair;
        // Parallel to these sides, the ray is between them for its whole length or not at all.
        if (std::abs(speed) < 1e-7f) {
            if (std::abs(start) > half) return -1;
            continue;
        }
        float in = (-half - start) / speed, out = (half - start) / speed;
        if (in > out) std::swap(in, out);
        enter = std::max(enter, in);
        leave = std::min(leave, out);
    }
    return enter <= leave ? enter : -1;
}

}  // namespace lordward
