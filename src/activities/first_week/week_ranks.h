// The rankings of a server's first days, one after the other: whoever stands high enough when one has ended
// takes the reward of his place.
#pragma once

#include <cstdint>
#include <string>

#include "config/row_index.h"
#include "foundation/system_delegate.h"
#include "player/daily_red.h"

class RankRewardEntity;

namespace lordward {

// A ranking as the player stands in it.
struct SevenRankData {
    enum { LOCK_STATUS = 0, DOING_STATUS = 1, END_STATUS = 2 };

    int RankType = 0;
    int MyRank = -1;  // below 0 or above 99999: not ranked
    int Status = LOCK_STATUS;
    bool Received = false;
    std::int64_t BeginTime = 0, EndTime = 0;
    std::string TopGpId, TopName;  // who is first; empty while nobody is
    int TopIcon = -1, TopIconFrame = 0;

    void Init(const JsonValue& json);
    bool IsRanked() const { return MyRank >= 0 && MyRank <= 99999; }
    bool IsInBand(const RankRewardEntity& band) const;
};

class WeekRanks {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    // What the places of a ranking bring stands under this type.
    static constexpr int rewardTypeAdded = 700;

    // A ranking that the server hasn't told of is still locked.
    SevenRankData GetSevenRankData(int rankType) const;
    bool IsOpenSevenRankAct() const;
    void LoadSevenRank(NetDelegate success = nullptr, NetDelegate fail = nullptr);
    void GetSevenRankReward(int rankType, NetDelegate success, NetDelegate fail);

    // Something to take, or a running ranking that the player hasn't looked at today.
    bool GetSevenRankRed() const;
    bool GetTabRed(int rankType) const;
    bool GetTabCanReceive(int rankType) const;
    void SetClick(int rankType) { seen_.SetClick(rankType); }

  protected:
    void Init();
    void Clear();
    void LoadSeen() { seen_.Load(); }

  private:
    void LoadSevenRankData(const JsonValue& push);
    void LoadSevenRankRec(const JsonValue& push);

    RowIndex<int, SevenRankData> ranks_;
    DailyRed seen_{"sevenDayRankTabDailyRed_"};
};

}  // namespace lordward
