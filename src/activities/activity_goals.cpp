// The steps of each kind of activity, with their states. Recharges are counted in diamonds, and shown in
// money.
#include <algorithm>

#include "activities/event_ids.h"
#include "activities/timed_activities.h"
#include "permanent_activity_entity.pb.h"
#include "player/player_info.h"
#include "recharge_bonus_entity.pb.h"
#include "single_recharge_activity_entity.pb.h"
#include "ui/display/number_texts.h"

namespace lordward {

namespace {

using enum ActItemState;
using Goals = std::vector<ActivityGoal>;

// Taken comes before reached: a step whose reward was taken stays so, even if the progress starts
// again from 0.
ActItemState StateOf(bool isReached, bool isTaken) {
    return isTaken ? received : isReached ? canReceive : noReach;
}

}  // namespace

// The amount comes as text and is read back as a number. The diamonds have to fit into an int.
std::int64_t InMoney(std::int64_t diamonds) {
    return std::stoll(GameUtil::GetDiamonToMoney(static_cast<int>(diamonds)));
}

std::int64_t MoneyTowards(std::int64_t needed, std::int64_t done) {
    // If 95 and 100 diamonds both round up to 10, then 95 towards 100 shows as 9 of 10, and 100 as
    // 10 of 10.
    return done < needed ? std::min(InMoney(done), InMoney(needed) - 1) : InMoney(done);
}

Goals TimedActivities::GetGoals(int eventId) const {
    // The kinds with rules of their own are picked out first. The comparison at the end would
    // otherwise put them among the campaigns or the long-time activities.
    if (eventId == LongTimeActivityEventId::OnlineReward) return OnlineGoals();
    if (eventId == OperateEvenType::SingleRecharge) return RechargeGoals();
    if (OperateEvenType::IsBonus(eventId)) return BonusGoals(eventId);
    return eventId >= OperateEvenType::SumPayMoney ? CampaignGoals(eventId) : LongTimeGoals(eventId);
}

Goals TimedActivities::LongTimeGoals(int eventId) const {
    using Event = LongTimeActivityEventId;
    const ActivityReceiveState& state = GetLongTimeReceiveState(eventId);
    const bool isForOwners = eventId == Event::GrowthFun || eventId == Event::AllPlayerGift;
    const bool isByLevel = eventId == Event::LevelGift || eventId == Event::GrowthFun;
    // Activities by level use the player's present level, the others the counter that belongs to
    // the activity.
    const std::int64_t done = isByLevel ? PlayerInfo::Instance().Level : state.CurrentValue();
    Goals goals;
    for (const PermanentActivityEntity* row : GetPermanentActivity(eventId)) {
        // For these two, progress alone isn't enough: at level 20, a GrowthFun step for level 15
        // stays out of reach until it is bought.
        const bool isOpen = !isForOwners || state.Bought;
        goals.push_back({row->Gear(), StateOf(isOpen && done >= row->Target(), state.IsReceive(row->Gear())),
                         done, row->Target(), RewardsOf(row->rewardinfo())});
    }
    return goals;
}

// The rewards come one after the other: the time for the next one begins when the last one is taken.
Goals TimedActivities::OnlineGoals() const {
    constexpr int event = LongTimeActivityEventId::OnlineReward, minute = 60, grace = 10;
    const ActivityReceiveState& state = GetLongTimeReceiveState(event);
    Goals goals;
    bool isNext = true;
    for (const PermanentActivityEntity* row : GetPermanentActivity(event)) {
        // The target is in minutes and the counter in seconds: 5 minutes need 5 * 60 + 10 = 310.
        // Steps after the next one show no progress, as the counter isn't theirs yet.
        const std::int64_t needed = row->Target() * minute + grace, done = isNext ? state.CurrentValue() : 0;
        const bool isTaken = state.IsReceive(row->Gear());
        goals.push_back({row->Gear(), StateOf(isNext && done >= needed, isTaken), done, needed,
                         RewardsOf(row->rewardinfo())});
        // Stays true through the taken steps and ends after the first one that isn't. With only
        // the first of three taken, the second gets the counter and the third 0. The rows must
        // therefore come in the order in which they are paid.
        isNext = isNext && isTaken;
    }
    return goals;
}

Goals TimedActivities::CampaignGoals(int eventId) const {
    const OperationalActivitiesData* campaign = GetOperationActivities(eventId);
    if (!campaign) return {};
    const bool isMoney =
        eventId == OperateEvenType::SumPayMoney || eventId == OperateEvenType::SumPayMoneyDaily;
    Goals goals;
    for (const OperationalActivitiesRawardData& step : campaign->rewardInfo) {
        // Compared in diamonds. Only the numbers to be shown are turned into money below, since
        // rounding could make a step look reached too early.
        const std::int64_t needed = step.targetValue_min, done = campaign->value;
        const ActItemState state = OperateEvenType::IsRanking(eventId)
                                       ? hide
                                       : StateOf(done >= needed, campaign->IsReceive(step.gear));
        goals.push_back({step.gear, state, isMoney ? MoneyTowards(needed, done) : done,
                         isMoney ? InMoney(needed) : needed, step.rewardList, step.targetValue_max});
    }
    return goals;
}

// A reward for each day with a recharge that is large enough, and one, the step 0, for enough such days.
Goals TimedActivities::BonusGoals(int eventId) const {
    const FestivalActReceiveState& state = GetFestivalAct(eventId);
    Goals goals;
    for (const auto& [gear, row] : eventId == OperateEvenType::RechargeBonus ? bonuses_ : bonuses2_) {
        // The row's target means days for step 0, but diamonds for the others, whose number is
        // itself the count of days.
        const int days = gear == 0 ? row->Target() : gear;
        // Today's step, as long as today isn't counted yet. With CurGear 3 and CurrentValue 2,
        // step 3 depends on today's money, steps 1 and 2 are reached, and step 4 isn't. Once the
        // value is 3, step 3 is reached by its days.
        const bool isToday = gear != 0 && gear == state.CurGear && state.CurrentValue < gear;
        const bool isReached = isToday ? state.Money >= row->Target() : state.CurrentValue >= days;
        goals.push_back({gear, StateOf(isReached, state.IsReceive(gear)),
                         isToday ? MoneyTowards(row->Target(), state.Money) : state.CurrentValue,
                         isToday ? InMoney(row->Target()) : days, RewardsOf(row->rewardinfo())});
        goals.back().isToday = isToday;
    }
    return goals;
}

// Each recharge that is large enough pays once, up to a limit.
Goals TimedActivities::RechargeGoals() const {
    Goals goals;
    for (const FestivalTargets& target : GetFestivalAct(OperateEvenType::SingleRecharge).targets) {
        const SingleRechargeActivityEntity* row = recharges_.Get(target.Gear);
        // A target without a row in the table has no reward to show.
        if (!row) continue;
        ActivityGoal goal{target.Gear, noReach, 0, InMoney(row->Target()), RewardsOf(row->rewardinfo())};
        goal.most = row->FinishCount();
        goal.left = std::max(goal.most - std::max(target.ReceivedCount, 0), 0);
        // With a limit of 3, two recharges achieved and one reward received, two are left and one
        // can be taken. After that, 2 < 2 fails and the step waits for another recharge. At three
        // received none is left, and it counts as taken.
        goal.state = StateOf(target.ReceivedCount < target.AchieveCount, goal.left == 0);
        goals.push_back(std::move(goal));
    }
    return goals;
}

}  // namespace lordward
