// A box that can be touched, by the pointer in the interface and by rays and other shapes in the world.
// Switched off, it lets everything through.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace lordward {

class BoxCollider : public Component {
  public:
    // In the space of the object.
    Vector3 center{0, 0, 0};
    Vector3 size{0, 0, 0};
    FIELDS(Component, center, size)

    // All that are active and switched on.
    static const std::vector<BoxCollider*>& Active();

    void OnShow() final;
    void OnHide() final;
};

}  // namespace lordward
