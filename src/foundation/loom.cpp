#include "foundation/loom.h"

#include <algorithm>
#include <mutex>
#include <semaphore>
#include <thread>
#include <vector>

#include "engine/core/arrivals.h"
#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "foundation/qz_debug.h"
#include "foundation/ring_buffer.h"

namespace lordward {
namespace {

struct DelayedQueueItem {
    double time;
    Callback<void()> action;
};

// Work may be queued while there is no dispatcher, so the queues don't belong to one.
struct Queues {
    std::mutex lock;
    std::vector<Callback<void()>> actions;
    std::vector<DelayedQueueItem> delayed;
};

// They are never freed: when the display is lost, the program ends by exit(), and other threads still queue
// actions.
Queues& Queued() {
    static Queues& queues = *new Queues;
    return queues;
}

// Runs the queued actions, once per frame.
class Dispatcher : public Component {
  public:
    void OnFrame() override;
};

Ref<Dispatcher> current;

class BackgroundWorker {
  public:
    ~BackgroundWorker() {
        isEnding_ = true;
        awaited_.release();
    }

    void Run(Callback<void()> action) {
        std::lock_guard guard(producers_);
        tasks_.Enqueue(std::move(action));
        awaited_.release();
    }

  private:
    void Work() {
        Callback<void()> task;
        while (awaited_.acquire(), !isEnding_) {
            if (tasks_.TryDequeue(task)) Loom::SafeExecute(task);
            task = nullptr;
        }
    }

    std::mutex producers_;
    Vorn::Collections::RingBuffer<Callback<void()>> tasks_{2048};
    std::counting_semaphore<> awaited_{0};
    std::atomic<bool> isEnding_ = false;
    std::jthread thread_{[this] { Work(); }};
};

void Dispatcher::OnFrame() {
    Queues& queues = Queued();
    std::vector<Callback<void()>> due;
    {
        std::lock_guard guard(queues.lock);
        due.swap(queues.actions);
    }
    for (const auto& action : due) Loom::SafeExecute(action);

    // Delayed actions that are due run in the order in which they were queued, not in that of their times.
    due.clear();
    {
        std::lock_guard guard(queues.lock);
        auto& delayed = queues.delayed;
        auto first = std::stable_partition(delayed.begin(), delayed.end(),
                                           [](const auto& item) { return item.time > Time::Game(); });
        for (auto item = first; item != delayed.end(); ++item) due.push_back(std::move(item->action));
        delayed.erase(first, delayed.end());
    }
    for (const auto& action : due) Loom::SafeExecute(action);
}

}  // namespace

void Loom::noop() {
    if (current) return;
    SceneObject* object = SceneObject::Create("Loom");
    object->SurviveSceneLoads();
    current = object->Add<Dispatcher>();
}

Component* Loom::Current() { return current.Get(); }

void Loom::QueueOnMainThread(Callback<void()> action, float seconds) {
    Queues& queues = Queued();
    std::lock_guard guard(queues.lock);
    if (seconds == 0) {
        queues.actions.push_back(std::move(action));
        Arrivals::Tell();
    } else {
        queues.delayed.push_back({Time::Game() + seconds, std::move(action)});
    }
}

void Loom::Clear() {
    Queues& queues = Queued();
    std::lock_guard guard(queues.lock);
    queues.actions.clear();
    queues.delayed.clear();
}

void Loom::SafeExecute(const Callback<void()>& action) { Guard("[Loom] ERROR", action); }

void Loom::RunAsync(Callback<void()> action) {
    try {
        static BackgroundWorker worker;
        worker.Run(std::move(action));
    } catch (const std::system_error& error) {
        QZDebug::Log(std::string("[Loom] Create Async thread Error:") + error.what());
    }
}

}  // namespace lordward
