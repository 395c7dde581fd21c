/*
 * Keeps the shown colliders in one list, made at first use; a collider must be hidden before it is
 * destroyed.
 */
#include "engine/core/box_collider.h"

namespace lordward {
namespace {

std::vector<BoxCollider*>& All() {
    static std::vector<BoxCollider*> all;
    return all;
}

}  // namespace

REGISTER_COMPONENT(BoxCollider);

const std::vector<BoxCollider*>& BoxCollider::Active() { return All(); }

void BoxCollider::OnShow() { All().push_back(this); }
void BoxCollider::OnHide() { std::erase(All(), this); }

}  // namespace lordward
