// A hero on its tower base: it strikes the monsters in its range, rolls its passive skill, and uses an anger
// skill where the player aims it, or by itself in auto battle.
#pragma once

#include <set>

#include "battle/controllers/agent_base_controller.h"
#include "battle/controllers/aiming.h"
#include "battle/units/agent_hero.h"

namespace lordward {

class AgentHeroController : public AgentBaseController {
  public:
    // The hero's skills by kind; the last two may be none.
    const SkillLevelEntity* normalSkill = nullptr;
    const SkillLevelEntity* specailSkill = nullptr;  // small anger skill
    const SkillLevelEntity* superSkill = nullptr;    // big anger skill
    const SkillLevelEntity* passiveSkill = nullptr;
    const SkillLevelEntity* talentSkill = nullptr;

    Ref<SceneObject> preTowerBottom;  // the tower base that the hero stands on
    bool onUseSpecialSkill = false;   // the action of an anger skill plays, and attacks wait
    bool changeNormalSkill = false;   // aiming has cancelled an attack

    void InitData(Agents& agent) override;
    void InitBattleProp(const JsonValue& json) override;
    void SceneHeroUseAngerSkill(const std::string& gpid) override;
    void BeCombat(const SkillLevelEntity* skill, bool isDie, HitList hitList) override;
    void OnUpdate(float deltaTime) override;
    float GetAttackSpeed() const override;

    // Binds the hero to the tower base that its unit names.
    void SetTowerBottom();
    // Sets another interval between two normal attacks, in seconds.
    void SetAttackSpeed(float intervalAttackTime);
    void SetCurAttackTime(float v) { curAttackTime_ = v; }
    void SetNormalAttackRange();

    // The aiming control of the skill that is ready; the player's tap opens it.
    SceneObject* Joystick() const { return aiming_.Object(); }
    // Uses the ready skill on a point, `time` seconds after its action began.
    void SpecialSkill(Vector3 point, Agents* target, float time);
    void ChangeNormalAttack();

    // Shows over the hero's head the trait that the star battlefield's condition is about.
    void CreateStarHeroTip();
    void ReclaimHeroTip();
    void HideHero() { SetShown(false); }
    void ShowHero() { SetShown(true); }
    // Takes the hero off the field.
    void ClearHero();

  private:
    AgentHero& Hero() const;

    // In hero_setup.cpp:
    void InitAgentBattleProp();
    void SortSkills();
    void OnBattleStart();
    void StartCountDown();
    void ContinueAnger();
    SceneObject* PlaceOverHead(const char* path);
    void HeroTrailTimeOut();
    void SetShown(bool on);

    // In hero_attack.cpp:
    void NormalAttack(float deltaTime);
    const SkillLevelEntity& GetSkill();
    bool IsTriggerPassiveSkill();
    bool SelfmotionReady() const;
    void UseAngerSkill();
    void UsePassiveSkill();
    void Strike();
    void LookAround();
    bool IsAway() const;
    bool LookForAngerSkill();
    Agents* NearestTarget();
    Agents* GetTargetAgent(const SkillLevelEntity& skill);
    void FaceTarget();
    void FaceTo(Vector3 point);
    void SetAnimSpeedAndInterval(float speed, float time);

    // In hero_anger_skill.cpp:
    void CreatSkillJoystick();
    float ActionLength(const SkillLevelEntity* skill) const;
    void ShowReady(bool isSuper);
    void ReclaimReadyEffect();
    void TalentStrike(int condition, float deltaTime = 0);
    void KillEnemy();

    float attackRange_ = 0;
    float curAttackTime_ = 0;  // seconds until the hero may act again
    float intervalAttackTime_ = 0;
    float attackSpeed_ = 1, attackBaseSpeed_ = 1;  // speed of the normal attack's animation

    Aiming aiming_;
    const SkillLevelEntity* curSkill_ = nullptr;        // the anger skill that is ready
    const SkillLevelEntity* curSkillEntity_ = nullptr;  // the skill that the hero used last
    bool specailSkillReady_ = false;
    Ref<SceneObject> readyEffect_;

    std::vector<Agents*> candidates_;  // units in range, while the hero chooses its targets
    std::set<std::string> struckNow_;  // ids of the targets of the present attack

    float fightTime_ = 0;  // seconds on the field
    float lastPassiveTime_ = 0;
    float talentTickTime_ = 0;
    Ref<SceneObject> heroCountDown_, heroContent_;
};

}  // namespace lordward
