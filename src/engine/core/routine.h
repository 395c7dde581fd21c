// Routines that run across frames, written as coroutines:
//
//     Routine MainMenuPanel::SlideIn() {
//         co_await NextFrame();
//         co_await Seconds(0.3f);
//         co_await FadeTitle();  // another routine
//     }
//     ...
//     StartRoutine(SlideIn());
//
// A routine runs at once up to its first wait. It ends with the component that started it, and when the
// component's object is switched off. Arguments are copied into it: give it no references to locals.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace lordward {

class RunningRoutine;

struct Wait {
    enum class For { Frame, GameTime, RealTime, Condition };
    For kind = For::Frame;
    double until = 0;
    std::function<bool()> isReady;

    bool await_ready() const noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        Suspend(*waiting.promise().running, waiting, std::move(*this));
    }
    void await_resume() const noexcept {}

  private:
    static void Suspend(RunningRoutine& running, std::coroutine_handle<> waiting, Wait&& wait);
};

Wait NextFrame();
Wait Seconds(float gameTime);
Wait RealSeconds(float realTime);
// Waits until isReady() is true; it is called once per frame. GCC 12 frees twice what a closure written
// inside a co_await owns; such a closure needs a name of its own, or a loop: while (!load->IsDone()) co_await
// NextFrame();
template <class IsReady>
Wait Until(IsReady&& isReady) {
    static_assert(std::is_lvalue_reference_v<IsReady> || std::is_trivially_destructible_v<IsReady>,
                  "this closure owns something: name it first");
    return {.kind = Wait::For::Condition, .isReady = std::forward<IsReady>(isReady)};
}

class [[nodiscard]] Routine {
  public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;

    struct FinalWait {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Frame ended) const noexcept;
        void await_resume() const noexcept {}
    };

    struct promise_type {
        RunningRoutine* running = nullptr;
        std::coroutine_handle<> awaiting;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        FinalWait final_suspend() noexcept { return {}; }
        void unhandled_exception() noexcept { error = std::current_exception(); }
        void return_void() noexcept {}
    };

    Routine() = default;
    Routine(Routine&& other) noexcept : frame_(std::exchange(other.frame_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(frame_, other.frame_);
        return *this;
    }
    ~Routine() {
        if (frame_) frame_.destroy();
    }

    Frame GetFrame() const { return frame_; }

    // Waiting for another routine runs it in the same step and hands its error on.
    bool await_ready() const noexcept { return !frame_; }
    std::coroutine_handle<> await_suspend(Frame awaiting) {
        frame_.promise().running = awaiting.promise().running;
        frame_.promise().awaiting = awaiting;
        return frame_;
    }
    void await_resume() const {
        if (frame_ && frame_.promise().error) std::rethrow_exception(frame_.promise().error);
    }

  private:
    explicit Routine(Frame frame) : frame_(frame) {}
    Frame frame_;
};

inline std::coroutine_handle<> Routine::FinalWait::await_suspend(Frame ended) const noexcept {
    auto awaiting = ended.promise().awaiting;
    return awaiting ? awaiting : std::noop_coroutine();
}

// Names a started routine; stopping it, or asking about it, does no harm when it has ended.
class RoutineHandle {
  public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> running) : running_(std::move(running)) {}
    bool IsRunning() const;
    void Stop();

  private:
    std::weak_ptr<RunningRoutine> running_;
};

}  // namespace lordward
