#include "engine/stage/view.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace lordward {

Vector2 View::Place(Vector3 point) const {
    Vector4 seen = toCanvas_ * Vector4(point, 1);
    return Vector2(seen) / std::max(seen.w, 0.001f);
}

Affine View::Upright(const Matrix& object) const {
    Vector3 origin(object[3]);
    Vector2 place = Place(origin);
    float unit = glm::distance(Place(origin + Vector3(0, 1, 0)), place);
    return {{unit * glm::length(Vector3(object[0])), 0}, {0, unit * glm::length(Vector3(object[1]))}, place};
}

}  // namespace lordward
