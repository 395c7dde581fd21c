/*
 * Compares the colliders that touch the volume's box now with those of the step before, and tells
 * the owner's listeners the difference. Exits go out first, then enters and stays. A volume that
 * is hidden forgets its colliders without exits, so they enter anew when it is back.
 */
#include "engine/stage/trigger_volume.h"

#include <algorithm>

#include "engine/core/scene_object.h"

namespace lordward {

REGISTER_COMPONENT(TriggerVolume);

void TriggerVolume::OnFixedStep() {
    std::vector<Ref<BoxCollider>> before = std::exchange(inside_, {});
    Box box = InWorld();
    for (BoxCollider* collider : BoxCollider::All()) {
        if (collider != this && box.Touches(collider->InWorld())) inside_.emplace_back(collider);
    }
    // The listeners may end any of them, this volume included.
    auto inside = inside_;
    for (const auto& collider : before) {
        // A collider that has ended since the last step is an empty Ref: no exit is told for it.
        if (!collider || std::find(inside.begin(), inside.end(), collider) != inside.end()) continue;
        Tell(&TriggerListener::OnTriggerExit, *collider);
    }
    for (const auto& collider : inside) {
        if (!collider) continue;
        bool isNew = std::find(before.begin(), before.end(), collider) == before.end();
        Tell(isNew ? &TriggerListener::OnTriggerEnter : &TriggerListener::OnTriggerStay, *collider);
    }
}

void TriggerVolume::OnHide() {
    inside_.clear();
    BoxCollider::OnHide();
}

void TriggerVolume::Tell(void (TriggerListener::*event)(BoxCollider&), BoxCollider& collider) {
    // A listener may have ended this volume since the last call.
    if (!Owner()) return;
    for (Component* component : std::vector(Owner()->Components())) {
        if (auto* listener = dynamic_cast<TriggerListener*>(component)) (listener->*event)(collider);
    }
}

}  // namespace lordward
