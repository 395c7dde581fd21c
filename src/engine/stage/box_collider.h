#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

namespace lordward {

// The box by which rays, spheres and trigger volumes find an object. Centre and size are in the object's own
// units; it can be switched off like every component.
class BoxCollider : public Component {
  public:
    Vector3 center{0, 0, 0}, size{1, 1, 1};
    FIELDS(Component, center, size)

    // The box in the world: its middle and the way from there to each pair of sides.
    struct Box {
        Vector3 middle;
        std::array<Vector3, 3> halves;

        Vector3 NearestTo(Vector3 point) const;
        // How far along a ray of length 1 the ray meets the box, or a negative number.
        float MetBy(Vector3 origin, Vector3 direction) const;
    };
    Box InWorld() const;

    void OnShow() override;
    void OnHide() override;

    // The active colliders, in the order in which they were shown.
    static const std::vector<BoxCollider*>& All();
};

}  // namespace lordward
