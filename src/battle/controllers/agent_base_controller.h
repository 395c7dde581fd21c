// What a unit does. Its scene object carries one controller, made with the object and for this unit only; the
// agent manager lets it act once per frame while the battle runs.
#pragma once

#include <string>
#include <vector>

#include "battle/battle_events.h"
#include "battle/controllers/bars.h"
#include "battle/triggers/trigger_base.h"
#include "battle/units/agents.h"
#include "engine/stage/animator.h"

class EffectEntity;

namespace lordward {

class AgentBaseController : public Component, public AnimatorListener {
  public:
    Ref<Agents> mAgent;
    Ref<Agents> targetAgent;  // that it strikes now
    OptionalRef<Animator> agentAnimator;
    Agents::SkillList skills;
    float moveSpeed = 0;  // units per second
    bool isBoss = false;

    virtual void InitData(Agents& agent);
    virtual void OnUpdate(float deltaTime) = 0;
    // A blow or a buff has reached the unit; of a blow the skill is given.
    virtual void BeCombat(const SkillLevelEntity* /*skill*/, bool /*isDie*/, HitList /*hitList*/) {}
    // The server's values for the unit.
    virtual void InitBattleProp(const JsonValue&) {}
    // A hero has used an anger skill.
    virtual void SceneHeroUseAngerSkill(const std::string& /*gpid*/) {}
    // The unit has got other skills.
    virtual void UpdateSkills() {}
    // A trigger fires a skill; and ends the state that the skill brought, with another animation.
    virtual void SkillTick(const SkillLevelEntity&) {}
    virtual void SetUseSkillState(bool /*on*/, const std::string& /*actionName*/) {}
    // Returns the skills' effects to the pool.
    virtual void Clear();

    // What is seen and heard of the caster while a skill of his begins.
    void PrepareSkill(const SkillLevelEntity& skill);
    // Strikes a target: the shot leaves after the skill's release time, if the target still lives then.
    void Combat(const SkillLevelEntity& skill, Agents& target, bool isPassiveSkill);
    // Releases an aimed skill at a point, `time` seconds after its action began.
    void Combat(const SkillLevelEntity& skill, Vector3 point, Agents* target, float time);
    // Forgets the first shot that hasn't left yet.
    void DropPendingShot();

    void UpdateHpBar();
    // At the top of the screen the result needs the place.
    void HideBossBar();
    void SetMaxHp(float hp);
    virtual void UpdateHpBarPos();
    void SetAngerBar();
    // With bars and all.
    void DestroyObj();

    // How many times as fast as usual a hero attacks.
    virtual float GetAttackSpeed() const { return 1; }

    // A talent rides on the next action of its kind.
    void SetTalentTrigger(bool on) { triggerTalent_ = on; }
    bool TalentIsTrigger() const { return triggerTalent_; }

    const TriggerList& Triggers() const { return skillTriggerList_; }

    // While the player aims, the animation runs in real time up to the skill's release.
    void OnAnimatorEvent(const std::string& name) override;

  protected:
    void SetBoxCollider();
    void PlayAnimator(const std::string& state);
    void PlaySkillAction(const SkillLevelEntity& skill);
    void InitHpBar();
    void ReclaimHpBar();
    // From now on the unit gathers anger, and a bar shows it.
    void StartAnger();
    void UpdateAnger(float deltaTime);
    void ShowAngerBar();
    void ReclaimAngerBar();

    void CreatPrepareEffect(const SkillLevelEntity& skill, float playSpeed = 1);
    void CreatBeAttackEffect(const SkillLevelEntity* skill, HitList hitList);
    // At the unit, gone after some seconds.
    SceneObject* CreatEffect(const std::string& path, int posType, float seconds);

    // Keeps a trigger for each of the skills that has one.
    void MakeTriggers();
    // Lets the triggers of a condition act.
    void SkillStrike(int condition, float deltaTime);

    Ref<HpBarBase> hpBar_;
    Ref<AngerBarBase> angerBar_;

  private:
    struct Shot;
    void CreatNormalAmmoObj(const Params& params);

    std::vector<Boxed> pendingShots_;
    TriggerList skillTriggerList_;
    float untilAnger_ = 0;  // seconds to the next tick
    bool gathersAnger_ = false;
    bool triggerTalent_ = false;
};

}  // namespace lordward
