// The result of a call that may run on another thread.
#pragma once

#include <atomic>
#include <concepts>
#include <exception>
#include <memory>
#include <stdexcept>
#include <utility>

namespace lordward::Executors {

// Raised by the result of a call that failed or was cancelled, with the text of the error that caused it.
struct ExecutionException : std::runtime_error {
    explicit ExecutionException(std::exception_ptr cause);
    std::exception_ptr delayedException;
};

template <class T>
class Future {
  public:
    Future() = default;
    // A future whose result is known already.
    explicit Future(T result) {
        outcome_->result = std::move(result);
        outcome_->isDone = true;
    }

    bool IsDone() const { return outcome_->isDone; }

    // Waits until the call is done.
    T GetResult() const {
        outcome_->isDone.wait(false);
        if (outcome_->exception) throw ExecutionException(outcome_->exception);
        return outcome_->result;
    }
    explicit operator bool() const requires std::same_as<T, bool> { return GetResult(); }

  private:
    friend class IExecutor;

    struct Outcome {
        T result{};
        std::exception_ptr exception;
        std::atomic<bool> isDone = false;
    };
    std::shared_ptr<Outcome> outcome_ = std::make_shared<Outcome>();
};

}  // namespace lordward::Executors
