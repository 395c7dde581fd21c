/*
 * Turns the server's JSON into the records of festivals, lasting activities and campaigns.
 * Festival records are updated in place: a key that the message lacks leaves its field as it was,
 * so a message may carry only part of the state. A campaign is instead built by its constructor.
 * Some fields depend on others read before them, so the order of the reads matters in places.
 */
#include "activities/records/activity_states.h"

#include <algorithm>
#include <sstream>

#include "activities/event_ids.h"
#include "activities/records/take.h"
#include "config/global_config.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/game_manager.h"

namespace lordward {

namespace {

bool Holds(const std::vector<int>& gears, int gear) { return std::ranges::count(gears, gear) > 0; }

}  // namespace

void FestivalTargets::Init(const JsonValue& json) {
    Take(json, "gear", Gear);
    Take(json, "finishCount", FinishCount);
    Take(json, "receivedCount", ReceivedCount);
    Take(json, "achieveCount", AchieveCount);
    // The check gives the rewards the same treatment as the fields read by Take: without the key,
    // the earlier list is kept.
    if (json.HasKey("rewardInfo")) rewardItem = ReadRewards(json.Get("rewardInfo"));
    Take(json, "drew", receiveInfo);
}

void FestivalActReceiveState::Init(const JsonValue& json) {
    Take(json, "eventId", EventId);
    Take(json, "beginTime", BeginTime);
    Take(json, "endTime", EndTime);
    Take(json, "currentValue", CurrentValue);
    Take(json, "money", Money);
    // Uses the CurrentValue read above. With a value of 3, the current step is 3 if it is finished
    // and 4 if it isn't. Without the key, CurGear stays unchanged.
    if (json.HasKey("finished")) CurGear = CurrentValue + (json.Get("finished").GetBoolean() ? 0 : 1);
    Take(json, "receiveInfo", receiveInfo);
    if (const JsonValue list = json.Get("targets"); list.IsArray()) {
        // resize keeps the elements that are already there, so fields missing from a target keep
        // the values of the earlier target at the same index. A shorter list drops the rest.
        targets.resize(list.GetLength());
        for (int i = 0; i < list.GetLength(); ++i) targets[i].Init(list.Get(i));
    }
    if (json.HasKey("turntableInfo")) {
        Refill(turntableInfo, json.Get("turntableInfo"), [](auto& prizes, const JsonValue& prize) {
            prizes.push_back({prize.Get("gear").GetInt(), prize.Get("odds").GetFloat()});
        });
    }
    Take(json, "show", show);
    Take(json, "box", box);
    Take(json, "finishCount", finishCount);
    Take(json, "keptTurns", keptTurns);
    Take(json, "title", title);
    Take(json, "costList", costList);
    Take(json, "areaScore", areaScore);
    Take(json, "gamerProgress", gamerProgress);
    Take(json, "areaProgress", areaProgress);
}

bool FestivalActReceiveState::IsReceive(int gear) const { return Holds(receiveInfo, gear); }

void ActivityReceiveState::Init(const JsonValue& json) {
    // EventId must be set before SetCurrentValue, which looks at it to choose how the number is
    // stored.
    EventId = json.Get("eventId").GetInt();
    SetCurrentValue(json.Get("currentValue").GetLong());
    JsonUtility::CopyJsonToIntList(json.Get("receiveInfo"), receiveInfo);
    Take(json, "boughtCount", BoughtCount);
    Take(json, "bought", Bought);
}

bool ActivityReceiveState::IsReceive(int gear) const { return Holds(receiveInfo, gear); }

// For the online reward value_ is a start time, so the result grows without new messages. If 40
// arrives at time 1000, 960 is stored, and a call at 1030 returns 70.
std::int64_t ActivityReceiveState::CurrentValue() const {
    return EventId == LongTimeActivityEventId::OnlineReward
               ? GameManager::Instance().GetCurrentTime() - value_
               : value_;
}

void ActivityReceiveState::SetCurrentValue(std::int64_t value) {
    value_ = EventId == LongTimeActivityEventId::OnlineReward
                 ? GameManager::Instance().GetCurrentTime() - value
                 : value;
}

// Reads "500", or for a ranking "4-10".
OperationalActivitiesRawardData::OperationalActivitiesRawardData(const JsonValue& json)
    : gear(json.Get("gear").GetInt()), rewardList(ReadRewards(json.Get("rewardInfo"))) {
    // For "4-10" the three reads give 4, the dash and 10. For "500" the read of the dash fails at
    // the end of the text, and targetValue_max stays 0.
    char dash = 0;
    std::istringstream(json.Get("targetValue").GetString()) >> targetValue_min >> dash >> targetValue_max;
}

OperationalActivitiesData::OperationalActivitiesData(const JsonValue& json) {
    Take(json, "eventId", eventId);
    Take(json, "beginTime", beginTime);
    Take(json, "endEventTime", endEventTime);
    Take(json, "endTime", endTime);
    const JsonValue names = json.Get("eventName");
    if (names.GetLength() > 0) eventName = PlayerText(names.Get(0).Get("value"));
    Take(json, "value", value);
    // In a ranking the value is the player's place, so this copy has to follow the read of value.
    myRank = value;
    Take(json, "score", myConsum);
    Take(json, "receivedInfo", receivedInfo);
    ForEachEntry(json.Get("targets"), [&](const JsonValue& step) { rewardInfo.emplace_back(step); });
}

bool OperationalActivitiesData::IsReceive(int gear) const { return Holds(receivedInfo, gear); }

int OperationalActivitiesData::LeastToRank() const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Every event other than sumCostMoneyRank gets the second limit, even a default record with id
    // 0.
    return eventId == OperateEvenType::sumCostMoneyRank ? settings.operateEventRankMinScore_2002
                                                        : settings.operateEventRankMinScore_2001;
}

}  // namespace lordward
