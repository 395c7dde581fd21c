/*
 * Remembers one place at a time, and a press elsewhere starts afresh. See has to be asked before
 * NotePress, which overwrites the time of the earlier press.
 */
#include "engine/ui/sight.h"

#include "engine/core/time.h"
#include "engine/ui/touch.h"

namespace lordward {

bool Sight::IsAt(Vector2 position) const {
    // Before the first press place_ is infinitely far away, so no position matches.
    constexpr float fingertip = 60;
    return glm::distance(position, place_) <= fingertip;
}

void Sight::Watch() {
    // What covers all while an answer is awaited goes without a trace.
    if (std::isinf(pressedAt_) || Touch::isHeld()) return;
    // Nor does a button that is gone for a moment.
    const SceneObject* object = Touch::At(place_);
    std::string look = object ? Touch::lookOf(object) : look_;
    if (look == look_) return;
    look_ = std::move(look);
    since_ = Time::Real();
}

Tap Sight::See(const SceneObject* object, Vector2 position) const {
    if (!IsAt(position)) return {object, Time::Real(), -INFINITY, -INFINITY, false};
    return {object, Time::Real(), pressedAt_, since_, known_.contains(Touch::lookOf(object))};
}

void Sight::NotePress(Vector2 position) {
    const bool isNew = !IsAt(position);
    if (isNew) *this = {};
    place_ = position;
    pressedAt_ = Time::Real();
    const SceneObject* object = Touch::At(position);
    // While touches are held, a repeated press at the same place keeps the look from before.
    if (object && (isNew || !Touch::isHeld())) look_ = Touch::lookOf(object);
}

void Sight::NoteTap(const SceneObject* object) {
    // Both what was tapped and what the handlers left in its place count as known.
    known_.insert(look_);
    since_ = -INFINITY;
    if (!object) return;
    look_ = Touch::lookOf(object);
    known_.insert(look_);
}

}  // namespace lordward
