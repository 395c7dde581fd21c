/*
 * Keeps each submitted call in managedTasks_ together with its future and its handler, while one
 * executor runs the calls. DeliverResults takes out what has finished and calls the handlers.
 * Clear settles the whole list at once and retires the executor to ending_, so that the next
 * submission makes a new one.
 */
#include "net/execution_manager.h"

#include "net/net_callable.h"

namespace lordward {

ExecutionManager::~ExecutionManager() {
    for (const Task& task : managedTasks_) task.callable->Cancel();
}

void ExecutionManager::SubmitAndManage(std::shared_ptr<NetCallable> callable,
                                       std::shared_ptr<NetCallableHandler> handler) {
    constexpr std::size_t taskCountWarningThreshold = 100;
    // Only a warning: with 100 tasks in the list, the 101st is still accepted.
    if (managedTasks_.size() >= taskCountWarningThreshold) {
        QZDebug::LogWarning(name_ + " currently has " + std::to_string(managedTasks_.size()) +
                            " work tasks in queue.");
    }
    if (!executor_) {
        executor_ =
            std::make_unique<Executors::SingleThreadExecutor>(Executors::ShutdownMode::CancelQueuedTasks);
    }
    // The lambda holds the callable too, so the callable outlives a task that Clear drops.
    auto future = executor_->Submit<std::string>([callable] { return callable->Call(); });
    managedTasks_.push_back({callable, {std::move(future), std::move(handler)}});
}

// Handlers may submit new calls: those wait for the next frame.
void ExecutionManager::DeliverResults() {
    std::erase_if(ending_, [](const auto& executor) { return executor->IsShutdown(); });
    std::vector<Task> finished;
    std::erase_if(managedTasks_, [&](Task& task) {
        if (!task.result.IsDone()) return false;
        finished.push_back(std::move(task));
        return true;
    });
    // Handlers run after the erasing, since one that submits would change managedTasks_ while
    // erase_if walks through it.
    for (Task& task : finished) task.result.CallCallback();
}

void ExecutionManager::Clear() {
    QZDebug::Log("[" + name_ + "] Clear");
    std::vector<Task> settled;
    // Emptied first, so a handler that submits from the loop below adds to a fresh list.
    settled.swap(managedTasks_);
    // Read before any call is cancelled: a call that finishes meanwhile counts as cancelled.
    std::vector<bool> isDone;
    for (const Task& task : settled) isDone.push_back(task.result.IsDone());
    for (const Task& task : settled) task.callable->Cancel();
    if (executor_) {
        executor_->Shutdown();
        ending_.push_back(std::move(executor_));
    }
    for (std::size_t i = 0; i < settled.size(); ++i) {
        isDone[i] ? settled[i].result.CallCallback() : settled[i].result.CancelCallback();
    }
}

}  // namespace lordward
