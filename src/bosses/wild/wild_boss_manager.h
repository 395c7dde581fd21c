// Wild bosses: called by players, fought together for a score, and after their death the fighters rob each
// other. In the end the places bring boxes.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "bosses/wild/wild_boss_log.h"
#include "bosses/wild/wild_boss_records.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class WildBossEntity;

namespace lordward {

class WildBossManager : public ISingletonManager<WildBossManager>, public IBaseManager {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    void Init() override;
    void Clear() override;

    // The player's part.
    void LoadInfo(const JsonValue& json);
    const WildBossInfo& GetWildBossInfo() const { return info_; }
    // The seconds that his heroes rest before the next fight and the next robbery, and until a box costs
    // nothing; 0 or less: none.
    std::int64_t FightRest() const { return RestSince(info_.fightBossTime); }
    std::int64_t RobRest() const { return RestSince(info_.fightPlayerTime); }
    std::int64_t BoxRest() const;
    // The price of cutting the next such rest short.
    int GetClearCoolTimeCost(bool isBattleCool) const;

    const WildBossEntity* GetWildBossEntityById(int id) const { return rows_.Get(id); }

    // The boss that is fought.
    const std::optional<WildBossListConfig>& CurBattleBossConfig() const { return curBoss_; }
    const WildBossEntity* GetCurWildBossEntity() const;
    std::int64_t GetCurWildBossMaxHp() const;
    void SetCurBattleBossInfo(const WildBossListConfig& boss) { curBoss_ = boss; }
    void OnBattle();

    bool ShowRed() const;
    bool CanCall() const;
    bool CanOpenBox() const;  // for nothing
    // For the banner over the screen: a kind of boss was seen.
    std::string GetMsgTop(int id) const;

    // The player's boss is settled: tells him once, as soon as no battle runs or its result is there.
    void CreateKillPanel();
    Callback<void(const JsonValue&)> showKilled;

    WildBossLog log;

  private:
    std::int64_t RestSince(std::int64_t time) const;
    void WildBossBeKilled(const JsonValue& message);
    void ShowKilledOutsideBattles();
    void OnStateChange(const JsonValue& message);

    RowIndex<int, const WildBossEntity*> rows_;
    WildBossInfo info_{nullptr};
    std::optional<WildBossListConfig> curBoss_;
    JsonValue killed_ = nullptr;  // what the player hasn't heard yet
    std::string killedOf_;        // who it is for
};

}  // namespace lordward
