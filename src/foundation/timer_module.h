// The two modules that run all timers, once per frame. Most code uses the fronts in clock_timer.h; the battle
// keeps its seconds timers on the frame module.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/boxed.h"
#include "engine/core/scene_object.h"

namespace lordward {

class TimerBaseModule : public Component {
  public:
    // Receives the timer's parameters and the seconds since it started or last fired.
    using FixedCall = Callback<void(const Params&, float)>;
    using FrameCall = Callback<void(const Params&)>;

    // Fires first after startTime and then, unless it is to fire once, after every time seconds.
    virtual void AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                          Params param = {}) = 0;
    void RemoveFixed(SceneObject* target, const FixedCall& func);
    void RemoveFixedFromTarget(SceneObject* target);
    void RemoveFrame(SceneObject* target, const FrameCall& func);
    void RemoveFrameFromTarget(SceneObject* target);
    void RemoveAllFromTarget(SceneObject* target);
    void RemoveAll();

    void OnFrame() override;

  protected:
    template <class Call>
    struct Timer {
        Ref<SceneObject> target;
        Call func;
        Params param;
        // Marked timers stay in their list until the next walk takes them out.
        bool isRemove = false;

        bool Fires() {
            bool fires = target && func;
            isRemove = isRemove || !fires;
            return fires;
        }
    };
    struct FixedInfo : Timer<FixedCall> {
        float startTime = 0;
        float time = 0;
        float dt = 0;
        bool isOnce = false;
        bool isStart = false;
    };
    struct FrameInfo : Timer<FrameCall> {
        int frames = 0;
        int frameRecord = 0;
        int excuteTimes = 0;
        int allCount = 0;
    };
    template <class Info>
    using Timers = std::vector<std::shared_ptr<Info>>;

    explicit TimerBaseModule(bool newestFirst) : newestFirst_(newestFirst) {}

    void AddNewFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                     Params param);

    Timers<FrameInfo> frameTimers_;
    Timers<FixedInfo> fixedTimers_;

  private:
    template <class Info, class Tick>
    void Walk(Timers<Info>& timers, Tick tick);

    bool newestFirst_;
};

// Adding a timer again, with the same target, function and parameters, restarts it.
class TimerModule : public TimerBaseModule {
  public:
    TimerModule() : TimerBaseModule(true) {}
    static TimerModule& GetInstance();
    void AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                  Params param = {}) override;
};

// Every timer that is added is a new one.
class FrameTimerModule : public TimerBaseModule {
  public:
    FrameTimerModule() : TimerBaseModule(false) {}
    static FrameTimerModule& GetInstance();
    void AddFixed(SceneObject* target, FixedCall func, float startTime, float time, bool isOnce,
                  Params param = {}) override;
    // Fires in every frames-th frame, allCount times or, when that is negative, until it is removed.
    void AddFrame(SceneObject* target, FrameCall func, int frames, int allCount, Params param = {});
};

}  // namespace lordward
