// Calls that run off the main thread and hand back their result through a future.
//
//     SingleThreadExecutor executor(ShutdownMode::CancelQueuedTasks);
//     auto reply = executor.Submit<NetResponse>([=] { return Fetch(url); });
//     ... once per frame: if (reply.IsDone()) Show(reply.GetResult());
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

#include "engine/core/arrivals.h"
#include "engine/core/log.h"
#include "foundation/future.h"
#include "foundation/qz_debug.h"

namespace lordward::Executors {

class IExecutor {
  public:
    virtual ~IExecutor() = default;

    // Raises an error after a shutdown.
    template <class T>
    Future<T> Submit(std::function<T()> callable) {
        Future<T> future;
        auto outcome = future.outcome_;
        Take([outcome, callable = std::move(callable)](std::exception_ptr cancelled) {
            outcome->exception = cancelled;
            try {
                if (!cancelled) outcome->result = callable();
            } catch (...) {
                outcome->exception = std::current_exception();
            }
            outcome->isDone = true;
            outcome->isDone.notify_all();
            Arrivals::Tell();
        });
        return future;
    }

    // Asks for the end, and returns at once.
    virtual void Shutdown() = 0;
    // Whether the shutdown is complete: no call runs any more.
    virtual bool IsShutdown() const = 0;
    virtual int GetQueueSize() const = 0;

  protected:
    // Runs the call or, when it is given a reason, cancels it.
    using WorkItem = std::function<void(std::exception_ptr cancelled)>;
    virtual void Take(WorkItem item) = 0;
};

// Runs each call at once, on the calling thread.
class ImmediateExecutor : public IExecutor {
  public:
    void Shutdown() override { shutdown_ = true; }
    bool IsShutdown() const override { return shutdown_; }
    int GetQueueSize() const override { return 0; }

  private:
    void Take(WorkItem item) override;
    bool shutdown_ = false;
};

// Whether queued calls still run after a shutdown.
enum class ShutdownMode { FinishAll, CancelQueuedTasks };

// Runs the calls one after the other on a thread of its own.
class SingleThreadExecutor : public IExecutor {
  public:
    explicit SingleThreadExecutor(ShutdownMode mode = ShutdownMode::FinishAll);
    // The destructor waits for the running call: keep a busy executor until IsShutdown is true.
    ~SingleThreadExecutor() override;

    void Shutdown() override;
    bool IsShutdown() const override { return shutdownCompleted_; }
    // The number of queued calls, cancelled ones included.
    int GetQueueSize() const override;

  private:
    void Take(WorkItem item) override;
    void RunWorker();

    const ShutdownMode shutdownMode_;
    mutable std::mutex locker_;
    std::condition_variable pulse_;
    std::deque<WorkItem> taskQueue_;
    bool shutdown_ = false;
    std::atomic<bool> shutdownCompleted_ = false;
    std::jthread workerThread_;
};

// Ties the future of a call to the handler of its result. Its callbacks run on the main thread.
template <class Result, class Handler>
class ManagedTask {
  public:
    ManagedTask(Future<Result> future, std::shared_ptr<Handler> handler)
        : future_(std::move(future)), handler_(std::move(handler)) {}

    bool IsDone() const { return future_.IsDone(); }

    void CallCallback() {
        try {
            handler_->SuccessCallback(future_.GetResult());
        } catch (const ExecutionException& error) {
            QZDebug::LogCR(std::string("[ManagedTask] ExecutionException: ") + error.what());
            handler_->FailCallback();
        } catch (const std::exception& error) {
            Log::Exception(std::string("[ManagedTask] Exception: ") + error.what());
            handler_->FinalCallback();
        }
    }

    void CancelCallback() {
        try {
            handler_->FailCallback();
        } catch (const std::exception& error) {
            Log::Exception(std::string("[ManagedTask] Exception: ") + error.what());
            handler_->FinalCallback();
        }
    }

  private:
    Future<Result> future_;
    std::shared_ptr<Handler> handler_;
};

}  // namespace lordward::Executors
