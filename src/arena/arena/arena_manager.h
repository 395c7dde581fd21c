// The player's standing in the arena: his ranks, what he has won and claimed, his battles, and his star task.
//
// The server answers each claim with the new state before it calls back. A lost rank fires
// ARENA_RANK_BATTLE_RED.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "arena/arena/star_task.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

class ArenaHistoryRushRankEntity;
class PermanentActivityEntity;
class RankRewardEntity;
class VornArenaRecordDatas;

namespace lordward {

class ArenaManager : public ISingletonManager<ArenaManager>, public IBaseManager, public StarTask {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    ArenaManager();
    ~ArenaManager() override;
    void Init() override;
    void Clear() override;

    // Ranks; the lower the better, 0 for none. The last best one is what the newest one has taken the place
    // of.
    int myArenaRank = 0, myArenaTopRank = 0, myArenaLastTop = 0;
    int todayBattleCout = 0;
    int arenaRankDecRedPoint = 0;  // 1: the rank has gone down since the player last saw his battles

    void SetMyArenaRank(const JsonValue& rank);
    void SetArenaRankDecRedPoint(const JsonValue& flag);
    void SetArenaHistoryRankRushReward(const JsonValue& json);
    void SetArenaHistoryRankReward(const JsonValue& json);
    void SetArenaDailyBattleReward(const JsonValue& json);

    // What new best ranks have brought: still to be claimed, and claimed already.
    std::vector<Reward> sprintRankRewarList, recvRewardInfoList;
    const std::vector<const ArenaHistoryRushRankEntity*>& GetArenaHistoryRushRankList() const {
        return rushRanks_;
    }
    bool HasSprintReward() const;
    static void ClaimSprint();

    // So many fights a day bring something.
    const std::vector<const PermanentActivityEntity*>& GetBattleRewards() const { return battleRewards_; }
    bool IsRecivBattleReward(int gear) const;
    int GetBattleRewardGetCount() const;
    bool HasRecivBattleReward() const;
    static void ClaimBattles(int gear);

    // So does a best rank within a band, once.
    static const std::vector<const RankRewardEntity*>& GetTopRankRewards();
    bool IsRecivTopRankReward(int id) const;
    bool CanGetRankReward(const RankRewardEntity& band) const;
    bool HasRecivTopRankReward() const;
    static void ClaimTopRank(int id);

    bool IsRewardRed() const;
    // Whether the way to the arena has a red dot.
    bool ShowRed() const;

    // The last battles, the newest first, as they are kept on this device.
    const VornArenaRecordDatas& GetRecordDatas();
    void SaveLogToFile(const JsonValue& entries);

  private:
    VornArenaRecordDatas& Log();

    std::vector<const ArenaHistoryRushRankEntity*> rushRanks_;
    std::vector<const PermanentActivityEntity*> battleRewards_;
    std::vector<int> topRankRewarList_, todayReciveList_;  // claimed ones
    std::unique_ptr<VornArenaRecordDatas> arenaRecordDatas_;
};

}  // namespace lordward
