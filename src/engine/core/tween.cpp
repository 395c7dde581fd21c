/*
 * Keeps one list of running tweens and advances them once per frame. The factory functions pack a
 * target, a way to read its value and a way to write it into a shared state, which the handle and
 * the list both hold. RunAll walks the list and hands the frame's seconds to Advance, which waits
 * out the delay, reads the start value, and then runs either a movement or the groups of a
 * sequence. Ending a tween only sets a flag; RunAll removes it after its walk. A tween that joins
 * a sequence leaves the list, as its sequence advances it from then on.
 */
#include "engine/core/tween.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <vector>

#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/graphics/color.h"

namespace lordward {

struct TweenState {
    // A movement: up to four numbers of a target. Without `write` it is a pause.
    ObjectHandle target;
    // Empty when the start value is given beforehand, as in Number; Begin then leaves `from`
    // alone.
    std::function<Vector4()> read;
    std::function<void(Vector4 value, float part)> write;
    Vector4 from{0}, to{0};
    bool isRelative = false;
    float seconds = 0;
    Curve curve = Ease::Out;

    // A sequence: groups that run one after the other, each until its last member is done.
    std::vector<std::vector<std::shared_ptr<TweenState>>> groups;
    // The index of the group that runs now; it equals groups.size() once all are done.
    std::size_t group = 0;

    float delay = 0;
    bool inRealTime = false;
    Callback<void()> onDone;

    // RunAll skips a tween in this frame, which leaves the caller time to chain settings or to put
    // it into a sequence.
    std::int64_t madeIn = Time::Frame();
    float time = 0;  // since its start
    bool hasBegun = false;
    bool isOver = false;

    // A tween that never had a target can't lose it, so an empty handle doesn't count.
    bool IsOrphaned() const { return !target.IsNone() && !target.Get(); }
};

namespace {

using State = std::shared_ptr<TweenState>;

std::vector<State>& All() {
    static std::vector<State> all;
    return all;
}

// Hands on the eased value and also the plain part of the time, from 0 to 1, which Jump needs for
// its arcs. A curve that goes past 1 carries the value past `to`.
void Show(TweenState& tween, float part) {
    if (!tween.write) return;
    tween.write(glm::mix(tween.from, tween.to, tween.curve.At(part)), part);
}

// Reads the start value when the movement's turn comes, so a later member of a sequence sets out
// from where the earlier ones left the object. It must run only once: a second run would add
// `from` to a relative goal again.
void Begin(TweenState& tween) {
    if (tween.hasBegun) return;
    tween.hasBegun = true;
    if (tween.read) tween.from = tween.read();
    if (tween.isRelative) tween.to += tween.from;
}

// For a sequence only the current group counts, but one lost target in it ends the whole sequence.
bool IsOrphaned(const TweenState& tween) {
    if (tween.IsOrphaned()) return true;
    if (tween.group >= tween.groups.size()) return false;
    const auto& group = tween.groups[tween.group];
    return std::any_of(group.begin(), group.end(), [](const State& member) { return IsOrphaned(*member); });
}

// Declared early because sequences nest: Advance calls RunGroups, which calls Advance for each
// member.
float Advance(TweenState& tween, float seconds);

// Each of these functions gives the time that is left over once the movement is done, or a negative number
// before.
float RunMovement(TweenState& tween, float seconds) {
    tween.time += seconds;
    // A movement of no length is complete at once, without a division by zero.
    float part = tween.seconds > 0 ? std::min(tween.time / tween.seconds, 1.0f) : 1;
    Show(tween, part);
    // At 0.4 of 0.5 seconds, a frame of 0.2 shows the end value and leaves 0.1 for what follows.
    // Exactly 0 already counts as done.
    return tween.time - tween.seconds;
}

// Runs as many groups as the time allows, so short steps don't each cost a whole frame. The member
// that finishes last decides what is left: with 0.6 seconds, members of 0.5 and 0.2 leave 0.1 and
// 0.4, and the next group gets 0.1.
float RunGroups(TweenState& sequence, float seconds) {
    while (sequence.group < sequence.groups.size()) {
        float left = seconds;
        bool isDone = true;
        for (const State& member : sequence.groups[sequence.group]) {
            // Members that ended earlier or were stopped don't hold up the group; if all were, the
            // next group gets the full time.
            if (member->isOver) continue;
            float rest = Advance(*member, seconds);
            isDone = isDone && member->isOver;
            left = std::min(left, rest);
        }
        if (!isDone) return -1;
        // A member that is stopped by its own callback can be over with a negative rest, which
        // must not turn back the next group.
        seconds = std::max(left, 0.0f);
        ++sequence.group;
    }
    return seconds;
}

float Advance(TweenState& tween, float seconds) {
    if (tween.delay > 0) {
        tween.delay -= seconds;
        if (tween.delay > 0) return -1;
        // Time beyond the delay counts for the movement: a delay of 0.05 in a frame of 0.1 leaves
        // 0.05. The delay is now 0 or less, so later frames skip this block.
        seconds = -tween.delay;
    }
    Begin(tween);
    float left = tween.groups.empty() ? RunMovement(tween, seconds) : RunGroups(tween, seconds);
    // The write function may have stopped this very tween; then `onDone` stays silent.
    if (left < 0 || tween.isOver) return left;
    // Set before the callback, which thus finds the tween no longer running.
    tween.isOver = true;
    if (tween.onDone) tween.onDone();
    return left;
}

// Looks through nested groups too, including those that are done or still to come, so StopAllOf
// ends a whole sequence for one member that moves the target.
bool Moves(const TweenState& tween, ObjectHandle target) {
    if (tween.target == target) return true;
    for (const auto& group : tween.groups) {
        for (const State& member : group) {
            if (Moves(*member, target)) return true;
        }
    }
    return false;
}

template <class Read, class Write>
State Movement(const Object* target, Vector4 to, float seconds, Read read, Write write) {
    auto state = std::make_shared<TweenState>();
    // Without a target the handle stays empty, and the tween runs until it is done or stopped.
    if (target) state->target = target->Handle();
    state->read = read;
    state->write = write;
    state->to = to;
    state->seconds = seconds;
    return state;
}

}  // namespace

// Making a tween is enough to start it: the list keeps the state alive even if the caller drops
// the handle.
Tween::Tween(std::shared_ptr<TweenState> state) : state_(std::move(state)) { All().push_back(state_); }

Tween Tween::MoveTo(SceneObject* object, Vector3 position, float seconds) {
    // The two functions hold a plain pointer, so RunAll looks at the target's handle before it
    // advances the tween.
    return Tween(Movement(
        object, {position, 0}, seconds, [=] { return Vector4(object->Position(), 0); },
        [=](Vector4 value, float) { object->SetPosition(value); }));
}

Tween Tween::MoveLocalTo(SceneObject* object, Vector3 position, float seconds) {
    return Tween(Movement(
        object, {position, 0}, seconds, [=] { return Vector4(object->LocalPosition(), 0); },
        [=](Vector4 value, float) { object->SetLocalPosition(value); }));
}

Tween Tween::HeightTo(SceneObject* object, float localY, float seconds) {
    return Tween(Movement(
        object, Vector4(localY), seconds, [=] { return Vector4(object->LocalPosition().y); },
        [=](Vector4 value, float) {
            // Reads x and z afresh in each step, so that another tween can move the object
            // sideways meanwhile.
            Vector3 position = object->LocalPosition();
            object->SetLocalPosition({position.x, value.y, position.z});
        }));
}

Tween Tween::ScaleTo(SceneObject* object, Vector3 scale, float seconds) {
    return Tween(Movement(
        object, {scale, 0}, seconds, [=] { return Vector4(object->LocalScale(), 0); },
        [=](Vector4 value, float) { object->SetLocalScale(value); }));
}

Tween Tween::ScaleTo(SceneObject* object, float scale, float seconds) {
    return ScaleTo(object, Vector3(scale), seconds);
}

Tween Tween::TurnTo(SceneObject* object, Vector3 degrees, float seconds) {
    return Tween(Movement(
        object, {degrees, 0}, seconds, [=] { return Vector4(object->LocalEuler(), 0); },
        [=](Vector4 value, float) { object->SetLocalEuler(value); }));
}

Tween Tween::TurnBy(SceneObject* object, Vector3 degrees, float seconds) {
    Tween tween = TurnTo(object, degrees, seconds);
    // The degrees stand in `to` as a difference until Begin adds the start angles.
    tween.state_->isRelative = true;
    return tween;
}

Tween Tween::Jump(SceneObject* object, Vector3 position, float height, int jumps, float seconds) {
    Tween tween = MoveTo(object, position, seconds);
    tween.state_->write = [=](Vector4 value, float part) {
        float inJump = part < 1 ? std::fmod(part * static_cast<float>(std::max(jumps, 1)), 1.0f) : 1;
        // A parabola that is 0 at both ends of a jump and `height` in its middle. With two jumps,
        // a part of 0.25 gives 0.5 within the first jump, and 4 * height * 0.5 * 0.5 is the full
        // height.
        object->SetPosition(Vector3(value) + Vector3(0, 4 * height * inJump * (1 - inJump), 0));
    };
    // Even speed over the ground is the default. A later Eased changes only the way along the
    // ground, as the arcs follow the uneased part.
    return tween.Eased(Ease::Linear);
}

Tween Tween::Number(float from, float to, float seconds, Callback<void(float)> step, const Object* owner) {
    State state =
        Movement(owner, Vector4(to), seconds, nullptr, [=](Vector4 value, float) { step(value.x); });
    state->from = Vector4(from);
    return Tween(state);
}

Tween Tween::Sequence() { return Tween(std::make_shared<TweenState>()); }

void Tween::StopAllOf(const Object* target) {
    for (const State& tween : All()) {
        // Only marks the tween, since a callback may call this while RunAll walks the list.
        if (Moves(*tween, target->Handle())) tween->isOver = true;
    }
}

Tween& Tween::Eased(Curve curve) {
    state_->curve = std::move(curve);
    return *this;
}

Tween& Tween::Delay(float seconds) {
    state_->delay = seconds;
    return *this;
}

Tween& Tween::RealTime() {
    state_->inRealTime = true;
    return *this;
}

Tween& Tween::OnDone(Callback<void()> done) {
    state_->onDone = std::move(done);
    return *this;
}

Tween& Tween::Then(Tween next) {
    // Otherwise RunAll would also advance it by itself, before its turn and then twice per frame.
    std::erase(All(), next.state_);
    state_->groups.push_back({next.state_});
    return *this;
}

Tween& Tween::With(Tween beside) {
    // In an empty sequence there is nothing to stand beside, so this opens the first group.
    if (state_->groups.empty()) return Then(std::move(beside));
    std::erase(All(), beside.state_);
    state_->groups.back().push_back(beside.state_);
    return *this;
}

Tween& Tween::Pause(float seconds) {
    // Made without the Tween constructor, so it never enters the list and needs no erasing.
    auto pause = std::make_shared<TweenState>();
    pause->seconds = seconds;
    state_->groups.push_back({pause});
    return *this;
}

// Checks the target itself, because RunAll marks a lost target only in its next walk. An empty
// handle isn't running.
bool Tween::IsRunning() const { return state_ && !state_->isOver && !IsOrphaned(*state_); }

void Tween::Stop() {
    if (state_) state_->isOver = true;
}

void Tween::RunAll() {
    // Movements that are made during this walk stand at the list's end, and wait for the next frame.
    for (std::size_t i = 0, count = All().size(); i < count && i < All().size(); ++i) {
        // A copy, as a callback may clear the list and this state has to outlive its own Advance.
        State tween = All()[i];
        if (tween->madeIn == Time::Frame()) continue;
        if (!tween->isOver && IsOrphaned(*tween)) tween->isOver = true;
        if (tween->isOver) continue;
        // Only tweens in the list are asked for their clock; members of a sequence follow the
        // clock of the sequence.
        float seconds = tween->inRealTime ? Time::UnscaledDelta() : Time::Delta();
        // A tween whose step fails is ended, so that it doesn't fail again in every frame.
        if (!Guard("tween", [&] { Advance(*tween, seconds); })) tween->isOver = true;
    }
    std::erase_if(All(), [](const State& tween) { return tween->isOver; });
}

void Tween::Clear() { All().clear(); }

}  // namespace lordward
