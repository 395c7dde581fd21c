/*
 * Switches off the enabled colliders of an object's tree and keeps a list of them, so that giving
 * touch back doesn't enable any that were off before.
 */
#include "tutorial/steps/held_touch.h"

#include "engine/core/scene_object.h"

namespace lordward {

void HeldTouch::Hold(const SceneObject* object) {
    if (!object) return;
    for (BoxCollider* collider : object->GetAllBelow<BoxCollider>()) {
        if (!collider->IsEnabled()) continue;
        collider->SetEnabled(false);
        held_.emplace_back(collider);
    }
}

void HeldTouch::Free(const SceneObject* object) {
    if (!object) return;
    // Entries whose collider is gone are dropped here as well, whichever object is freed.
    std::erase_if(held_, [object](const Ref<BoxCollider>& collider) {
        if (!collider) return true;
        const SceneObject* owner = collider->Owner();
        if (owner != object && !owner->IsBelow(object)) return false;
        collider->SetEnabled(true);
        return true;
    });
}

void HeldTouch::Release() {
    for (const auto& collider : std::exchange(held_, {})) {
        if (collider) collider->SetEnabled(true);
    }
}

}  // namespace lordward
