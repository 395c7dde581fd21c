/*
 * Holds delayed calls in one list, each with a weak handle to its owner and a due time on the game
 * clock. Cancelling only marks a call as over; RunDue skips marked calls and erases them after its
 * walk, so callbacks may add and cancel calls freely.
 */
#include "engine/core/pending_calls.h"

#include <vector>

#include "engine/core/guard.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

struct Call {
    ObjectHandle owner;
    Callback<void()> callback;
    double due;
    float period;
    bool isOver = false;

    bool Matches(const Object* object, const Callback<void()>* wanted) const {
        return !isOver && owner == object->Handle() && (!wanted || callback == *wanted);
    }
};

std::vector<Call>& All() {
    static std::vector<Call> calls;
    return calls;
}

}  // namespace

void PendingCalls::Add(const Object* owner, Callback<void()> callback, float seconds, float period) {
    All().push_back({owner->Handle(), std::move(callback), Time::Game() + seconds, period});
}

bool PendingCalls::Has(const Object* owner, const Callback<void()>& callback) {
    for (const Call& call : All()) {
        if (call.Matches(owner, &callback)) return true;
    }
    return false;
}

void PendingCalls::Cancel(const Object* owner, const Callback<void()>* callback) {
    for (Call& call : All()) {
        if (call.Matches(owner, callback)) call.isOver = true;
    }
}

void PendingCalls::RunDue() {
    // A call may add others, which moves the list: no reference is held while it runs.
    for (std::size_t i = 0, count = All().size(); i < count && i < All().size(); ++i) {
        if (All()[i].isOver || !All()[i].owner.Get()) {
            All()[i].isOver = true;
            continue;
        }
        if (All()[i].due > Time::Game()) continue;
        if (All()[i].period > 0) {
            // Counted from the due time, not from now, which keeps the rhythm. With a period of 1,
            // a call due at 5 that runs at 7.3 is next due at 6, so it catches up by one call per
            // walk.
            All()[i].due += All()[i].period;
        } else {
            // Marked before the callback runs, so Has no longer finds this call and the callback
            // can put itself off again.
            All()[i].isOver = true;
        }
        // The callback is copied because the list may move or be cleared while it runs.
        Guard("delayed call", [callback = All()[i].callback] { callback(); });
    }
    std::erase_if(All(), [](const Call& call) { return call.isOver; });
}

void PendingCalls::Clear() { All().clear(); }

}  // namespace lordward
