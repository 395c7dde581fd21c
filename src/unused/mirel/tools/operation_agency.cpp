/*
 * Queues operations from any thread under one lock and runs them in the component's frame, late
 * frame or fixed step. Drain empties a queue in the order of adding, one operation at a time.
 */
#include "unused/mirel/tools/operation_agency.h"

#include "engine/core/scene_object.h"

namespace lordward::Mirel::Tools {
namespace {

Ref<OperationAgency> instance;

}  // namespace

OperationAgency* OperationAgency::Instance() { return instance.Get(); }

void OperationAgency::OnCreate() { instance = this; }

void OperationAgency::OnStart() {
    if (dontDestroyOnLoad) Owner()->SurviveSceneLoads();
}

void OperationAgency::AddUpdateAgency(Operation operation, Operation onComplete) {
    Add(update_, std::move(operation), std::move(onComplete));
}

void OperationAgency::AddFixedUpdateAgency(Operation operation, Operation onComplete) {
    Add(fixedUpdate_, std::move(operation), std::move(onComplete));
}

void OperationAgency::AddLateUpdateAgency(Operation operation, Operation onComplete) {
    Add(lateUpdate_, std::move(operation), std::move(onComplete));
}

void OperationAgency::Add(Queue& queue, Operation operation, Operation onComplete) {
    std::lock_guard guard(lock_);
    // Joined into one entry, so onComplete follows its operation directly, before whatever that
    // operation queued.
    queue.push_back([operation = std::move(operation), onComplete = std::move(onComplete)] {
        operation();
        onComplete();
    });
}

// Drops what still waits; an operation that Drain has already taken out runs to its end.
void OperationAgency::Clear() {
    std::lock_guard guard(lock_);
    for (Queue* queue : {&update_, &fixedUpdate_, &lateUpdate_}) queue->clear();
}

void OperationAgency::Drain(Queue& queue) {
    while (true) {
        Operation operation;
        {
            std::lock_guard guard(lock_);
            if (queue.empty()) return;
            operation = std::move(queue.front());
            queue.pop_front();
        }
        // Runs with the lock free: std::mutex can't be locked twice by one thread, and the
        // operation may call Add or Clear.
        operation();
    }
}

}  // namespace lordward::Mirel::Tools
