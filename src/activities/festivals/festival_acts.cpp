/*
 * Stores what the server tells of each festival and answers whether one is open. LoadFestival
 * sends the request, while the state itself comes in through the ON_FESTIVAL_LOAD handler, OnLoad,
 * which merges it by event id and then tells the listeners. Readers get it through GetFestivalAct.
 * Init has to run first, as it registers that handler.
 */
#include "activities/festivals/festival_acts.h"

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/game_manager.h"
#include "net/net_call.h"
#include "net/net_cmd_manager.h"
#include "net/net_protocol.h"

namespace lordward {

namespace {

template <class Value>
void Take(const JsonValue& json, const char* key, Value& value) {
    // Reads 64 bits for the times and then casts to the field's own type, so the int fields are
    // narrowed.
    if (json.HasKey(key)) value = static_cast<Value>(json.Get(key).GetLong());
}

FestivalTargets ReadTarget(const JsonValue& json) {
    FestivalTargets target{json.Get("gear").GetInt(), ReadRewards(json.Get("rewardInfo")), {}};
    JsonUtility::CopyJsonToIntList(json.Get("drew"), target.receiveInfo);
    return target;
}

}  // namespace

void FestivalActReceiveState::Init(const JsonValue& json) {
    Take(json, "eventId", EventId);
    Take(json, "beginTime", BeginTime);
    Take(json, "endTime", EndTime);
    Take(json, "currentValue", CurrentValue);
    Take(json, "money", Money);
    Take(json, "finishCount", finishCount);
    if (json.HasKey("targets")) {
        Refill(targets, json.Get("targets"),
               [](auto& all, const JsonValue& target) { all.push_back(ReadTarget(target)); });
    }
    if (json.HasKey("turntableInfo")) {
        Refill(turntableInfo, json.Get("turntableInfo"), [](auto& prizes, const JsonValue& prize) {
            prizes.push_back({prize.Get("gear").GetInt(), prize.Get("odds").GetFloat()});
        });
    }
    if (json.HasKey("costList")) JsonUtility::CopyJsonToIntList(json.Get("costList"), costList);
}

void FestivalActs::Init() {
    Clear();
    NetCmdManager::Register(NetCall::ON_FESTIVAL_LOAD, Bind<&FestivalActs::OnLoad>(this));
}

void FestivalActs::LoadFestival(SystemDelegate::NetDelegate success) const {
    Ask(NetProtocol::LOAD_FESTIVAL_ACT_LIST, {}, std::move(success));
}

void FestivalActs::OnLoad(const JsonValue& push) {
    // The index operator creates a state for a new id and finds the old one for a known id, which
    // Init then updates. Festivals that the push doesn't name stay in the map.
    ForEachEntry(push.Get("data"),
                 [&](const JsonValue& json) { festivals_[json.Get("eventId").GetInt()].Init(json); });
    // Fired after the whole list is stored, so that a listener reading any festival finds the new
    // state.
    QZMsgDispatcher::FireMsg(UPDATE);
    QZMsgDispatcher::FireMsg(SceneEvent::MAIN_BUTTON_CHANGE, {"diamondTurntableBtn"});
    QZMsgDispatcher::FireMsg(SceneEvent::MAIN_BUTTON_CHANGE, {"happyLotteryBtn"});
    QZMsgDispatcher::FireMsg(SceneEvent::MAIN_BUTTON_CHANGE, {"luckyRollBtn"});
}

const FestivalActReceiveState& FestivalActs::GetFestivalAct(int eventId) const {
    // Static because it is returned by reference. Its times are both 0, so CheckFestivalActOpen is
    // false for it at any time after 0.
    static const FestivalActReceiveState none;
    const FestivalActReceiveState* festival = Find(festivals_, eventId);
    return festival ? *festival : none;
}

bool FestivalActs::CheckFestivalActOpen(int eventId) const {
    const FestivalActReceiveState& festival = GetFestivalAct(eventId);
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // Both ends count: with 100 to 200, the festival is open at 100 and at 200 and closed at 201.
    return festival.BeginTime <= now && now <= festival.EndTime;
}

}  // namespace lordward
