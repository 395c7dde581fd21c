// Decides what a unit does. The unit's scene object carries one controller, made with the object and for this
// unit only; the agent manager lets it act once per frame while the battle runs.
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
    Ref<Agents> targetAgent;  // the target that the unit strikes now
    OptionalRef<Animator> agentAnimator;
    Agents::SkillList skills;
    float moveSpeed = 0;  // units per second
    bool isBoss = false;

    virtual void InitData(Agents& agent);
    virtual void OnUpdate(float deltaTime) = 0;
    // A blow or a buff has reached the unit. `skill` is the blow's, and none for a buff.
    virtual void BeCombat(const SkillLevelEntity* /*skill*/, bool /*isDie*/, HitList /*hitList*/) {}
    // Takes the server's values for the unit.
    virtual void InitBattleProp(const JsonValue&) {}
    // A hero has used an anger skill.
    virtual void SceneHeroUseAngerSkill(const std::string& /*gpid*/) {}
    // The unit has got other skills.
    virtual void UpdateSkills() {}
    // SkillTick: a trigger fires a skill. SetUseSkillState: the state that the skill has brought ends, with
    // another animation.
    virtual void SkillTick(const SkillLevelEntity&) {}
    virtual void SetUseSkillState(bool /*on*/, const std::string& /*actionName*/) {}
    // Returns the skills' effects to the pool.
    virtual void Clear();

    // Shows and plays the caster's effects and sounds at the start of a skill.
    void PrepareSkill(const SkillLevelEntity& skill);
    // Strikes a target: the shot leaves after the skill's release time, if the target still lives then.
    void Combat(const SkillLevelEntity& skill, Agents& target, bool isPassiveSkill);
    // Releases an aimed skill at a point, `time` seconds after its action began.
    void Combat(const SkillLevelEntity& skill, Vector3 point, Agents* target, float time);
    // Forgets the first shot that hasn't left yet.
    void DropPendingShot();

    void UpdateHpBar();
    // Hides a boss's bar at the top of the screen, where the result needs the place.
    void HideBossBar();
    void SetMaxHp(float hp);
    virtual void UpdateHpBarPos();
    void SetAngerBar();
    // Removes the unit's object, with its bars.
    void DestroyObj();

    // The factor on a hero's attack speed.
    virtual float GetAttackSpeed() const { return 1; }

    // While this is set, the unit's talent takes effect with its next action.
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
    // An effect at the unit, which disappears after some seconds.
    SceneObject* CreatEffect(const std::string& path, int posType, float seconds);

    // Makes a trigger for each skill that has one.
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
    float untilAnger_ = 0;  // seconds until the unit next gains anger
    bool gathersAnger_ = false;
    bool triggerTalent_ = false;
};

}  // namespace lordward
