#include "ui/taps/stake.h"

#include <utility>

#include "engine/core/time.h"
#include "engine/ui/pending_click.h"

namespace lordward {

REGISTER_COMPONENT(Stake);

// What a click or its answer changes is shown soon after.
void Stake::SetStake(std::string stake) {
    constexpr double soon = 0.3;
    const std::string before = std::exchange(stake_, std::move(stake));
    if (before.empty() || before == stake_) return;
    if (Time::Real() - PendingClick::HandledAt() > soon) changedAt_ = Time::Real();
}

}  // namespace lordward
