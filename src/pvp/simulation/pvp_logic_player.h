#pragma once

#include "pvp/simulation/pvp_player_base.h"

namespace lordward {

// A hero, or a monster of a wave.
class PvpLogicPlayer : public PvpPlayerBase {
  public:
    // Fires the talents that wait for the start of the battle.
    PvpLogicPlayer(PvpBattleManager& battle, const PvpCampHeroInfo& hero, PvpCampType camp, int teamIndex,
                   bool isSpecialRoad);

    const PvpCampHeroInfo& hero;
    int pathIndex = 0;  // how far the hero has come on its road

    // The hero's last skill is still to be seen: until then the hero does nothing.
    bool IsNeedWaitSkillAniOver() const { return isSkillWait_ && skillWaitTime_ > curSkillWaitTime_; }

    // The skill that the hero uses on an enemy in reach now; none while it isn't ready.
    const PvpSkill* GetCurFrameSkill();
    // Uses the skill.
    PvpSkillFrame GetSkillFrame(const PvpSkill& skill, PvpPlayerBase& enemy,
                                const std::vector<PvpPlayerBase*>& targets);

    void AddAnger(int anger) { anger_ = std::max(anger_ + anger, 0); }

    // Takes the hero back to the start, for the next round. Health, buffs and talents stay as they are.
    void ResetInitialState();

    void ResetAttackIntervalTime() override;
    void OnUpdate(float deltaTime) override;
    void TriggerTalent(int condition, PvpPlayerBase* other) override;

  protected:
    void OnHpChange() override;
    void OnHpSet() override;

  private:
    void InitPvpSkill();
    void AllotAnger();
    bool IsPassiveReady();
    const PvpSkill* UseSkill(const PvpSkill& skill);

    // Talents and buffs that a skill sets off before and after its damage.
    void BeforeDamage(const PvpSkill& skill, PvpPlayerBase& target);
    void AfterDamage(const PvpSkill& skill, PvpPlayerBase& target);
    void IsTriggerNormalSkillTalent(PvpPlayerBase& target);
    void IsTriggerBeAttackTalent(PvpPlayerBase& attacker);
    void IsTriggerPassiveBuff(int condition, PvpPlayerBase& other);

    int startIndex_ = 0;
    PvpSkill passiveSkill_, strokesSkill_;
    const SkillLevelEntity* talent_ = nullptr;
    int anger_ = 0;
    float curStrokesTime_ = 0;  // seconds since the last big skill
    float curPassiveTime_ = 0, passiveIntervalTime_ = 0;
    float curTalentTime_ = 0, talentIntervalTime_ = 0;
    int normalAttackCount_ = 0;
    bool hasFallen_ = false;
    bool isSkillWait_ = false;
    float skillWaitTime_ = 0, curSkillWaitTime_ = 0;
};

// A player's main hero. It stands beside its end of the roads and strikes enemies who come near.
class PvpLogicLord : public PvpPlayerBase {
  public:
    PvpLogicLord(PvpBattleManager& battle, const PvpCampMainHeroInfo& lord, PvpCampType camp, int teamIndex);

    const PvpCampMainHeroInfo& lord;
    bool IsLord() const override { return true; }

    // Whether the lord's next blow is due. If so, the blow counts as done.
    bool IsAttackReady();
    // A blow of this skill, from this place, is about to kill the lord.
    void DieAddSkillTime(const SkillLevelEntity& skill, Vector3 from);

    void ResetAttackIntervalTime() override;
    void OnUpdate(float deltaTime) override;

  protected:
    void OnHpChange() override;

  private:
    void InitSkill();
    template <class IsDue>
    void TriggerTalents(IsDue isDue);

    bool hasEntered_ = false;
    bool isTriggeringHpTalents_ = false;
    float skillTime_ = 0;  // seconds until the blow that kills the lord is seen
};

}  // namespace lordward
