/*
 * Keeps one list of timers counted in frames and one counted in seconds, and fires those that are
 * due in OnFrame, the frame timers first. Adding appends to a list, except that TimerModule first
 * looks for an equal timer to reset. Removing a timer sets a mark, and the next walk that reaches
 * it takes it out, so callbacks can remove timers while a list is being walked. RemoveAll empties
 * both lists at once, which Walk has to bear as well.
 */
#include "foundation/timer_module.h"

#include <algorithm>

#include "engine/core/guard.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

// Gives the oldest match, as timers are appended; one that is already marked matches too.
template <class Info, class Call>
auto FindTimer(const std::vector<std::shared_ptr<Info>>& timers, SceneObject* target, const Call& func) {
    return std::ranges::find_if(
        timers, [&](const auto& timer) { return timer->target == target && timer->func == func; });
}

template <class Info>
void MarkAll(const std::vector<std::shared_ptr<Info>>& timers, SceneObject* target) {
    // One-time timers that have ended have a null target, so null must not count as a match.
    if (!target) return;
    for (const auto& timer : timers) {
        if (timer->target == target) timer->isRemove = true;
    }
}

// Makes the module when it is first used. Start-up uses it before the battle's objects exist.
template <class Module>
Module& InstanceOf(const char* name) {
    // Each Module type gets its own static. Should the reference turn empty, the next call makes a
    // new module.
    static Ref<Module> instance;
    if (!instance) {
        SceneObject* object = SceneObject::Create(name);
        object->SurviveSceneLoads();
        instance = object->Add<Module>();
    }
    return *instance;
}

}  // namespace

void TimerBaseModule::RemoveFixed(SceneObject* target, const FixedCall& func) {
    auto found = FindTimer(fixedTimers_, target, func);
    if (found != fixedTimers_.end()) (*found)->isRemove = true;
}

void TimerBaseModule::RemoveFrame(SceneObject* target, const FrameCall& func) {
    auto found = FindTimer(frameTimers_, target, func);
    if (found != frameTimers_.end()) (*found)->isRemove = true;
}

void TimerBaseModule::RemoveFixedFromTarget(SceneObject* target) { MarkAll(fixedTimers_, target); }
void TimerBaseModule::RemoveFrameFromTarget(SceneObject* target) { MarkAll(frameTimers_, target); }

void TimerBaseModule::RemoveAllFromTarget(SceneObject* target) {
    RemoveFrameFromTarget(target);
    RemoveFixedFromTarget(target);
}

void TimerBaseModule::RemoveAll() {
    frameTimers_.clear();
    fixedTimers_.clear();
}

void TimerBaseModule::AddNewFixed(SceneObject* target, FixedCall func, float startTime, float time,
                                  bool isOnce, Params param) {
    auto timer = std::make_shared<FixedInfo>();
    timer->target = target;
    timer->func = std::move(func);
    timer->param = std::move(param);
    timer->startTime = startTime;
    timer->time = time;
    timer->isOnce = isOnce;
    fixedTimers_.push_back(std::move(timer));
}

// Callbacks may empty the list, or add timers; those are looked at in the next frame.
template <class Info, class Tick>
void TimerBaseModule::Walk(Timers<Info>& timers, Tick tick) {
    // For an empty list the newest-first index wraps round, but then left is 0 and the loop
    // doesn't start.
    std::size_t i = newestFirst_ ? timers.size() - 1 : 0;
    // Counting the timers present at the start keeps added ones out of an oldest-first walk. The
    // test of i ends the walk when a callback has emptied the list.
    for (std::size_t left = timers.size(); left > 0 && i < timers.size(); --left) {
        // This copy keeps the timer alive during its callback, even if the callback clears the
        // list.
        std::shared_ptr<Info> timer = timers[i];
        if (timer->isRemove) {
            // Oldest first, the next timer moves into this place, so i stays. Newest first, only
            // timers already walked move down.
            timers.erase(timers.begin() + static_cast<std::ptrdiff_t>(i));
        } else {
            tick(*timer);
            if (!newestFirst_) ++i;
        }
        if (newestFirst_) --i;
    }
}

void TimerBaseModule::OnFrame() {
    float deltaTime = Time::Delta();
    Walk(frameTimers_, [&](FrameInfo& timer) {
        if (++timer.frameRecord < timer.frames) return;
        if (timer.Fires()) {
            // The count is raised before it is compared, so an allCount of 0 still gives one call.
            if (timer.allCount >= 0 && ++timer.excuteTimes >= timer.allCount) timer.isRemove = true;
            Guard("timer", [&] { timer.func(timer.param); });
        }
        timer.frameRecord = 0;
    });
    Walk(fixedTimers_, [&](FixedInfo& timer) {
        // With startTime 0, time 0.5 and frames of 0.25 s, the timer fires in frame 1 and keeps
        // 0.25, fires in frame 2 at 0.5, and then in every second frame. A long frame fires it
        // once; the rest stays in dt for the next frames.
        timer.dt += deltaTime;
        bool isFirst = !timer.isStart;
        if (timer.dt < (isFirst ? timer.startTime : timer.time)) return;
        timer.isStart = true;
        if (!timer.Fires()) return;
        // A timer that has ended is nobody's before its call, because the call may start it again.
        if (timer.isOnce) {
            timer.isRemove = true;
            timer.target = nullptr;
        }
        Guard("timer", [&] { timer.func(timer.param, timer.dt); });
        // The time beyond the period counts for the next one. The callback may have set another period.
        if (!timer.isOnce) timer.dt -= isFirst ? timer.startTime : timer.time;
    });
}

TimerModule& TimerModule::GetInstance() { return InstanceOf<TimerModule>("TimerModule"); }

void TimerModule::AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                           Params param) {
    auto found = std::ranges::find_if(fixedTimers_, [&](const auto& timer) {
        return timer->target == target && timer->func == func && timer->param == param;
    });
    if (found == fixedTimers_.end()) {
        return AddNewFixed(target, std::move(func), startTime, time, isOnce, std::move(param));
    }
    FixedInfo& timer = **found;
    // The match may be marked for removal. Clearing the mark revives it in its old place in the
    // list.
    timer.isRemove = false;
    timer.dt = 0;
    if (timer.startTime == startTime && timer.time == time && timer.isOnce == isOnce) {
        timer.isStart = false;
    } else {
        // Only the period changes: a running timer goes on with the new one, a timer that hasn't fired yet
        // waits for its old delay again.
        timer.time = time;
    }
}

FrameTimerModule& FrameTimerModule::GetInstance() { return InstanceOf<FrameTimerModule>("FrameTimerModule"); }

void FrameTimerModule::AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                                Params param) {
    AddNewFixed(target, std::move(func), startTime, time, isOnce, std::move(param));
}

void FrameTimerModule::AddFrame(SceneObject* target, FrameCall func, int frames, int allCount, Params param) {
    auto timer = std::make_shared<FrameInfo>();
    timer->target = target;
    timer->func = std::move(func);
    timer->param = std::move(param);
    timer->frames = frames;
    timer->allCount = allCount;
    frameTimers_.push_back(std::move(timer));
}

}  // namespace lordward
