// The rankings of a server's first days, one after the other. When a ranking has ended, the players who are
// high enough take the rewards of their places.
#pragma once

#include <cstdint>
#include <string>

#include "config/row_index.h"
#include "foundation/system_delegate.h"
#include "player/daily_red.h"

class RankRewardEntity;

namespace lordward {

// A ranking with the player's own place.
struct SevenRankData {
    enum { LOCK_STATUS = 0, DOING_STATUS = 1, END_STATUS = 2 };

    int RankType = 0;
    int MyRank = -1;  // below 0 or above 99999: not ranked
    int Status = LOCK_STATUS;
    bool Received = false;
    std::int64_t BeginTime = 0, EndTime = 0;
    std::string TopGpId, TopName;  // the first player; empty while there is none
    int TopIcon = -1, TopIconFrame = 0;

    void Init(const JsonValue& json);
    bool IsRanked() const { return MyRank >= 0 && MyRank <= 99999; }
    bool IsInBand(const RankRewardEntity& band) const;
};

class WeekRanks {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    // Added to a ranking's type, this gives the type of its rewards.
    static constexpr int rewardTypeAdded = 700;

    // The data of a ranking; without any from the server, the ranking is locked.
    SevenRankData GetSevenRankData(int rankType) const;
    bool IsOpenSevenRankAct() const;
    void LoadSevenRank(NetDelegate success = nullptr, NetDelegate fail = nullptr);
    void GetSevenRankReward(int rankType, NetDelegate success, NetDelegate fail);

    // Whether there is a reward to take, or a running ranking that the player hasn't looked at today.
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
