// The player's standing in the arena: his ranks, his rewards, his battles, and his star task.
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

    // The player's rank, his best rank ever, and the best rank before that. The lower the better; 0 for none.
    int myArenaRank = 0, myArenaTopRank = 0, myArenaLastTop = 0;
    int todayBattleCout = 0;
    int arenaRankDecRedPoint = 0;  // 1: the rank has gone down since the player last looked at his battles

    void SetMyArenaRank(const JsonValue& rank);
    void SetArenaRankDecRedPoint(const JsonValue& flag);
    void SetArenaHistoryRankRushReward(const JsonValue& json);
    void SetArenaHistoryRankReward(const JsonValue& json);
    void SetArenaDailyBattleReward(const JsonValue& json);

    // The rewards for new best ranks: those that wait, and those that the player has claimed.
    std::vector<Reward> sprintRankRewarList, recvRewardInfoList;
    const std::vector<const ArenaHistoryRushRankEntity*>& GetArenaHistoryRushRankList() const {
        return rushRanks_;
    }
    bool HasSprintReward() const;
    static void ClaimSprint();

    // The rewards for a number of fights a day.
    const std::vector<const PermanentActivityEntity*>& GetBattleRewards() const { return battleRewards_; }
    bool IsRecivBattleReward(int gear) const;
    int GetBattleRewardGetCount() const;
    bool HasRecivBattleReward() const;
    static void ClaimBattles(int gear);

    // The rewards for a best rank within a band of ranks. Each can be claimed once.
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
    std::vector<int> topRankRewarList_, todayReciveList_;  // ids of claimed rewards
    std::unique_ptr<VornArenaRecordDatas> arenaRecordDatas_;
};

}  // namespace lordward
