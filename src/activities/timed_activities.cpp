/*
 * Keeps the state of the activities that the server runs and answers whether something in them can
 * be taken or is new. The Load methods only ask; the data comes through the handlers that Init
 * registers, which fill separate tables for festivals, lasting activities and campaigns, each by
 * event number. When a reward is taken, SetReceived changes these tables at once, without waiting
 * for another push. The red dots are worked out from the tables and from GetGoals whenever they
 * are asked for, so there is no stored flag to keep up to date.
 */
#include "activities/timed_activities.h"

#include <algorithm>

#include "activities/event_ids.h"
#include "activities/hooks.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "game_config_limit_time_exchange.pb.h"
#include "game_config_permanent_activity.pb.h"
#include "game_config_recharge_bonus.pb.h"
#include "game_config_single_recharge.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

namespace {

void AddGear(std::vector<int>& gears, int gear) {
    if (std::ranges::count(gears, gear) == 0) gears.push_back(gear);
}

}  // namespace

void TimedActivities::Init() {
    using T = TimedActivities;
    NetCmdManager::Register(NetCall::ON_OPERATE_LOAD, Bind<&T::RecvInfo>(this));
    NetCmdManager::Register(NetCall::ON_OPERATE_RANK, Bind<&T::RecvInfoRank>(this));
    NetCmdManager::Register(NetCall::ON_FESTIVAL_LOAD, Bind<&T::RecvFestivalInfo>(this));
    NetCmdManager::Register(NetCall::ON_LONG_TIME_LOAD, Bind<&T::RecvLongTimeInfo>(this));
    // These pushes carry a single festival under "data" instead of a list, so they share a handler
    // of their own.
    for (int code : {NetCall::BUY_LUCKY_ROLL_TIMES, NetCall::UPDATE_PRAY_INFO, NetCall::UPDATE_PRAY_INFO_2,
                     NetCall::UPDATE_PRAY_INFO_3}) {
        NetCmdManager::Register(code, Bind<&T::UpdateFestivalInfo>(this));
    }
    LoadTables();
}

void TimedActivities::LoadTables() {
    // The indexes hold pointers to the rows, so the loaded tables must stay in memory as long as
    // the indexes are used.
    for (const auto& row : LoadTable<GameConfigLimitTimeExchange>().root()) exchanges_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigSingleRecharge>().root()) recharges_[row.Gear()] = &row;
    for (const auto& row : LoadTable<GameConfigPermanentActivity>().root()) {
        permanents_[row.Type()].push_back(&row);
    }
    // Both bonus tables have the same kind of row. Each gets its own index, so that a gear found
    // in both doesn't overwrite the other's row.
    const auto load = [](Bonuses& rows, const char* table) {
        for (const auto& row : LoadTable<GameConfigRechargeBonus>(table).root()) rows[row.Gear()] = &row;
    };
    load(bonuses_, "GameConfigRechargeBonus");
    load(bonuses2_, "GameConfigRechargeBonus2");
}

// Drops the config indexes along with the player's state, so LoadTables has to run before the next
// use. As seen_ is emptied too, running exchanges get their red dots back.
void TimedActivities::Clear() {
    permanents_.clear();
    exchanges_.clear();
    recharges_.clear();
    bonuses_.clear();
    bonuses2_.clear();
    festivals_.clear();
    longTimes_.clear();
    operations_.clear();
    seen_.clear();
}

void TimedActivities::Load(NetDelegate success) {
    Ask(NetProtocol::OPERATIONAL_ACTIVITIES_INFO_LOAD, {}, std::move(success));
}

void TimedActivities::LoadLongTime(NetDelegate success) {
    Ask(NetProtocol::LOAD_LONG_ACT, {}, std::move(success));
}

void TimedActivities::LoadFestival(NetDelegate success) {
    Ask(NetProtocol::LOAD_FESTIVAL_ACT_LIST, {}, std::move(success));
}

void TimedActivities::LoadRank(int eventId) {
    Ask(NetProtocol::OPERATIONAL_ACTIVITIES_RANK_LOAD, {{"eventId", eventId}});
}

void TimedActivities::GetActReward(int eventId, int gear, NetDelegate success, NetDelegate fail) {
    // This reply means that the reward was taken before. A reward that can be taken only once is then shown
    // as taken.
    constexpr int takenBefore = 1500;
    // The kinds left out here can be taken repeatedly. Marking them after a refusal would count an
    // exchange that didn't happen or start the wait for the online reward again.
    const bool isOnce = !OperateEvenType::IsExchange(eventId) && eventId != OperateEvenType::SingleRecharge &&
                        eventId != LongTimeActivityEventId::OnlineReward;
    // The state is changed before the callback runs, so a window that redraws itself there already
    // sees the reward as taken.
    const auto onTaken = [=, this](const JsonValue& reply) {
        SetReceived(eventId, gear);
        success(reply);
    };
    const auto onFail = [=, this](const JsonValue& reply) {
        if (reply.Get("sc").GetInt() == takenBefore && isOnce) SetReceived(eventId, gear);
        fail(reply);
    };
    Ask(NetProtocol::GET_ACT_REWARD, {{"eventId", eventId}, {"gear", gear}}, onTaken, onFail);
}

// Looks the record up anew: the lists may have been replaced since the request.
void TimedActivities::SetReceived(int eventId, int gear) {
    // The first table that knows the event decides: lasting activities, then campaigns, then
    // festivals. An unknown event changes nothing.
    if (auto* state = Find(longTimes_, eventId)) {
        // The time for the next online reward begins.
        if (eventId == LongTimeActivityEventId::OnlineReward) state->SetCurrentValue(0);
        return AddGear(state->receiveInfo, gear);
    }
    if (auto* campaign = Find(operations_, eventId)) return AddGear(campaign->receivedInfo, gear);
    auto* festival = Find(festivals_, eventId);
    if (!festival) return;
    const auto target = std::ranges::find(festival->targets, gear, &FestivalTargets::Gear);
    // A gear without a target of its own is listed as taken, once at most.
    if (target == festival->targets.end()) return AddGear(festival->receiveInfo, gear);
    // Targets count instead: an exchange raises FinishCount, anything else ReceivedCount. Taking a
    // target's reward twice therefore moves its count from 0 to 2, where the list above would hold
    // the gear once.
    ++(OperateEvenType::IsExchange(eventId) ? target->FinishCount : target->ReceivedCount);
}

void TimedActivities::RecvInfo(const JsonValue& push) {
    Refill(operations_, push.Get("data"), [](auto& filled, const JsonValue& json) {
        const OperationalActivitiesData campaign(json);
        filled[campaign.eventId] = campaign;
    });
}

void TimedActivities::RecvInfoRank(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    const int eventId = data.Get("eventId").GetInt();
    const std::int64_t rank = data.Get("myRank").GetLong(), score = data.Get("myScore").GetLong();
    if (auto* campaign = Find(operations_, eventId)) {
        campaign->myRank = rank;
        campaign->myConsum = score;
    }
    // Sent after the campaign is updated, so listeners can read the new rank there. It goes out
    // for an unknown campaign too, with the whole data.
    QZMsgDispatcher::FireMsg(SceneEvent::OPERATION_RANK_LOAD, {data});
}

void TimedActivities::RecvFestivalInfo(const JsonValue& push) {
    // Records are updated one by one, so a festival that the push doesn't name keeps its old
    // state.
    ForEachEntry(push.Get("data"),
                 [&](const JsonValue& json) { festivals_[json.Get("eventId").GetInt()].Init(json); });
    // Waits until all records are in, as it goes through the whole table.
    HandleFestival();
}

void TimedActivities::UpdateFestivalInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    festivals_[data.Get("eventId").GetInt()].Init(data);
}

void TimedActivities::RecvLongTimeInfo(const JsonValue& push) {
    ForEachEntry(push.Get("data"),
                 [&](const JsonValue& json) { longTimes_[json.Get("eventId").GetInt()].Init(json); });
}

const FestivalActReceiveState& TimedActivities::GetFestivalAct(int eventId) const {
    // The shared empty record lets callers read the result without a null check, and being static
    // it outlives the call.
    static const FestivalActReceiveState none;
    const auto* state = Find(festivals_, eventId);
    return state ? *state : none;
}

void TimedActivities::SetFinishCount(int eventId, int count) { festivals_[eventId].finishCount = count; }

const ActivityReceiveState& TimedActivities::GetLongTimeReceiveState(int eventId) const {
    static const ActivityReceiveState none;
    const auto* state = Find(longTimes_, eventId);
    return state ? *state : none;
}

const OperationalActivitiesData* TimedActivities::GetOperationActivities(int eventId) const {
    return Find(operations_, eventId);
}

bool TimedActivities::CheckFestivalActOpen(int eventId) const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    const FestivalActReceiveState& state = GetFestivalAct(eventId);
    // Both ends count. With a festival from 100 to 200, this is true at 200, while
    // IsFestivityInTime is already false then.
    return state.BeginTime <= now && now <= state.EndTime;
}

bool TimedActivities::IsFestivityInTime(int eventId) const {
    // Looks at the end alone, so it is also true before the festival begins.
    return GameManager::Instance().GetCurrentTime() < GetFestivalAct(eventId).EndTime;
}

const std::vector<const PermanentActivityEntity*>& TimedActivities::GetPermanentActivity(int eventId) const {
    static const std::vector<const PermanentActivityEntity*> none;
    const auto* rows = Find(permanents_, eventId);
    return rows ? *rows : none;
}

bool TimedActivities::HasReward(int eventId) const {
    return std::ranges::any_of(
        GetGoals(eventId), [](const ActivityGoal& goal) { return goal.state == ActItemState::canReceive; });
}

bool TimedActivities::GetEventRed(int eventId) const {
    // For an exchange the dot means something new, not something to take, so its goals aren't
    // asked.
    if (!OperateEvenType::IsExchange(eventId)) return HasReward(eventId);
    return IsFestivityInTime(eventId) && std::ranges::count(seen_, eventId) == 0;
}

void TimedActivities::SetSeen(int eventId) {
    AddGear(seen_, eventId);
    // Comes after the event is noted, so that listeners who ask GetEventRed again find the
    // exchange's dot gone.
    QZMsgDispatcher::FireMsg(SceneEvent::ACTIVITY_UPDATA);
}

bool TimedActivities::HasCentreReward() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // Exchanges among the festivals are left out here, as HasNewExchange answers for them.
    // Campaigns are only checked against their end.
    return AnyFestivalTab(
               [this](int event) { return !OperateEvenType::IsExchange(event) && HasReward(event); }) ||
           std::ranges::any_of(operations_, [&](const auto& entry) {
               return now < entry.second.endTime && HasReward(entry.first);
           });
}

bool TimedActivities::HasNewExchange() const {
    return AnyFestivalTab([this](int event) {
        // These two exchanges don't count for the centre, though GetEventRed can still give them a
        // dot.
        return OperateEvenType::IsExchange(event) && event != OperateEvenType::LimitTimeExchange2 &&
               event != OperateEvenType::LimitTimeExchange3 && GetEventRed(event);
    });
}

bool TimedActivities::AnyFestivalTab(const std::function<bool(int)>& isDue) const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    return std::ranges::any_of(festivals_, [&](const auto& entry) {
        const auto& [event, festival] = entry;
        // isDue comes last because it may build the whole list of goals; hidden or ended festivals
        // are ruled out before that.
        return festival.show > 0 && now < festival.EndTime && isDue(event);
    });
}

// While a scene is loading, the windows wait.
void TimedActivities::HandleFestival() {
    // Returns before any hadShow is set, so no window is lost: a later call still finds it due.
    if (KXSceneManager::HasInstance() && KXSceneManager::GetInstance().IsLoadingScene()) return;
    for (auto& [event, festival] : festivals_) {
        const bool isSummoning =
            event == OperateEvenType::CallActivity || event == OperateEvenType::NewHeroActivity;
        if (!isSummoning || festival.hadShow || festival.box < 1) continue;
        // Set when the window is queued, not when it opens, so another pass over the same record
        // in between doesn't queue it twice.
        festival.hadShow = true;
        // The function may run after this loop has ended, so it takes a copy of the event's number
        // and no reference into the table.
        GotoFucManager::Instance().EnqueueFunc([event = event] { activityHooks.openSummonEvent(event); });
    }
}

}  // namespace lordward
