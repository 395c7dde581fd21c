// A unit of a battle: its identity, its attributes, and their changes by buffs. Its controller (see
// battle/controllers) decides frame by frame what the unit does.
//
// Each kind has a class of its own: AgentHero, AgentMonster, AgentMainHero (the lord) and AgentAssistTower.
// Units are made with NewUnit and held by shared pointers; code that only refers to a unit keeps a Ref.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "battle/battle_events.h"
#include "battle/units/battle_prop.h"
#include "engine/core/boxed.h"
#include "engine/core/math.h"
#include "engine/core/scene_object.h"
#include "foundation/system_delegate.h"

class ModelEntity;
class SkillLevelEntity;

namespace lordward {

class AgentBaseController;

// A change of an attribute that lasts as long as its buff: first `value` is added, then `ratio` applies to
// the sum.
struct Modifier {
    float value = 0, ratio = 0;

    float Apply(float base) const { return (base + value) * (1 + ratio); }
};

class Agents : public Object {
  public:
    using SkillList = std::vector<const SkillLevelEntity*>;
    using CombatCallBack = Callback<void(const SkillLevelEntity*, bool isDie, HitList)>;

    // Identity.
    std::string gpid;  // the unit's id in the battle; also the name of its scene object
    int id = 0;        // the unit's row in the table of its kind
    int agentType = 0;
    int type = 0;  // a monster's type, from its row
    std::string name, memo, quality, icon;
    int damageType = 0;     // HeroDamageType
    bool isBattle = false;  // the hero stands on a tower base
    bool isAssist = false;  // another player has lent the hero
    bool isWorldBoss = false;
    SkillList skills;

    // Object and place.
    Ref<SceneObject> obj;
    Ref<AgentBaseController> agentController;
    const ModelEntity* modelEntity = nullptr;
    std::string prefabName;
    float modelScale = 1;
    Vector3 birthPos{0, 0, 0}, birthDir{0, 0, 0};
    Vector3 offset{0, 0, 0};  // place of the bars and numbers over the unit
    Vector3 colliderSize{0, 0, 0}, colliderCenter{0, 0, 0};
    int towerBottomId = -1;
    int pathId = 0, pathType = 0;  // a monster's path, and the lane on that path

    // Health and anger.
    BattleProp baseBattleProp;
    float curHp = 0;
    float preHp = 0;  // health before the last loss
    float moveSpeed = 0;
    int renewalAnger = 0;         // anger gained at each tick
    float angerBaseRecSpeed = 0;  // seconds between two ticks
    float CurAnger = 0;

    // The last blow on the unit.
    std::string attackGpId;
    Ref<Agents> attackAgent;
    const SkillLevelEntity* beAtkSkillLevelEntity = nullptr;
    bool isDamageReduce = false;
    float isDamageNeut = 0;

    // States that buffs bring.
    bool Invincible = false;  // blows and buffs have no effect
    bool isReverse = false;   // the unit walks back
    bool isStopMove = false;
    bool isActionMotionless = false;
    bool isStrikeFly = false;  // the unit has just been struck into the air
    float strikeFlyTime = 0.3f;
    bool isOpenShield = false;
    bool UseStopSkill = false;
    bool isCrit = false;  // the next normal attack strikes critically
    bool TriggerPassiveSkill = false;

    std::int64_t heroHurtVaule = 0;  // damage that this hero has dealt
    int heroTrialIntegral = 0;       // the score for killing this monster
    bool isKillEnemyAddAnger = false;

    // Callbacks to the unit's controller.
    SystemDelegate::VoidDelegate callBack;           // a skill can be used
    SystemDelegate::VoidDelegate killEnemyCallBack;  // the unit has killed an enemy
    CombatCallBack combatBack;                       // a blow or a buff has reached the unit

    Agents();
    ~Agents() override;

    virtual void Init(int type, bool battle, int path);
    // Makes the unit's scene object with a new controller; from then on the unit is part of the battle.
    template <class Controller>
    void CreatObj(std::string newGpid) {
        CreatObj(std::move(newGpid), &MakeComponent<Controller>);
    }

    bool IsDie() const { return curHp <= 0; }
    bool ActiveSelf() const { return obj && obj->IsActiveSelf(); }
    void SetAttackGpid(const std::string& attacker);
    const std::string& GetAttackGpId() const { return attackGpId; }
    void ClearDelegate();
    bool DebuffState() const { return isReverse || isStopMove || isActionMotionless || isStrikeFly; }

    void BeAttacked(const AttackHit& hit, HitList hitList);
    void BeBuff(const BuffResult& result);
    // Takes a blow off the health. Each kind of unit does so in its own way.
    virtual void SetHp(const AttackHit&, HitList) {}
    void DeductHp(float v, bool showHarm, bool sceneHarm);
    void SetCure(float v);
    void ShowHarmValue(float v, bool crit, bool damageBouns, bool sceneHarm);
    int GetDamageShowType(bool damageBouns) const;
    void AddHeroHurtValue(float v);
    virtual void DoDie();
    // Takes the unit out of the battle.
    virtual void Clear() {}

    virtual void SetAnger(int, bool /*killEnemy*/) {}
    virtual void ClearAnger() {}
    virtual float GetPhysicalNeut() const { return 0; }
    virtual float GetMagicNeut() const { return 0; }
    // A buff marks the unit: skills with that buff do more damage to it.
    virtual void SetDamageBonusByBuffType(bool /*on*/, float /*v*/, int /*buffId*/) {}
    virtual void AddTalentSkillInfo(const JsonValue&) {}

    // Effects of buffs on the unit, one for each effect and type of buff. An effect disappears with the last
    // buff of the type that shows it.
    void CreatBuffEffect(int effectId, int buffType);
    void RemoveBuffEffect(int buffType);

    // Changes of attributes, by BaseEntity::AttributeType. Dec takes back what Inc gave, and brings no
    // attribute below 0. An attribute that battles don't use stays as it is.
    void Inc(int attribute, float v);
    void IncRatio(int attribute, float v);
    void Dec(int attribute, float v) { Inc(attribute, -v); }
    void DecRatio(int attribute, float v) { IncRatio(attribute, -v); }
    const Modifier& ModifierOf(int attribute) const {
        return modifiers_[static_cast<std::size_t>(attribute)];
    }

    float GetMaxHp() const;
    float GetAttack() const;
    float GetCrit() const;
    float GetTowerSkillRate() const;
    float GetMoveSpeed() const;
    float GetDamageReduce() const;  // a share; above 0 a blow is shown as a reduced one
    float GetDamageBonus() const;   // a factor; above 1 a blow is shown as a bonus
    // Seconds between two normal attacks of a hero.
    float GetAttackSpeed() const;

    // Changes that belong to no attribute. Without buffs the factors are 1.
    void ChangeAngerRecSpeed(float v, bool isRatio);
    float GetAngerRenewal() const;
    void ChangeAttackRange(float v) { AddRatio(attackRangeRatio_, v); }
    float GetAttackRange(float normalAttackRange) const;
    void ChangeAngerSkillDamageBonus(float v) { AddRatio(angerSkillDamageBonusRatio_, v); }
    float GetAngerSkillDamageBonus() const { return 1 + angerSkillDamageBonusRatio_; }
    void ChangeRandomMultiple(float v) { AddRatio(randomMultiple_, v); }
    float GetRandomMultiple() const { return 1 + randomMultiple_; }
    // More damage to targets that have at most a share of their health left.
    void ChangeHpUnderDamageBonus(float v, float share);
    float GetHpUnderAddDamageBonus() const { return 1 + hpUnderDamageBonusRatio_; }
    float GetHpUnderRatio() const { return hpUnderRatio_; }
    // More damage to this unit by one attacker.
    void IncHurtIncreaseRatio(float v, const std::string& attacker);
    void DecHurtIncreaseRatio(float v) { hurtIncreaseRatio_ = std::max(0.0f, hurtIncreaseRatio_ - v); }
    float GetHurtIncreaseCoef() const { return 1 + hurtIncreaseRatio_; }
    float GetSameTargetHurtIncreaseCoef() const;

    // Both forget all changes by buffs; ResetBuff also those of the unit's speed.
    void ResetBuff();
    void ResetBuff2();
    void ResetMoveSpeed();

  protected:
    void CreatObj(std::string newGpid, ComponentTypes::Make makeController);
    // Takes the unit's figure and size from the model table.
    void SetModel(int modelId);

  private:
    static void AddRatio(float& ratio, float v) { ratio = std::max(-1.0f, ratio + v); }

    void SetBuffResult(const BuffResult& result);
    void SetHarm(float v);
    void SetMoveState();
    void TurnRound();
    void SetShield();
    void SetHeroHurtValue(float v, bool sceneHarm);

    Modifier LimitedModifier(int attribute) const;
    Modifier& At(int attribute) { return modifiers_[static_cast<std::size_t>(attribute)]; }
    bool IsChangeable(int attribute) const;
    float Base(int attribute) const;
    void OnModified(int attribute);

    std::array<Modifier, 21> modifiers_;
    Modifier angerRenewal_;
    float attackRangeRatio_ = 0;
    float angerSkillDamageBonusRatio_ = 0;
    float randomMultiple_ = 0;
    float hpUnderDamageBonusRatio_ = 0, hpUnderRatio_ = 0;
    float hurtIncreaseRatio_ = 0;
    std::string hurtIncreaseGpid_;

    std::map<std::pair<int, int>, Ref<SceneObject>> buffEffects_;  // by type of buff and effect
};

// Makes a unit. A unit may be dropped while one of its own functions runs, so it is freed only at the end of
// the frame.
template <class Unit>
std::shared_ptr<Unit> NewUnit() {
    return {new Unit, [](Unit* unit) { Object::Retire(std::unique_ptr<Object>(unit)); }};
}

}  // namespace lordward
