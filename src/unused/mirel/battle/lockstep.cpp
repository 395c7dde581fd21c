/*
 * Runs a battle's drivers in fixed steps, paced by numbered logic frames that arrive from outside.
 * AddLogicFrame queues a message and measures its delay; OnFixedStep moves the queue into
 * logicFrames_ and asks LocalAdvance how far the clock may go. StepLocally then applies the frames
 * strictly in order and halts at a gap. With isFreeUpdate set, the drivers run on frame time
 * alone.
 */
#include "unused/mirel/battle/lockstep.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/time.h"

namespace lordward::Mirel::Battle {
namespace {

constexpr float step = Time::fixedStep;

}  // namespace

void Lockstep::Init(int logicFrameSpaceMilliseconds, std::vector<IStepDriver*> objects) {
    logicFrameSpace_ = static_cast<float>(logicFrameSpaceMilliseconds) / 1000;
    clock_ = 0;
    // Makes 0 the first frame expected, as StepLocally wants currentFrame_ + 1.
    currentFrame_ = -1;
    lastAdd_ = std::chrono::steady_clock::now();
    drivers_.insert(drivers_.end(), objects.begin(), objects.end());
}

bool Lockstep::RemoveObject(IStepDriver* object) {
    auto found = std::ranges::find(drivers_, object);
    if (found == drivers_.end()) return false;
    drivers_.erase(found);
    return true;
}

void Lockstep::AddLogicFrame(Message message) {
    auto now = std::chrono::steady_clock::now();
    std::chrono::duration<float> elapsed = now - std::exchange(lastAdd_, now);
    // Counts just the time beyond the usual spacing: at 50 ms, a gap of 80 gives 30, and a gap of
    // 40 gives 0.
    netDelay_ = std::max(0, static_cast<int>((elapsed.count() - logicFrameSpace_) * 1000));
    added_.push_back(std::move(message));
}

void Lockstep::OnFixedStep() {
    OnFixedUpdate();
    if (isFreeUpdate) return StepFreely();
    logicFrames_.insert(logicFrames_.end(), added_.begin(), added_.end());
    // Fixes go in front because StepLocally looks at the first message alone.
    for (Message& message : fixes_) logicFrames_.push_front(std::move(message));
    added_.clear();
    fixes_.clear();

    float target = clock_ + LocalAdvance();
    while (clock_ + step < target) {
        clock_ += step;
        if (!StepLocally()) {
            // The step didn't happen, so its time is taken back; otherwise the clock would run
            // ahead of the drivers.
            clock_ -= step;
            return;
        }
    }
}

void Lockstep::StepFreely() {
    // May end below zero, and the next frame's time pays that back. With a step of 0.02, 0.05 runs
    // three steps and carries -0.01.
    for (freeTime_ += Time::Delta(); freeTime_ > 0; freeTime_ -= step) {
        for (std::size_t i = 0; i < drivers_.size(); ++i) drivers_[i]->StepUpdate(step);
    }
}

bool Lockstep::StepLocally() {
    Message due;
    if (!logicFrames_.empty()) {
        int frame = logicFrames_.front()->Frame();
        if (frame <= currentFrame_) {
            Log::Warning("Local frame faster than logic frame.");
            logicFrames_.pop_front();
            return false;
        }
        if (frame != currentFrame_ + 1) {
            // If frame 4 was the last and 6 is in front, 5 is reported and the drivers wait for
            // it.
            ReportMissing(currentFrame_ + 1);
            return false;
        }
        reported_.erase(frame);
        // Frame 3 at a spacing of 0.05 is due from 0.15 on. Until then the drivers step without an
        // operation.
        if (clock_ >= logicFrameSpace_ * static_cast<float>(frame)) due = logicFrames_.front();
    }
    // Goes by index, which stays usable if a driver's step makes the list grow and move in memory.
    for (std::size_t i = 0; i < drivers_.size(); ++i) {
        if (due) drivers_[i]->DoOperation(*due);
        drivers_[i]->StepUpdate(step);
    }
    if (due) {
        currentFrame_ = due->Frame();
        logicFrames_.pop_front();
    }
    return true;
}

void Lockstep::ReportMissing(int frame) {
    // Reports a gap once, however many steps it lasts; StepLocally erases the entry when the frame
    // turns up.
    if (!reported_.insert(frame).second) return;
    OnMissingLogicFrame(frame);
    onMissingLogicFrame(frame);
}

float Lockstep::LocalAdvance() const {
    int newest = logicFrames_.empty() ? currentFrame_ : logicFrames_.back()->Frame();
    float delay = static_cast<float>(netDelay_) / 1000;
    // The frames at hand cover the time up to here: with frame 4 the newest and a spacing of 0.05,
    // up to 0.25.
    float end = logicFrameSpace_ * static_cast<float>(newest + 1);
    float next = clock_ + step;
    if (next >= end) return 0;
    if (logicFrames_.empty()) return step;
    // The clock rests one logic frame, or the delay, before the end. Past that point it slows down.
    float rest = std::max(end - logicFrameSpace_, end - delay);
    // The share of a step falls from 1 at rest to 0 at end. With end 0.25 and rest 0.22, a next of
    // 0.235 gives half a step.
    if (next > rest) return netDelay_ == 0 ? 0 : std::max(0.0f, (next - end) / (rest - end) * step);
    float lag = rest - next;
    // With positive rates the square is the smaller one for short lags, so catching up starts
    // gently; for long lags the linear term limits it.
    float hurry = std::min(frameSpeedScaleRate * lag * lag, frameSpeedScaleSmoothRate * lag);
    return lag == 0 ? step : std::min(rest - clock_, step * (1 + hurry));
}

}  // namespace lordward::Mirel::Battle
