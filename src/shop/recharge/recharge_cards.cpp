/*
 * Keeps what the JSON says of the two cards; whether the month card still runs is worked out anew
 * at each call from its end time.
 */
#include "shop/recharge/recharge_cards.h"

#include <algorithm>

#include "foundation/json_value.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"

namespace lordward {

void RechargeCards::InitMonthCardInfo(const JsonValue& card) {
    monthCardEnd_ = card.Get("end").GetLong();
    isMonthCardTaken_ = card.Get("todayFinish").GetInt() == 1;
}

void RechargeCards::InitLifeCardInfo(const JsonValue& card) {
    hasLifeCard_ = card.Get("bought").GetBoolean();
    isLifeCardTaken_ = card.Get("received").GetBoolean();
}

// Assigns a fresh object, so every field goes back to the initial value in its declaration.
void RechargeCards::Clear() { *this = {}; }

bool RechargeCards::IsOwnMonthCard() const {
    return GameManager::Instance().GetCurrentTime() < monthCardEnd_;
}

int RechargeCards::GetMonthCardResidue() const {
    // An end of 0 means no card. The division cuts the rest of a day: 36 hours left give 1.
    if (monthCardEnd_ == 0) return 0;
    return static_cast<int>((monthCardEnd_ - GameManager::Instance().GetCurrentTime()) / TimeUtility::day);
}

}  // namespace lordward
