// The world boss: it comes at fixed hours, every player may fight it a few times, and the player who kills it
// leaves red bags for all. A box opens after each visit.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "bosses/world/world_boss_red_bag_info.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class WorldBossEntity;
class WorldBossWaveEntity;

namespace lordward {

class WorldBossManager : public ISingletonManager<WorldBossManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;

    // The player's part in the fight.
    int helpHeroId = 0;  // the hero that he lends to others; 0: none
    int battleCount = 0, battleCountLimit = 0;
    std::int64_t timeFlag = 0;  // his heroes rest until then

    // The boss as the server sent it last.
    int BossId = 0, BossLv = 0;
    std::int64_t BossHp = 0;

    // The box: when it closes, and how often the player may still open it.
    std::int64_t BossBoxCreateTime = 0;
    int availbaleCount = 0;

    // Reads the player's data; a value without a key there stays as it is.
    void SetWorldBossInfo(const JsonValue& json);

    // Null when the table has no such row.
    const WorldBossEntity* GetWorldBossEntity(int id, int level) const;
    const WorldBossEntity* GetCurWorldBossEntity() const { return GetWorldBossEntity(BossId, 1); }
    const WorldBossWaveEntity* GetCurWorldBossWave() const { return waves_.Get(BossId); }
    std::int64_t GetCurWorldBossHp() const;
    void SetNextBossLv() { ++BossLv; }
    // What the boss's death brings at the next ten levels; a level without a row is left out.
    struct KillReward {
        int level;
        std::vector<Reward> rewards;
    };
    std::vector<KillReward> GetWorldBossKillReward(int id, int level) const;

    // Whether the boss is here, whether it comes soon, and the seconds until that changes (0 or less when the
    // time isn't known).
    bool IsOpenTime() const;
    bool IsDisTime() const;
    std::int64_t GetOpenTime() const;
    // The text of the banner over the screen; empty when there is nothing to announce.
    std::string GetMsgTop() const;

    bool TimeOk() const;
    bool HasBattleCount() const { return battleCount < battleCountLimit; }
    bool CanFight() const { return IsOpenTime() && TimeOk() && HasBattleCount(); }
    bool ShowRed() const;

    void LoadRedBag();
    // The red bags that haven't expired: unopened ones first, and older ones before younger ones.
    std::vector<WorldBossRedBagInfo> GetWorldBossRedBags() const;
    bool HasUnOpenRedBag() const;
    void UpdateRedBagStatus(const WorldBossRedBagInfo& seen);
    // Called when a red bag has come and the player is in no battle.
    SystemDelegate::VoidDelegate onNewRedBag;

    void LoadBoxInfo(NetDelegate success);
    bool IsBossBoxTime() const;
    std::string GetBossBoxTime() const;

  private:
    void UpdateRedBagList(const JsonValue& push);
    bool TakeRedBag(const JsonValue& entry);
    void UpdateBossBoxCreateTime(const JsonValue& push);

    RowIndex<int, const WorldBossEntity*> bosses_;  // by id * 1000 + level
    RowIndex<int, const WorldBossWaveEntity*> waves_;
    std::vector<WorldBossRedBagInfo> redBags_;
};

}  // namespace lordward
