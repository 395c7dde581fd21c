#pragma once

#include <chrono>
#include <deque>
#include <memory>
#include <set>
#include <vector>

#include "engine/core/component.h"

namespace lordward::Mirel::Battle {

// One logic frame, as it came from outside.
class BaseStepMessage {
  public:
    virtual ~BaseStepMessage() = default;
    // Counted from 0.
    virtual int Frame() const = 0;
};

class IStepDriver {
  public:
    virtual ~IStepDriver() = default;
    virtual void StepUpdate(float deltaTime) = 0;
    virtual void DoOperation(const BaseStepMessage& message) = 0;
};

// Steps its drivers by fixed local steps and applies the logic frames in order. The local clock never passes
// the newest known logic frame, and hurries when it lags behind it.
class Lockstep : public Component {
  public:
    using Message = std::shared_ptr<const BaseStepMessage>;

    Callback<void(int)> onMissingLogicFrame;
    float frameSpeedScaleRate = 100;
    float frameSpeedScaleSmoothRate = 5;
    // Steps by elapsed time alone; logic frames wait.
    bool isFreeUpdate = false;

    void Init(int logicFrameSpaceMilliseconds, std::vector<IStepDriver*> objects);
    void AddObject(IStepDriver* object) { drivers_.push_back(object); }
    bool RemoveObject(IStepDriver* object);
    void ClearObject() { drivers_.clear(); }

    // The next logic frame, and one that was missing.
    void AddLogicFrame(Message message);
    void FixLogicFrame(Message message) { fixes_.push_back(std::move(message)); }

    int CurrentFrame() const { return currentFrame_; }
    Message NewestMessage() const { return logicFrames_.empty() ? nullptr : logicFrames_.back(); }
    int CurrentNetDelayMilliseconds() const { return netDelay_; }

    void OnFixedStep() override;

  protected:
    // Called once for each gap.
    virtual void OnMissingLogicFrame(int frame) = 0;
    virtual void OnFixedUpdate() {}

  private:
    void StepFreely();
    // False when the logic frame that is due isn't there.
    bool StepLocally();
    float LocalAdvance() const;
    void ReportMissing(int frame);

    float clock_ = 0;
    float freeTime_ = 0;
    float logicFrameSpace_ = 0;
    int currentFrame_ = -1;
    std::deque<Message> logicFrames_;
    std::vector<Message> added_, fixes_;
    std::vector<IStepDriver*> drivers_;
    std::set<int> reported_;
    std::chrono::steady_clock::time_point lastAdd_;
    int netDelay_ = 0;
};

}  // namespace lordward::Mirel::Battle
