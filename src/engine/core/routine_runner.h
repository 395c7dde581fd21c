// Keeps the routines that have started and resumes each when its wait is over.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/routine.h"

namespace lordward {

class RunningRoutine {
  public:
    RunningRoutine(ObjectHandle host, Routine routine);

    void Resume();
    void Stop();
    bool HasEnded() const { return ended_; }
    bool IsReady() const;
    ObjectHandle Host() const { return host_; }

  private:
    friend struct Wait;

    ObjectHandle host_;
    Routine routine_;
    std::coroutine_handle<> next_;
    Wait wait_;
    std::int64_t waitingSince_ = 0;
    bool isRunning_ = false;
    bool ended_ = false;
};

class RoutineRunner {
  public:
    static RoutineHandle Start(ObjectHandle host, Routine routine);
    static void StopAllOf(ObjectHandle host);
    // Called once per frame: the routines whose wait is over go on.
    static void Resume();
    static void Clear();

  private:
    static std::vector<std::shared_ptr<RunningRoutine>>& All();
};

}  // namespace lordward
