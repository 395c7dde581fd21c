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

// Lays buffs on fighters, and lets them act. Every choice of the manager draws from the battle's generator in
// a fixed order.
class PvpBuffManager {
  public:
    explicit PvpBuffManager(PvpBattleManager& battle);
    ~PvpBuffManager();

    // Applies a row for a caster and an enemy, if there is one. The buffs of some rows come with the chance
    // of their skill (skillRate).
    void CreateBuff(int buffId, PvpPlayerBase& caster, PvpPlayerBase* enemy, float skillRate, int skillId);
    // Applies the buffs of a talent that has fired.
    void AddTalentBuff(const SkillLevelEntity& talent, PvpPlayerBase& hero, PvpPlayerBase* enemy);

    // Some kinds work at certain moments only, and on a certain fighter: these switch them on and off.
    void TriggerTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType);
    void InvalidTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType);

    // One step of time for all buffs.
    void OnUpdate(float deltaTime);
    // Moves what a fighter's buffs have to show into the list. The health that they take from the fighter
    // goes now.
    void TakeBuffFrames(PvpPlayerBase& player, std::vector<PvpBattleFrame>& into);
    // Drops all buffs; their changes stay.
    void Clear();

    // For buffs that end themselves.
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
    std::vector<std::unique_ptr<PvpBuffBase>> ended_;  // buffs that a caller may still be looking at
    int lastNumber_ = 0;
};

}  // namespace lordward
