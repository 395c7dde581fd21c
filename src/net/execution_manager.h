// Makes calls on a thread of its own, one after the other, and hands each result to its handler on the main
// thread, in the first frame after the call has finished.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/executors.h"

namespace lordward {

class NetCallable;

// Takes the outcome of a call: its result, its error, or that it was cancelled. FinalCallback is called after
// a callback that failed.
class NetCallableHandler {
  public:
    virtual ~NetCallableHandler() = default;
    virtual void SuccessCallback(const std::string& reply) = 0;
    virtual void FailCallback() = 0;
    virtual void FinalCallback() = 0;
};

class ExecutionManager {
  public:
    explicit ExecutionManager(std::string name) : name_(std::move(name)) {}
    ~ExecutionManager();

    void SubmitAndManage(std::shared_ptr<NetCallable> callable, std::shared_ptr<NetCallableHandler> handler);
    // Called once per frame.
    void DeliverResults();
    bool IsBusy() const { return !managedTasks_.empty(); }
    // Cancels every call that isn't finished.
    void Clear();

  private:
    struct Task {
        std::shared_ptr<NetCallable> callable;
        Executors::ManagedTask<std::string, NetCallableHandler> result;
    };

    const std::string name_;
    std::unique_ptr<Executors::SingleThreadExecutor> executor_;
    std::vector<Task> managedTasks_;
    // Executors that were shut down and whose last call is still running.
    std::vector<std::unique_ptr<Executors::SingleThreadExecutor>> ending_;
};

}  // namespace lordward
