/*
 * Keeps the table of the three prayer festivals and answers what the player has reached in them.
 * Init subscribes to one server value for each festival, and these values alone decide which
 * events are in open_. Scores and taken boxes are read from the festival state in ActivityManager
 * on every call, so nothing here has to be refreshed. GetBoxes joins that state with the
 * configured boxes, and IsRed builds on its result.
 */
#include "activities/prayer/pray_data_mgr.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "activities/task_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "foundation/make_manager.h"
#include "items/knapsack_manager.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "task_score_box_entity.pb.h"

namespace lordward {

template class ISingletonManager<PrayDataMgr>;

namespace {

using Event = OperateEvenType;

GlobalConfig& Config() { return GlobalConfig::Instance(); }

// Each row follows the field order of PrayEvent. The prices are functions rather than values, so
// the config is read when a price is needed and not while this table is being initialised.
const PrayEvent prayers[] = {
    {Event::PrayActivity, NetProtocol::ON_PRAY, NetProtocol::ON_GET_PRAY_REWARD,
     NetProtocol::ON_GET_PRAY_RANK, NetProtocol::ON_ADD_PRAY_TIMES, NetCall::ON_GET_PRAY_RANK, 6, 7, "",
     [](bool isTen) -> CostList& {
         return isTen ? Config().timeLimitDesireCost10 : Config().timeLimitDesireCost1;
     },
     []() -> CostList& { return Config().addPrayTimesCost; }},
    {Event::PrayActivity2, NetProtocol::ON_PRAY_2, NetProtocol::ON_GET_PRAY_REWARD_2,
     NetProtocol::ON_GET_PRAY_RANK_2, NetProtocol::ON_ADD_PRAY_TIMES_2, NetCall::ON_GET_PRAY_RANK_2, 8, 9,
     "2",
     [](bool isTen) -> CostList& {
         return isTen ? Config().timeLimitDesireCost10_2 : Config().timeLimitDesireCost1_2;
     },
     []() -> CostList& { return Config().addPrayTimesCost_2; }},
    {Event::PrayActivity3, NetProtocol::ON_PRAY_3, NetProtocol::ON_GET_PRAY_REWARD_3,
     NetProtocol::ON_GET_PRAY_RANK_3, NetProtocol::ON_ADD_PRAY_TIMES_3, NetCall::ON_GET_PRAY_RANK_3, 10, 11,
     "3",
     [](bool isTen) -> CostList& {
         return isTen ? Config().timeLimitDesireCost10_3 : Config().timeLimitDesireCost1_3;
     },
     []() -> CostList& { return Config().addPrayTimesCost_3; }},
};

}  // namespace

// The result refers to a row of the static table, so callers may keep its address, as the panel
// does.
const PrayEvent& PrayDataMgr::Find(int event) {
    const auto found = std::ranges::find(prayers, event, &PrayEvent::event);
    return found == std::end(prayers) ? prayers[0] : *found;
}

void PrayDataMgr::Init() {
    for (const PrayEvent& prayer : prayers) {
        // Capturing the row by reference is fine here, because the table outlives the callback.
        // The key is "wish" plus the suffix, such as "wish2".
        GameManager::OnSyncValue(
            std::string("wish") + prayer.suffix, [this, &prayer](const JsonValue& value) {
                // Both branches are cast to void because insert and erase return different types.
                // Receiving the same value twice changes nothing, as open_ is a set.
                value.GetInt() > 0 ? (void)open_.insert(prayer.event) : (void)open_.erase(prayer.event);
            });
    }
}

int PrayDataMgr::GetCurrentScore(const PrayEvent& prayer, bool isCommon) const {
    const FestivalActReceiveState& state = ActivityManager::Instance().GetFestivalAct(prayer.event);
    return isCommon ? state.areaScore : state.CurrentValue;
}

// The test of EventId keeps an event that the server doesn't know from counting as over, which
// could mark its boxes as taken.
std::vector<ScoreBox> PrayDataMgr::GetBoxes(const PrayEvent& prayer, bool isCommon) const {
    const FestivalActReceiveState& state = ActivityManager::Instance().GetFestivalAct(prayer.event);
    const std::vector<int>& taken = isCommon ? state.areaProgress : state.gamerProgress;
    const int score = GetCurrentScore(prayer, isCommon);
    // After the end, boxes that the player has reached but not taken come by mail.
    const bool isOver = state.EventId != 0 && !ActivityManager::Instance().IsFestivityInTime(prayer.event);
    std::vector<ScoreBox> boxes;
    for (const TaskScoreBoxEntity* row :
         TaskManager::Instance().GetTaskScoreBoxWithType(isCommon ? prayer.commonBoxes : prayer.ownBoxes)) {
        // With a score of 50 after the end, a box with target 40 counts as taken even if its id
        // isn't in the list, while one with target 60 stays untaken.
        const bool isTaken =
            std::ranges::count(taken, row->Id()) > 0 || (isOver && score >= row->TargetScore());
        boxes.push_back({row->Id(), row->TargetScore(), isTaken, RewardsOf(row->rewardinfo())});
    }
    return boxes;
}

bool PrayDataMgr::IsRed(int event) const {
    // Outside the festival's time there is nothing to do, so neither boxes nor tokens may raise
    // the mark.
    if (!ActivityManager::Instance().IsFestivityInTime(event)) return false;
    const PrayEvent& prayer = Find(event);
    const auto hasBox = [&](bool isCommon) {
        const int score = GetCurrentScore(prayer, isCommon);
        return std::ranges::any_of(GetBoxes(prayer, isCommon), [score](const ScoreBox& box) {
            return !box.isTaken && score >= box.target;
        });
    };
    // The price of a single prayer is the measure. An empty price means that the prayer can't be
    // bought, not that it is free.
    const CostList& cost = prayer.cost(false);
    return hasBox(false) || hasBox(true) ||
           (!cost.empty() && KnapsackManager::Instance().IsCostEnough(cost, false));
}

}  // namespace lordward
