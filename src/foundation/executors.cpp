/*
 * Runs submitted calls either on the spot or one by one on a worker thread. Submit wraps a call
 * into a work item and gives it to Take; the item stores the outcome for the future. In
 * SingleThreadExecutor, locker_ guards the queue and the shutdown flag, and pulse_ wakes the
 * worker when either changes.
 */
#include "foundation/executors.h"

namespace lordward::Executors {
namespace {

[[noreturn]] void RefuseAfterShutdown() {
    throw std::logic_error("May not submit tasks after shutting down executor.");
}

std::string TextOf(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "unknown error";
    }
}

}  // namespace

ExecutionException::ExecutionException(std::exception_ptr cause)
    : std::runtime_error(TextOf(cause)), delayedException(std::move(cause)) {}

void ImmediateExecutor::Take(WorkItem item) {
    if (shutdown_) RefuseAfterShutdown();
    item(nullptr);
}

SingleThreadExecutor::SingleThreadExecutor(ShutdownMode mode)
    : shutdownMode_(mode), workerThread_([this] { RunWorker(); }) {}

// The worker ends only after a shutdown; without it, the join in the destructor of workerThread_
// would never return.
SingleThreadExecutor::~SingleThreadExecutor() { Shutdown(); }

void SingleThreadExecutor::Shutdown() {
    std::lock_guard guard(locker_);
    shutdown_ = true;
    pulse_.notify_all();
}

int SingleThreadExecutor::GetQueueSize() const {
    std::lock_guard guard(locker_);
    return static_cast<int>(taskQueue_.size());
}

void SingleThreadExecutor::Take(WorkItem item) {
    std::lock_guard guard(locker_);
    if (shutdown_) RefuseAfterShutdown();
    taskQueue_.push_back(std::move(item));
    pulse_.notify_all();
}

void SingleThreadExecutor::RunWorker() {
    std::unique_lock lock(locker_);
    while (true) {
        pulse_.wait(lock, [this] { return shutdown_ || !taskQueue_.empty(); });
        // FinishAll leaves only once the queue is empty, CancelQueuedTasks as soon as the running
        // call is over.
        if (taskQueue_.empty() || (shutdown_ && shutdownMode_ == ShutdownMode::CancelQueuedTasks)) break;
        WorkItem item = std::move(taskQueue_.front());
        taskQueue_.pop_front();
        // The call runs unlocked, so that others, and the call itself, can submit meanwhile. Its
        // captures are released before the lock is taken again.
        lock.unlock();
        item(nullptr);
        item = nullptr;
        lock.lock();
    }
    // Items are left here only when queued calls are cancelled; each is told the reason, so that
    // its future still completes.
    for (WorkItem& item : taskQueue_) {
        item(std::make_exception_ptr(std::runtime_error("Task was cancelled due to: Shutdown")));
    }
    shutdownCompleted_ = true;
}

}  // namespace lordward::Executors
