// How far the player is with the activities, as the server tells it.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

// A step of a festival.
struct FestivalTargets {
    int Gear = 0;
    int FinishCount = 0;    // exchanges made
    int AchieveCount = 0;   // recharges that were large enough,
    int ReceivedCount = 0;  // and those that were paid out
    std::vector<Reward> rewardItem;
    std::vector<int> receiveInfo;

    void Init(const JsonValue& json);
};

// A prize that multiplies what a turn has cost.
struct FestivalPrize {
    int gear = 0;
    float odds = 0;
};

// An event that begins and ends.
struct FestivalActReceiveState {
    int EventId = 0;  // 0: the server knows no such event
    std::int64_t BeginTime = 0, EndTime = 0;
    int CurrentValue = 0;  // what the event counts: days, rolls, prayers
    int Money = 0;         // diamonds recharged, today or in all
    int CurGear = 0;       // the step of today
    std::vector<int> receiveInfo;
    int show = 0;  // above 0: it has a tab in the activity centre
    int box = 0;   // above 0: its window greets the player
    bool hadShow = false;
    std::vector<FestivalTargets> targets;
    std::vector<FestivalPrize> turntableInfo;
    int finishCount = 0;
    std::vector<int> keptTurns;  // of the wheel, from earlier weeks: the steps that brought them
    std::string title;
    std::vector<int> costList;
    int areaScore = 0;                             // of all players together
    std::vector<int> gamerProgress, areaProgress;  // boxes that were opened

    void Init(const JsonValue& json);
    bool IsReceive(int gear) const;
};

// An activity that lasts.
struct ActivityReceiveState {
    int EventId = 0;
    std::vector<int> receiveInfo;
    int BoughtCount = 0;
    bool Bought = false;

    void Init(const JsonValue& json);
    bool IsReceive(int gear) const;
    // What it counts. The online reward counts the seconds since the last one was taken.
    std::int64_t CurrentValue() const;
    void SetCurrentValue(std::int64_t value);

  private:
    std::int64_t value_ = 0;  // of the online reward: since when
};

// A step of a campaign: a number to reach, or a band of places.
struct OperationalActivitiesRawardData {
    int gear = 0;
    std::int64_t targetValue_min = 0, targetValue_max = 0;  // the second only of a band
    std::vector<Reward> rewardList;

    explicit OperationalActivitiesRawardData(const JsonValue& json);
};

struct OperationalActivitiesData {
    int eventId = 0;
    std::int64_t beginTime = 0;
    std::int64_t endEventTime = 0;  // from then on nothing counts any more,
    std::int64_t endTime = 0;       // and from then on it isn't shown
    std::string eventName;
    std::int64_t value = 0;  // what was reached; of a ranking the place, below 0 for none
    std::int64_t myRank = 0, myConsum = 0;
    std::vector<OperationalActivitiesRawardData> rewardInfo;
    std::vector<int> receivedInfo;

    OperationalActivitiesData() = default;
    explicit OperationalActivitiesData(const JsonValue& json);
    bool IsReceive(int gear) const;
    // Whoever has paid or spent fewer diamonds has no place in the ranking.
    int LeastToRank() const;
};

}  // namespace lordward
