// Work put off: timers, the main thread's queue, background calls and the ring buffer.
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/time.h"
#include "foundation/clock_timer.h"
#include "foundation/executors.h"
#include "foundation/loom.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/ring_buffer.h"
#include "foundation/timer_module.h"

namespace lordward {
namespace {

// Each test steps the loop by hand and compares a journal with a letter for each callback and a
// bar after each frame, which shows the frame as well as the order within it.
struct TimerTest : ::testing::Test {
    // The timer modules and the main thread's queue are shared by all tests, so leftovers would
    // reach the next one.
    ~TimerTest() override {
        Loom::Clear();
        Loop::Reset();
    }
    // The letters that the timers write in each of the next frames of a quarter second.
    std::string Frames(int count) {
        journal.clear();
        while (count-- > 0) {
            // A quarter is exact in binary, so the summed times meet limits such as 0.5 exactly.
            Loop::Step(0.25f);
            journal += '|';
        }
        return journal;
    }
    // Timers are found by comparing their functions, so a test that adds a timer again keeps one
    // callback in a variable.
    auto Write(char c) {
        return [this, c] { journal += c; };
    }
    std::string journal;
    SceneObject* target = SceneObject::Create("target");
};

TEST_F(TimerTest, SecondsTimersRepeatOrFireOnce) {
    ClockTimer::AddFixed(target, Write('r'), 0, 0.5f);
    ClockTimer::AddFixed(target, Write('o'), 0.5f);
    // In the second frame both are due, and o, the newer one, goes first.
    EXPECT_EQ(Frames(5), "r|or||r||");
    Time::SetScale(0);
    // At scale 0 no time is added and r keeps its 0.25 s. At scale 2 a frame adds 0.5 s, a whole
    // period.
    EXPECT_EQ(Frames(3), "|||");
    Time::SetScale(2);
    EXPECT_EQ(Frames(2), "r|r|");
    target->Destroy();
    // The timer still fires in the first frame after Destroy, then no more.
    EXPECT_EQ(Frames(2), "r||");
}

TEST_F(TimerTest, AddingATimerAgainRestartsIt) {
    TimerModule::FixedCall call = Write('a');
    ClockTimer::AddFixed(target, call, 0.5f);
    Frames(1);
    ClockTimer::AddFixed(target, call, 0.5f);
    // The 0.25 s gathered before the second call is dropped; otherwise a would come in the first
    // frame.
    EXPECT_EQ(Frames(3), "|a||");
    ClockTimer::AddFixed(target, call, 0, 0.25f);
    ClockTimer::Remove(target, call);
    // The removed timer is only marked at this point, and adding it again clears the mark.
    ClockTimer::AddFixed(target, call, 0, 0.25f);
    EXPECT_EQ(Frames(2), "a|a|");
    // Another period keeps the timer's place in time.
    ClockTimer::AddFixed(target, call, 5, 0.5f);
    // The new start delay of 5 has no effect, because the timer has already fired and only its
    // period is replaced: 0.5 s, or two frames.
    EXPECT_EQ(Frames(4), "|a||a|");
    ClockTimer::Remove(target, nullptr);
    EXPECT_EQ(Frames(1), "|");
}

TEST_F(TimerTest, ATimerThatHasJustFiredWaitsForItsNewDelay) {
    TimerModule::FixedCall call = Write('a');
    ClockTimer::AddFixed(target, call, 0.25f);
    EXPECT_EQ(Frames(1), "a|");
    // The ended timer is still in the list but has lost its target, so this adds a new one, due at
    // 0.75 s in the third frame.
    ClockTimer::AddFixed(target, call, 0.75f);
    EXPECT_EQ(Frames(4), "||a||");
}

TEST_F(TimerTest, TheBattleClockAddsEveryTimerAndFiresTheOldestFirst) {
    auto& clock = FrameTimerModule::GetInstance();
    FrameTimerModule::FixedCall a = Write('a');
    for (const auto& call : {a, a, FrameTimerModule::FixedCall(Write('b'))})
        clock.AddFixed(target, call, 0, 0, true);
    // Equal timers aren't merged here, so a is written twice.
    EXPECT_EQ(Frames(2), "aab||");
    clock.AddFixed(target, a, 0, 0, false);
    clock.AddFixed(
        target, [&] { clock.RemoveAll(); }, 0.5f, 0, true);
    clock.AddFixed(target, a, 0, 0, false);
    // In the second frame the first a fires, then RemoveAll empties the list in the middle of the
    // walk, and the last a is not reached.
    EXPECT_EQ(Frames(3), "aa|a||");
}

TEST_F(TimerTest, FrameTimersCountFrames) {
    Time::SetScale(0);
    FrameTimer::Add(target, Write('3'), 3, 1);
    FrameTimer::Add(target, Write('1'), 1, -1);
    // Frame timers go on at scale 0. The first fires once, in its third frame; the count of -1
    // lets the other go on until it is removed.
    EXPECT_EQ(Frames(4), "1|1|31|1|");
    FrameTimer::Remove(target, nullptr);
    EXPECT_EQ(Frames(1), "|");
}

TEST_F(TimerTest, AFailingTimerStopsNoOther) {
    ClockTimer::AddFixed(target, Write('a'), 0, 0.25f);
    ClockTimer::AddFixed(
        target,
        [this] {
            journal += 'x';
            throw std::runtime_error("meant to fail");
        },
        0.25f);
    // The failing timer is the newer one and runs first, so a shows that the walk goes on after
    // the exception.
    EXPECT_EQ(Frames(2), "xa|a|");
}

TEST_F(TimerTest, TheMainThreadRunsWhatIsQueued) {
    Loom::QueueOnMainThread(Write('a'));  // there is no dispatcher yet
    Loom::noop();
    Loom::QueueOnMainThread(Write('d'), 0.5f);
    Loom::QueueOnMainThread(Write('c'), 0.25f);
    Loom::QueueOnMainThread([] { throw std::runtime_error("meant to fail"); });
    // An action queued by a running action waits for the next frame, hence b after the first bar.
    Loom::QueueOnMainThread([this] { Loom::QueueOnMainThread(Write('b')); });
    Loom::QueueOnMainThread(Bind(target, Write('x')), 0.5f);
    target->Destroy();
    // The delays decide the order, not the queueing: c is due after one frame and d after two. The
    // x is bound to a destroyed target and never appears.
    EXPECT_EQ(Frames(3), "ac|bd||");
}

// The routine holds only a reference, so the journal has to outlive it.
Routine WriteLater(std::string& journal) {
    co_await NextFrame();
    journal += 'r';
}

TEST_F(TimerTest, RoutinesRunWithoutAnObjectOfTheirOwn) {
    OrdoCoroutine::DispatchService(WriteLater(journal));
    auto stopped = OrdoCoroutine::DispatchService(WriteLater(journal));
    OrdoCoroutine::StopService(stopped);
    EXPECT_EQ(Frames(2), "r||");
}

TEST(Loom, BackgroundActionsRunInOrder) {
    std::string journal;
    std::atomic<bool> isDone = false;
    Loom::RunAsync([&] { journal += 'a'; });
    Loom::RunAsync([] { throw std::runtime_error("meant to fail"); });
    Loom::RunAsync([&] { journal += 'b'; });
    Loom::RunAsync([&] {
        isDone = true;
        isDone.notify_one();
    });
    // Returns once the last action has set the flag. That write also makes the earlier changes to
    // the journal visible here.
    isDone.wait(false);
    EXPECT_EQ(journal, "ab");
}

TEST(RingBuffer, HandsItemsOverInOrder) {
    // Capacities are rounded up to a power of two, and the smallest is 2.
    EXPECT_EQ(Vorn::Collections::RingBuffer<int>(1000).Capacity(), 1024);
    Vorn::Collections::RingBuffer<int> buffer(0);
    EXPECT_EQ(buffer.Capacity(), 2);
    constexpr int count = 20000;
    std::jthread producer([&] {
        for (int i = 0; i < count; ++i) buffer.Enqueue(i);
    });
    // With two slots for 20000 items, both sides must keep waiting for each other, which puts the
    // handover under strain.
    for (int i = 0; i < count; ++i) ASSERT_EQ(buffer.Dequeue(), i);
    int none = 0;
    EXPECT_FALSE(buffer.TryDequeue(none));
    EXPECT_EQ(buffer.Count(), 0);
}

TEST(Executors, ShutdownFinishesOrCancelsTheQueue) {
    using namespace Executors;
    for (auto mode : {ShutdownMode::FinishAll, ShutdownMode::CancelQueuedTasks}) {
        SingleThreadExecutor executor(mode);
        std::atomic<bool> mayGoOn = false;
        std::atomic<bool> hasStarted = false;
        std::vector<Future<int>> futures{executor.Submit<int>([&] {
            hasStarted = true;
            hasStarted.notify_one();
            // Holds the only thread, so that tasks 1 to 4 are still queued when Shutdown is
            // called.
            mayGoOn.wait(false);
            return 0;
        })};
        for (int i = 1; i < 5; ++i) futures.push_back(executor.Submit<int>([i] { return i; }));
        // Without this wait, task 0 might still be queued at the shutdown and be cancelled too,
        // making five.
        hasStarted.wait(false);
        executor.Shutdown();
        EXPECT_THROW(executor.Submit<int>([] { return 0; }), std::logic_error);
        mayGoOn = true;
        mayGoOn.notify_one();

        int cancelled = 0;
        for (int i = 0; i < 5; ++i) {
            try {
                EXPECT_EQ(futures[static_cast<std::size_t>(i)].GetResult(), i);
            } catch (const ExecutionException& error) {
                EXPECT_STREQ(error.what(), "Task was cancelled due to: Shutdown");
                ++cancelled;
            }
        }
        EXPECT_EQ(cancelled, mode == ShutdownMode::FinishAll ? 0 : 4);
        // Cancelled tasks still count as queued.
        EXPECT_EQ(executor.GetQueueSize(), cancelled);
        while (!executor.IsShutdown()) std::this_thread::yield();
    }
}

struct JournalHandler {
    void SuccessCallback(int result) {
        journal += std::to_string(result);
        // The journal is written before the throw, so the 2 appears although the callback fails.
        if (result == 2) throw std::runtime_error("meant to fail");
    }
    void FailCallback() { journal += "fail "; }
    void FinalCallback() { journal += "final "; }
    std::string journal;
};

TEST(Executors, ManagedTasksTellTheirHandler) {
    using namespace Executors;
    ImmediateExecutor executor;
    auto handler = std::make_shared<JournalHandler>();
    for (int result : {1, 2, 3}) {
        auto future = executor.Submit<int>([result] {
            if (result == 3) throw std::runtime_error("meant to fail");
            return result;
        });
        ManagedTask<int, JournalHandler> task(future, handler);
        EXPECT_TRUE(task.IsDone());
        task.CallCallback();
    }
    // No "final" follows the 1, so a success that returns normally doesn't lead to FinalCallback.
    // The exception thrown for 2 doesn't leave CallCallback, and the task for 3 still reports its
    // failure.
    EXPECT_EQ(handler->journal, "12final fail ");
}

}  // namespace
}  // namespace lordward
