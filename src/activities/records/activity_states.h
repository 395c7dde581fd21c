// The player's progress in the activities, as the server sends it.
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
    int AchieveCount = 0;   // recharges that were large enough
    int ReceivedCount = 0;  // and how many of them were rewarded
    std::vector<Reward> rewardItem;
    std::vector<int> receiveInfo;

    void Init(const JsonValue& json);
};

// A prize that gives back the price of a turn several times.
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
    int CurGear = 0;       // today's step
    std::vector<int> receiveInfo;
    int show = 0;  // above 0: the event has a tab in the activity centre
    int box = 0;   // above 0: the event's window greets the player
    bool hadShow = false;
    std::vector<FestivalTargets> targets;
    std::vector<FestivalPrize> turntableInfo;
    int finishCount = 0;
    std::vector<int> keptTurns;  // the wheel's turns from earlier weeks, each as the step that brought it
    std::string title;
    std::vector<int> costList;
    int areaScore = 0;                             // score of all players together
    std::vector<int> gamerProgress, areaProgress;  // opened boxes

    void Init(const JsonValue& json);
    bool IsReceive(int gear) const;
};

// A lasting activity.
struct ActivityReceiveState {
    int EventId = 0;
    std::vector<int> receiveInfo;
    int BoughtCount = 0;
    bool Bought = false;

    void Init(const JsonValue& json);
    bool IsReceive(int gear) const;
    // What the activity counts. For the online reward these are the seconds since the last one was taken.
    std::int64_t CurrentValue() const;
    void SetCurrentValue(std::int64_t value);

  private:
    std::int64_t value_ = 0;  // for the online reward, the time from which its seconds count
};

// A step of a campaign: a number to reach, or a band of places.
struct OperationalActivitiesRawardData {
    int gear = 0;
    std::int64_t targetValue_min = 0, targetValue_max = 0;  // a number has only the first, a band both
    std::vector<Reward> rewardList;

    explicit OperationalActivitiesRawardData(const JsonValue& json);
};

struct OperationalActivitiesData {
    int eventId = 0;
    std::int64_t beginTime = 0;
    std::int64_t endEventTime = 0;  // end of the time that counts
    std::int64_t endTime = 0;       // end of the time in which the campaign is shown
    std::string eventName;
    std::int64_t value = 0;  // the player's progress; in a ranking his place, below 0 for none
    std::int64_t myRank = 0, myConsum = 0;
    std::vector<OperationalActivitiesRawardData> rewardInfo;
    std::vector<int> receivedInfo;

    OperationalActivitiesData() = default;
    explicit OperationalActivitiesData(const JsonValue& json);
    bool IsReceive(int gear) const;
    // How many diamonds a player has to pay or spend for a place in the ranking.
    int LeastToRank() const;
};

}  // namespace lordward
