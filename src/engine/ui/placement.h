// Where objects stand on the flat interface.
#pragma once

#include "engine/core/scene_object.h"
#include "engine/graphics/affine.h"
#include "engine/graphics/rect.h"

namespace lordward {

// The space of an object in the interface's own. Turns about the upright axis show as a narrower picture.
inline Affine PlaceOf(const SceneObject& object) {
    const Matrix& world = object.World();
    return {Vector2(world[0]), Vector2(world[1]), Vector2(world[3])};
}

// The upright rectangle around an area in a given place.
inline Rect Covered(const Affine& at, const Rect& area) {
    Vector2 center = at * area.Center(), half = area.Size() / 2.0f;
    Vector2 reach = glm::abs(at.x) * half.x + glm::abs(at.y) * half.y;
    return {center - reach, center + reach};
}

// Leads from the interface's space back into that of a flat place. For an object without size every point
// becomes its origin.
inline Affine Inverse(const Affine& at) {
    float size = at.x.x * at.y.y - at.x.y * at.y.x;
    if (size == 0) return {{0, 0}, {0, 0}, {0, 0}};
    Affine turn{Vector2(at.y.y, -at.x.y) / size, Vector2(-at.y.x, at.x.x) / size, {0, 0}};
    turn.origin = -(turn * at.origin);
    return turn;
}

// The space of an object in that of an ancestor. The ancestors above may be scaled down to nothing: panels
// are laid out before they grow at their opening.
inline Affine PlaceIn(const SceneObject* ancestor, const SceneObject* object) {
    Affine place;
    for (; object && object != ancestor; object = object->Parent()) {
        Vector3 x = object->LocalRotation() * Vector3(object->LocalScale().x, 0, 0);
        Vector3 y = object->LocalRotation() * Vector3(0, object->LocalScale().y, 0);
        place = Affine{Vector2(x), Vector2(y), Vector2(object->LocalPosition())} * place;
    }
    return place;
}

// The space of one object in that of another one of the same tree.
inline Affine Between(const SceneObject* space, const SceneObject* object) {
    const SceneObject* common = object;
    while (common && common != space && !space->IsBelow(common)) common = common->Parent();
    return Inverse(PlaceIn(common, space)) * PlaceIn(common, object);
}

}  // namespace lordward
