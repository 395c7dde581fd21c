/*
 * Shows the time left until a server moment. Begin stores the end and the callback, and a
 * repeating call runs Tick, which works out the rest anew from the server clock each time, so a
 * late tick adds no error.
 */
#include "ui/controls/countdown.h"

#include "foundation/hooks.h"
#include "foundation/time_utility.h"

namespace lordward {

REGISTER_COMPONENT(Countdown);

void Countdown::Begin(std::int64_t end, Callback<void()> onOver) {
    end_ = end;
    onOver_ = std::move(onOver);
    CancelAllCalls();
    // An end that has already passed shows the final text at once, without calling onOver.
    if (end <= hooks.serverTime()) return ShowOver();
    Owner()->SetActive(true);
    CallLater(Bind<&Countdown::Tick>(this), 1, 1);
    Tick();
}

std::string Countdown::TextFor(std::int64_t left) const {
    if (left < TimeUtility::day) return TimeUtility::ConvertTimeFromTimeSpan(left);
    // The short form drops the part below a full hour: 2 d 03:02:05 becomes 2 d 3 h.
    return isExact ? TimeUtility::GetDaysAndClock(left)
                   : TimeUtility::GetTimeText(left - left % TimeUtility::hour);
}

void Countdown::Tick() {
    const std::int64_t left = end_ - hooks.serverTime();
    if (left > 0) return Owner()->Get<Label>()->SetText(TextFor(left));
    CancelAllCalls();
    ShowOver();
    onOver_();
}

void Countdown::ShowOver() {
    const bool wasThere = end_ > 0;  // false: the server hasn't told the end yet
    Owner()->SetActive(wasThere && !over.empty());
    if (!over.empty()) Owner()->Get<Label>()->SetTextKey(over);
}

}  // namespace lordward
