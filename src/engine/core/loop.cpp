/*
 * Advances the clocks and drives components through lists, one for each kind of step and one for
 * those awaiting their start. Components enter through AddToSteps and leave in EndDestroyed, which
 * runs outside the walks over the lists, so a handler may create or destroy objects freely.
 * Handler errors are logged and the step goes on.
 */
#include "engine/core/loop.h"

#include <algorithm>

#include "engine/core/component.h"
#include "engine/core/guard.h"
#include "engine/core/pending_calls.h"
#include "engine/core/routine_runner.h"
#include "engine/core/scene_object.h"
#include "engine/core/scene_roots.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "engine/core/tween.h"

namespace lordward {
namespace {

// A longer frame counts as this: after a stall the game goes on where it was.
constexpr float longestFrame = 0.33f;

struct Steps {
    std::vector<Component*> starting;
    std::vector<Component*> frame;
    std::vector<Component*> lateFrame;
    std::vector<Component*> fixedStep;
};

Steps& Lists() {
    static Steps steps;
    return steps;
}

std::function<void()>& Input() {
    static std::function<void()> input;
    return input;
}

std::function<void()>& Drawing() {
    static std::function<void()> drawing;
    return drawing;
}

float fixedTime = 0;
double missed = 0;  // seconds in which the game stood still
bool isQuitting = false;

// Reads each listed component, so it has to run before FreeRetired releases their memory.
void ForgetEnded() {
    auto hasEnded = [](const Component* component) { return !component->Owner(); };
    Steps& steps = Lists();
    for (auto* list : {&steps.starting, &steps.frame, &steps.lateFrame, &steps.fixedStep}) {
        std::erase_if(*list, hasEnded);
    }
}

void EndDestroyed() {
    auto& objects = ObjectsToEnd();
    bool any = !objects.empty();
    while (!objects.empty()) {
        // Takes the whole batch out first: DestroyNow may queue more objects, and the outer loop
        // picks those up. A handle whose object is already gone is skipped.
        for (ObjectHandle handle : std::exchange(objects, {})) {
            if (Object* object = handle.Get()) static_cast<SceneObject*>(object)->DestroyNow();
        }
    }
    // Something may have been retired without any object being queued, and the lists must drop
    // that too.
    if (any || Object::HasRetired()) ForgetEnded();
    Object::FreeRetired();
}

}  // namespace

std::vector<ObjectHandle>& ObjectsToEnd() {
    static std::vector<ObjectHandle> objects;
    return objects;
}

// Ended components stay in the lists, and in memory, until the frame is over.
void Loop::AddToSteps(Component* component) {
    if (!component->started_ && !component->awaitsStart_) {
        component->awaitsStart_ = true;
        Lists().starting.push_back(component);
    }
    // The Listed bit sits beside the bits that name the wanted steps, and keeps a second call from
    // listing the component twice.
    if (component->steps_ & Component::Listed) return;
    component->steps_ |= Component::Listed;
    if (component->steps_ & Component::Frame) Lists().frame.push_back(component);
    if (component->steps_ & Component::LateFrame) Lists().lateFrame.push_back(component);
    if (component->steps_ & Component::FixedStep) Lists().fixedStep.push_back(component);
}

void Loop::RunStarts() {
    auto& starting = Lists().starting;
    // The size is read anew each time, so a component queued by an OnStart still starts in this
    // call. An index stays valid when the list grows; an iterator might not.
    for (std::size_t i = 0; i < starting.size(); ++i) {
        Component* component = starting[i];
        component->awaitsStart_ = false;
        // A hidden component leaves the queue unstarted. As awaitsStart_ is already cleared, a
        // later AddToSteps can queue it again.
        if (!component->shown_) continue;
        // Set before the call, so an OnStart that throws is not repeated and the component still
        // gets its steps.
        component->started_ = true;
        Guard("OnStart", [&] { component->OnStart(); });
    }
    starting.clear();
}

// A component that joined during this walk has not started yet: its first frame is the next one.
void Loop::RunStep(unsigned step) {
    auto& list = step == Component::Frame       ? Lists().frame
                 : step == Component::LateFrame ? Lists().lateFrame
                                                : Lists().fixedStep;
    for (std::size_t i = 0, count = list.size(); i < count; ++i) {
        Component* component = list[i];
        if (!component->shown_ || !component->started_) continue;
        try {
            if (step == Component::Frame) {
                component->OnFrame();
            } else if (step == Component::LateFrame) {
                component->OnLateFrame();
            } else {
                component->OnFixedStep();
            }
        } catch (...) {
            // The handler may have ended its own component before it threw, which leaves no owner
            // to name.
            LogCurrentError(component->owner_ ? component->owner_->Name().c_str() : "frame");
        }
    }
}

void Loop::RunFixedSteps() {
    Time::inFixedStep_ = true;
    // The remainder carries over to the next frame. Were fixedStep 0.02, a delta of 0.05 would run
    // two steps and keep about 0.01; a delta of 0.01 after that would run one.
    for (fixedTime += Time::delta_; fixedTime >= Time::fixedStep; fixedTime -= Time::fixedStep) {
        RunStep(Component::FixedStep);
    }
    Time::inFixedStep_ = false;
}

void Loop::Step(float realSeconds) {
    // Passed keeps the real time, without the limit: after StandStill(5), Step(0.016) gives 5.016
    // here but a delta of 0.016. A Step(2) gives 2 here and an unscaled delta of 0.33.
    Time::passed_ = realSeconds + std::exchange(missed, 0);
    Time::unscaledDelta_ = std::clamp(realSeconds, 0.0f, longestFrame);
    Time::delta_ = Time::unscaledDelta_ * Time::scale_;
    Time::game_ += Time::delta_;
    Time::real_ += Time::unscaledDelta_;
    ++Time::frame_;

    if (Input()) Guard("input", Input());
    RunStarts();
    RunFixedSteps();
    RunStep(Component::Frame);
    RoutineRunner::Resume();
    PendingCalls::RunDue();
    Tween::RunAll();
    RunStep(Component::LateFrame);
    // Starts what the handlers above have made, so that it gets its first OnFrame in the next
    // step. Its OnLateFrame was skipped in this one because started_ was still false.
    RunStarts();
    // Before the drawing: the object that takes a destroyed one's place is there already.
    EndDestroyed();
    if (Drawing()) Guard("drawing", Drawing());
    Scenes::RunLoads();
    // Ends what the drawing or the loads destroyed, so that it does not linger into the next step.
    EndDestroyed();
}

void Loop::StandStill(float realSeconds) {
    // The game clocks and deltas stay as they are; the time is only saved for the next Step.
    missed += realSeconds;
    ++Time::frame_;
    if (Drawing()) Guard("drawing", Drawing());
}

void Loop::SetInput(std::function<void()> input) { Input() = std::move(input); }
void Loop::SetDrawing(std::function<void()> drawing) { Drawing() = std::move(drawing); }
void Loop::Quit() { isQuitting = true; }
bool Loop::IsQuitting() { return isQuitting; }

// Clears the sources of work first, then ends the destroyed objects, and sets the clocks back
// last. The input and drawing functions stay set.
void Loop::Reset() {
    Scenes::Clear();
    RoutineRunner::Clear();
    PendingCalls::Clear();
    Tween::Clear();
    EndDestroyed();
    Time::delta_ = Time::unscaledDelta_ = 0;
    Time::passed_ = 0;
    Time::game_ = Time::real_ = 0;
    Time::scale_ = 1;
    Time::frame_ = 0;
    fixedTime = 0;
    missed = 0;
    isQuitting = false;
}

}  // namespace lordward
