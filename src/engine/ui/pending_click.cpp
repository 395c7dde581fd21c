/*
 * Keeps an object from being clicked again while an earlier click on it is still being dealt with.
 * Handle registers a click and runs its handlers through GoOn, which makes it the current one for
 * that time. The click stays awaited for as long as anyone holds its shared pointer, and if its
 * panel has closed by the end of a call, the objects that opened the panel are awaited too.
 */
#include "engine/ui/pending_click.h"

#include <algorithm>

#include "engine/core/time.h"
#include "engine/ui/panel.h"

namespace lordward {
namespace {

std::shared_ptr<PendingClick> current;
double handledAt = -1;

// Weak pointers, so that this list doesn't itself keep a click awaited.
std::vector<std::weak_ptr<PendingClick>>& All() {
    static std::vector<std::weak_ptr<PendingClick>> all;
    return all;
}

// Whether the panels that hold an object, if it still exists, take touch.
bool IsOpen(const SceneObject* object) {
    for (const SceneObject* at = object; at; at = at->Parent()) {
        const Panel* panel = at->Get<Panel>();
        if (panel && !panel->HasTouch()) return false;
    }
    // An object that is gone skips the loop and counts as not open.
    return object;
}

}  // namespace

// The openers are collected now, because the panels may be gone when they are needed. The clicked
// object stays first in waiting_, where CurrentObject and PassToOpeners look for it.
PendingClick::PendingClick(SceneObject* object) : waiting_{object} {
    for (const SceneObject* at = object; at; at = at->Parent()) {
        const Panel* panel = at->Get<Panel>();
        if (panel && panel->OpenedBy()) openers_.emplace_back(panel->OpenedBy());
    }
}

std::shared_ptr<PendingClick> PendingClick::Current() { return current; }
double PendingClick::HandledAt() { return handledAt; }
void PendingClick::Reset() { handledAt = -1; }
SceneObject* PendingClick::CurrentObject() { return current ? current->waiting_[0].Get() : nullptr; }

bool PendingClick::IsAwaited(const SceneObject* object) {
    // Without this, lock() below could give null for a click that has ended.
    std::erase_if(All(), [](const auto& click) { return click.expired(); });
    return std::ranges::any_of(All(), [&](const auto& awaited) {
        const auto click = awaited.lock();
        return std::find(click->waiting_.begin(), click->waiting_.end(), object) != click->waiting_.end();
    });
}

void PendingClick::Handle(SceneObject* object, const std::function<void()>& handlers) {
    if (IsAwaited(object)) return;
    const auto click = std::make_shared<PendingClick>(object);
    // Listed before the handlers run, so that a click on the same object from within them is
    // dropped.
    All().push_back(click);
    GoOn(click, handlers);
}

void PendingClick::GoOn(std::shared_ptr<PendingClick> click, const std::function<void()>& call) {
    // Restores the outer click even when the call throws, so calls can nest. A null click is
    // allowed: it sets no time and passes nothing on.
    struct Handling {
        explicit Handling(std::shared_ptr<PendingClick> click)
            : outer(std::exchange(current, std::move(click))) {}
        ~Handling() {
            if (current) current->PassToOpeners();
            current = std::move(outer);
        }
        std::shared_ptr<PendingClick> outer;
    } handling(std::move(click));
    if (current) handledAt = Time::Real();
    call();
}

void PendingClick::PassToOpeners() {
    if (IsOpen(waiting_[0].Get())) return;
    waiting_.insert(waiting_.end(), openers_.begin(), openers_.end());
    // Cleared so that a later GoOn with the same click doesn't add them twice.
    openers_.clear();
}

}  // namespace lordward
