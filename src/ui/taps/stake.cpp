#include "ui/taps/stake.h"

#include <utility>

#include "engine/core/time.h"
#include "engine/ui/pending_click.h"

namespace lordward {

REGISTER_COMPONENT(Stake);

void Stake::SetStake(std::string whom) {
    const std::string before = std::exchange(whom_, std::move(whom));
    if (!before.empty() && before != whom_) changedAt_ = Time::Real();
}

// What a click or its answer changes is shown soon after.
void Stake::SetPrice(std::string price) {
    constexpr double soon = 0.3;
    const std::string before = std::exchange(price_, std::move(price));
    if (before.empty() || before == price_) return;
    if (Time::Real() - PendingClick::HandledAt() > soon) changedAt_ = Time::Real();
}

}  // namespace lordward
