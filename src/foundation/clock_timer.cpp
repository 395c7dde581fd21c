/*
 * Passes timer calls on to two shared modules, one that counts seconds and one that counts frames.
 * The functions here keep no state of their own; they fill in defaults and choose between removing
 * one timer and removing all of an object's timers.
 */
#include "foundation/clock_timer.h"

#include "foundation/timer_module.h"

namespace lordward {

void ClockTimer::AddFixed(SceneObject* target, FixedCall func, float startTime) {
    // A start time alone means a single call, so the interval of 0 is not used to repeat.
    AddFixed(target, std::move(func), startTime, 0, true);
}

void ClockTimer::AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                          Params param) {
    TimerModule::GetInstance().AddFixed(target, std::move(func), startTime, time, isOnce, std::move(param));
}

void ClockTimer::Remove(SceneObject* target, const FixedCall& func) {
    // Only an empty function removes all timers: one whose receiver is gone is something else.
    if (func == nullptr) return RomoveAll(target);
    TimerModule::GetInstance().RemoveFixed(target, func);
}

void ClockTimer::RomoveAll(SceneObject* target) { TimerModule::GetInstance().RemoveFixedFromTarget(target); }

void FrameTimer::Add(SceneObject* target, FrameCall func, int frames, int allCount, Params param) {
    FrameTimerModule::GetInstance().AddFrame(target, std::move(func), frames, allCount, std::move(param));
}

void FrameTimer::Remove(SceneObject* target, const FrameCall& func) {
    auto& module = FrameTimerModule::GetInstance();
    // An empty function removes all frame timers of the object, as in ClockTimer.
    func == nullptr ? module.RemoveFrameFromTarget(target) : module.RemoveFrame(target, func);
}

}  // namespace lordward
