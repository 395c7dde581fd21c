#pragma once

#include <memory>
#include <vector>

#include "pvp/simulation/battle_record.h"

class BuffEntity;
class SkillLevelEntity;

namespace lordward {

class PvpBattleManager;
class PvpBuffBase;
class PvpPlayerBase;

// Lays buffs on fighters, and lets those that lie there act. Every choice that it makes draws from the
// battle's generator in a fixed order.
class PvpBuffManager {
  public:
    explicit PvpBuffManager(PvpBattleManager& battle);
    ~PvpBuffManager();

    // Applies a row for a caster and whom he deals with, if anybody. Rows may go by a chance of the caller's.
    void CreateBuff(int buffId, PvpPlayerBase& caster, PvpPlayerBase* enemy, float skillRate, int skillId);
    // The buffs of a talent that has fired.
    void AddTalentBuff(const SkillLevelEntity& talent, PvpPlayerBase& hero, PvpPlayerBase* enemy);

    // Some kinds only work at certain moments, and on somebody: they are switched on and off.
    void TriggerTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType);
    void InvalidTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType);

    // One step of time for all buffs.
    void OnUpdate(float deltaTime);
    // What a fighter's buffs have to show. Health that they take from him goes now.
    void TakeBuffFrames(PvpPlayerBase& player, std::vector<PvpBattleFrame>& into);
    // Drops all buffs; what they have changed stays.
    void Clear();

    // For buffs that end.
    void Remove(PvpPlayerBase& holder, PvpBuffBase& buff);
    int NewNumber() { return ++lastNumber_; }

  private:
    enum class Weakest { MayBeFallen, MustLive };
    void Apply(const BuffEntity& row, PvpPlayerBase& caster, PvpPlayerBase* enemy, float skillRate,
               int skillId, Weakest weakest);
    std::vector<PvpPlayerBase*> Targets(const BuffEntity& row, PvpPlayerBase& caster, PvpPlayerBase* enemy,
                                        Weakest weakest);
    std::vector<PvpPlayerBase*> Draw(std::vector<PvpPlayerBase*> players, int count);
    void AddLogicBuff(const BuffEntity& row, PvpPlayerBase& caster, PvpPlayerBase& target, float rate,
                      int skillId);

    PvpBattleManager& battle_;
    std::vector<PvpPlayerBase*> holders_;              // in the order in which they got their first buff
    std::vector<std::unique_ptr<PvpBuffBase>> ended_;  // that somebody may still be looking at
    int lastNumber_ = 0;
};

}  // namespace lordward
