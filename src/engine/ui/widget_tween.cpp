/*
 * Carries a value of an object from one end to the other. Each frame moves the part of the way
 * that is covered, the curve bends it, and the Apply of each type writes the result to the object.
 * Begin reuses the tween that the object has and starts from the present value, so a new movement
 * takes over from a running one without a jump.
 */
#include "engine/ui/widget_tween.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "engine/core/handlers.h"
#include "engine/core/time.h"
#include "engine/ui/panel.h"
#include "engine/ui/widget.h"

namespace lordward {
namespace {

// An object that fades without a widget of its own gets one that takes no room.
Widget& WidgetOf(SceneObject* object) {
    if (auto* widget = object->Get<Widget>()) return *widget;
    auto* widget = object->Add<Widget>();
    widget->SetSize({0, 0});
    return *widget;
}

}  // namespace

REGISTER_COMPONENT(TweenPosition);
REGISTER_COMPONENT(TweenScale);
REGISTER_COMPONENT(TweenRotation);
REGISTER_COMPONENT(TweenAlpha);

// The movement's start is shown at once, before anything is drawn.
void WidgetTween::OnStart() {
    // With a delay the object keeps its present state until the delay is over.
    if (waited_ == 0 && delay == 0) Sample(part_);
}

void WidgetTween::OnFrame() { Advance(Time::UnscaledDelta()); }

void WidgetTween::Play(bool forward) {
    // The part stays as it is, so a movement turned round halfway runs back from there.
    forward_ = forward;
    waited_ = 0;
    SetEnabled(true);
}

void WidgetTween::ResetToBeginning() {
    part_ = forward_ ? 0 : 1;
    waited_ = 0;
    Sample(part_);
}

void WidgetTween::Restart(float seconds) {
    duration = seconds;
    forward_ = true;
    part_ = waited_ = 0;
    SetEnabled(true);
}

void WidgetTween::Sample(float part) {
    // The text can be changed at any time, so it is compared here and parsed only when it differs.
    if (curve != parsedFrom_) {
        parsed_ = Curve::Parse(curve);
        parsedFrom_ = curve;
    }
    Apply(parsed_.At(part));
}

void WidgetTween::Advance(float seconds) {
    if (waited_ < delay) {
        waited_ += seconds;
        if (waited_ < delay) return;
        // What the frame has left after the delay goes into the movement: with a delay of 0.25 and
        // frames of 0.1, the third frame passes on 0.05.
        seconds = waited_ - delay;
    }
    float step = duration > 0 ? seconds / duration : 1;
    part_ += forward_ ? step : -step;
    bool isAtEnd = forward_ ? part_ >= 1 : part_ <= 0;
    if (isAtEnd && style == PlayStyle::Loop) {
        // Works both ways: 1.2 becomes 0.2, and -0.2 becomes 0.8.
        part_ -= std::floor(part_);
    } else if (isAtEnd && style == PlayStyle::PingPong) {
        // Turns the surplus back: 1.2 becomes 0.8 forwards, and -0.2 becomes 0.2 backwards. The
        // clamp is for a frame longer than a whole way.
        part_ = std::clamp(forward_ ? 2 - part_ : -part_, 0.0f, 1.0f);
        forward_ = !forward_;
    } else if (isAtEnd) {
        part_ = std::clamp(part_, 0.0f, 1.0f);
        Sample(part_);
        Finish();
        return;
    }
    Sample(part_);
}

// The callbacks may start the movement again, so it stops first.
void WidgetTween::Finish() {
    SetEnabled(false);
    // A callback may destroy the object and this tween with it. The names are therefore copied
    // beforehand, and the owner is checked before each call.
    Ref<SceneObject> owner = Owner();
    std::istringstream names(finish);
    onFinished();
    for (std::string name; owner && names >> name;) Handlers::CallByName(owner.Get(), name);
}

TweenPosition& TweenPosition::Begin(Target target, float seconds, Vector3 to) {
    auto& tween = *target->GetOrAdd<TweenPosition>();
    tween.from = target->LocalPosition();
    tween.to = to;
    tween.Restart(seconds);
    return tween;
}

void TweenPosition::Apply(float part) { Owner()->SetLocalPosition(glm::mix(from, to, part)); }

TweenScale& TweenScale::Begin(Target target, float seconds, Vector3 to) {
    auto& tween = *target->GetOrAdd<TweenScale>();
    tween.from = target->LocalScale();
    tween.to = to;
    tween.Restart(seconds);
    return tween;
}

// The scale is never quite 0: then points of the world would have no place in the object's space.
void TweenScale::Apply(float part) {
    Vector3 scale = glm::mix(from, to, part);
    for (int i = 0; i < 3; ++i) {
        if (std::abs(scale[i]) < 0.001f) scale[i] = 0.001f;
    }
    Owner()->SetLocalScale(scale);
}

TweenRotation& TweenRotation::Begin(Target target, float seconds, Vector3 to) {
    auto& tween = *target->GetOrAdd<TweenRotation>();
    tween.from = target->LocalEuler();
    tween.to = to;
    tween.Restart(seconds);
    return tween;
}

void TweenRotation::Apply(float part) { Owner()->SetLocalEuler(glm::mix(from, to, part)); }

TweenAlpha& TweenAlpha::Begin(Target target, float seconds, float to) {
    auto& tween = *target->GetOrAdd<TweenAlpha>();
    if (const Panel* panel = target->Get<Panel>()) {
        tween.from = panel->Alpha();
    } else {
        tween.from = WidgetOf(target).Alpha();
    }
    tween.to = to;
    tween.Restart(seconds);
    return tween;
}

void TweenAlpha::Apply(float part) {
    // A curve may overshoot its ends, but an alpha has to stay within 0 to 1.
    float alpha = std::clamp(std::lerp(from, to, part), 0.0f, 1.0f);
    if (auto* panel = Owner()->Get<Panel>()) {
        panel->SetAlpha(alpha);
    } else {
        WidgetOf(Owner()).SetAlpha(alpha);
    }
}

}  // namespace lordward
