// Wild bosses: players call them and fight them together for a score. After a boss's death its fighters rob
// each other's score, and in the end their places bring boxes.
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

    // The player's part in the hunt for wild bosses.
    void LoadInfo(const JsonValue& json);
    const WildBossInfo& GetWildBossInfo() const { return info_; }
    // The seconds that the player's heroes rest before the next fight and the next robbery, and the seconds
    // until a box costs nothing; 0 or less when there is nothing to wait for.
    std::int64_t FightRest() const { return RestSince(info_.fightBossTime); }
    std::int64_t RobRest() const { return RestSince(info_.fightPlayerTime); }
    std::int64_t BoxRest() const;
    // The price of ending the heroes' rest at once: before a fight, or before a robbery.
    int GetClearCoolTimeCost(bool isBattleCool) const;

    const WildBossEntity* GetWildBossEntityById(int id) const { return rows_.Get(id); }

    // The boss that the player fights.
    const std::optional<WildBossListConfig>& CurBattleBossConfig() const { return curBoss_; }
    const WildBossEntity* GetCurWildBossEntity() const;
    std::int64_t GetCurWildBossMaxHp() const;
    void SetCurBattleBossInfo(const WildBossListConfig& boss) { curBoss_ = boss; }
    void OnBattle();

    bool ShowRed() const;
    bool CanCall() const;
    bool CanOpenBox() const;  // without paying
    // The text of the banner that announces a kind of boss.
    std::string GetMsgTop(int id) const;

    // Shows the result of the player's last hunt, once. Called as soon as no battle runs or the battle's
    // result is shown.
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
    JsonValue killed_ = nullptr;  // the result that the player hasn't seen yet
    std::string killedOf_;        // the id of the player whose result it is
};

}  // namespace lordward
