/*
 * Passes what happens to a touched object on to the callbacks of its listener. Of supplies the
 * collider and the listener, and BindClick goes through it to replace the click handler and the
 * pause together.
 */
#include "engine/ui/touch_listener.h"

#include "engine/core/time.h"
#include "engine/stage/box_collider.h"

namespace lordward {

REGISTER_COMPONENT(TouchListener);

TouchListener& TouchListener::Of(Target target) {
    // FitCollider sets the size back to zero, so a collider that is already there is left alone.
    if (!target->Get<BoxCollider>()) FitCollider(target);
    return *target->GetOrAdd<TouchListener>();
}

void TouchListener::OnClick() {
    if (Time::Real() < quietUntil_) return;
    // Set before the callback runs, so a click made inside it already falls into the pause.
    quietUntil_ = Time::Real() + pause;
    onClick(Owner());
}

void TouchListener::OnPress(bool down) { onPress(Owner(), down); }
void TouchListener::OnHover(bool over) { onHover(Owner(), over); }

bool TouchListener::OnDragStart() {
    onDragStart(Owner());
    // Asked after the callback, which may itself have bound one of the two. False lets a short
    // slip still count as a click.
    return onDrag || onDragEnd;
}

void TouchListener::OnDrag(Vector2 delta) { onDrag(Owner(), delta); }
void TouchListener::OnDragEnd() { onDragEnd(Owner()); }

void BindClick(Target target, Callback<void(SceneObject*)> callback, float pause) {
    TouchListener& listener = TouchListener::Of(target);
    listener.onClick.Set(std::move(callback));
    listener.pause = pause;
}

void SetTouchable(Target target, bool on) {
    for (BoxCollider* collider : target->GetAllBelow<BoxCollider>(true)) collider->SetEnabled(on);
}

BoxCollider& FitCollider(Target target) {
    auto& collider = *target->GetOrAdd<BoxCollider>();
    collider.size = {0, 0, 0};
    return collider;
}

}  // namespace lordward
