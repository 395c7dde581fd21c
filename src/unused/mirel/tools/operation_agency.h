#pragma once

#include <deque>
#include <mutex>

#include "engine/core/component.h"

namespace lordward::Mirel::Tools {

// Runs what any thread hands it in the main thread's next frame, late frame or fixed step. An operation that
// is added by another one runs in the same pass.
class OperationAgency : public Component {
  public:
    using Operation = Callback<void()>;

    // The newest one; none before the first.
    static OperationAgency* Instance();
    bool dontDestroyOnLoad = false;

    void AddUpdateAgency(Operation operation, Operation onComplete = {});
    void AddFixedUpdateAgency(Operation operation, Operation onComplete = {});
    void AddLateUpdateAgency(Operation operation, Operation onComplete = {});
    void Clear();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override { Drain(update_); }
    void OnFixedStep() override { Drain(fixedUpdate_); }
    void OnLateFrame() override { Drain(lateUpdate_); }

  private:
    using Queue = std::deque<Operation>;
    void Add(Queue& queue, Operation operation, Operation onComplete);
    void Drain(Queue& queue);

    std::mutex lock_;
    Queue update_, fixedUpdate_, lateUpdate_;
};

}  // namespace lordward::Mirel::Tools
