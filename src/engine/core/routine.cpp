/*
 * Runs coroutines in steps, one wait at a time. Start wraps a routine in a RunningRoutine and runs
 * it to its first wait, where Suspend notes which frame to continue and on what terms. From then
 * on RoutineRunner::Resume asks IsReady of each listed routine, resumes the ready ones and drops
 * those that have ended.
 */
#include "engine/core/routine.h"

#include "engine/core/guard.h"
#include "engine/core/routine_runner.h"
#include "engine/core/time.h"

namespace lordward {

void Wait::Suspend(RunningRoutine& running, std::coroutine_handle<> waiting, Wait&& wait) {
    // This may be the frame of an inner routine, while routine_ still owns the outermost one.
    running.next_ = waiting;
    running.wait_ = std::move(wait);
    running.waitingSince_ = Time::Frame();
}

Wait NextFrame() { return {}; }
Wait Seconds(float time) { return {.kind = Wait::For::GameTime, .until = Time::Game() + time}; }
Wait RealSeconds(float time) { return {.kind = Wait::For::RealTime, .until = Time::Real() + time}; }

bool RoutineHandle::IsRunning() const {
    auto running = running_.lock();
    return running && !running->HasEnded();
}

void RoutineHandle::Stop() {
    if (auto running = running_.lock()) running->Stop();
}

RunningRoutine::RunningRoutine(ObjectHandle host, Routine routine)
    : host_(host), routine_(std::move(routine)) {
    next_ = routine_.GetFrame();
    // The promise keeps this address, and awaited routines copy it, so a RunningRoutine must not
    // move.
    routine_.GetFrame().promise().running = this;
}

void RunningRoutine::Resume() {
    isRunning_ = true;
    next_.resume();
    isRunning_ = false;
    auto frame = routine_.GetFrame();
    if (frame.done()) {
        ended_ = true;
        if (frame.promise().error) Guard("routine", [&] { std::rethrow_exception(frame.promise().error); });
    }
    // Move assignment swaps, so the temporary takes the old frame and destroys it here.
    if (ended_) routine_ = Routine();
}

// A routine may stop itself: its frame is freed when it has returned to Resume.
void RunningRoutine::Stop() {
    ended_ = true;
    if (!isRunning_) Routine ended = std::move(routine_);
}

bool RunningRoutine::IsReady() const {
    // A wait that began in this frame is not over before the next one, even Seconds(0).
    if (ended_ || isRunning_ || waitingSince_ == Time::Frame()) return false;
    switch (wait_.kind) {
        case Wait::For::Frame:
            return true;
        case Wait::For::GameTime:
            return Time::Game() >= wait_.until;
        case Wait::For::RealTime:
            return Time::Real() >= wait_.until;
        case Wait::For::Condition: {
            bool ready = true;  // a condition that fails ends the wait: the routine would hang for ever
            Guard("routine condition", [&] { ready = wait_.isReady(); });
            return ready;
        }
    }
    return false;
}

std::vector<std::shared_ptr<RunningRoutine>>& RoutineRunner::All() {
    static std::vector<std::shared_ptr<RunningRoutine>> all;
    return all;
}

RoutineHandle RoutineRunner::Start(ObjectHandle host, Routine routine) {
    if (!routine.GetFrame()) return {};
    auto running = std::make_shared<RunningRoutine>(host, std::move(routine));
    // Listed before its first step, so that a StopAllOf called within that step finds it.
    All().push_back(running);
    running->Resume();
    return RoutineHandle(running);
}

void RoutineRunner::StopAllOf(ObjectHandle host) {
    for (std::size_t i = 0; i < All().size(); ++i) {
        if (All()[i]->Host() == host) All()[i]->Stop();
    }
}

void RoutineRunner::Resume() {
    // Routines that start during this walk stand at the list's end and wait for the next frame.
    for (std::size_t i = 0, count = All().size(); i < count && i < All().size(); ++i) {
        // This shared copy keeps the routine alive if its step makes the list grow or clears it.
        auto running = All()[i];
        if (running->IsReady()) running->Resume();
    }
    std::erase_if(All(), [](const auto& running) { return running->HasEnded(); });
}

void RoutineRunner::Clear() {
    for (std::size_t i = 0; i < All().size(); ++i) All()[i]->Stop();
    All().clear();
}

}  // namespace lordward
