// A unit of a battle: who it is, what it can bear and deal, and what buffs do to it for a while. Its
// controller (see battle/controllers) decides what it does, frame by frame.
//
// Each kind has a class of its own: AgentHero, AgentMonster, AgentMainHero (the lord) and AgentAssistTower.
// Units are made with NewUnit and held by shared pointers; whoever only wants to find one again keeps a Ref.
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

// A change that lasts as long as its buff: a plain part, and a ratio on the sum.
struct Modifier {
    float value = 0, ratio = 0;

    float Apply(float base) const { return (base + value) * (1 + ratio); }
};

class Agents : public Object {
  public:
    using SkillList = std::vector<const SkillLevelEntity*>;
    using CombatCallBack = Callback<void(const SkillLevelEntity*, bool isDie, HitList)>;

    // Who it is.
    std::string gpid;  // in the battle; also the name of its scene object
    int id = 0;        // in the table of its kind
    int agentType = 0;
    int type = 0;  // of a monster, from its row
    std::string name, memo, quality, icon;
    int damageType = 0;     // HeroDamageType
    bool isBattle = false;  // a hero: stands on a tower base
    bool isAssist = false;  // a hero that another player lent
    bool isWorldBoss = false;
    SkillList skills;

    // Where and how it stands.
    Ref<SceneObject> obj;
    Ref<AgentBaseController> agentController;
    const ModelEntity* modelEntity = nullptr;
    std::string prefabName;
    float modelScale = 1;
    Vector3 birthPos{0, 0, 0}, birthDir{0, 0, 0};
    Vector3 offset{0, 0, 0};  // of what is shown over it
    Vector3 colliderSize{0, 0, 0}, colliderCenter{0, 0, 0};
    int towerBottomId = -1;
    int pathId = 0, pathType = 0;  // of a monster: its path, and its lane there

    // Its health and anger.
    BattleProp baseBattleProp;
    float curHp = 0;
    float preHp = 0;  // before the last loss
    float moveSpeed = 0;
    int renewalAnger = 0;         // gained at each tick
    float angerBaseRecSpeed = 0;  // seconds between two ticks
    float CurAnger = 0;

    // The last blow.
    std::string attackGpId;
    Ref<Agents> attackAgent;
    const SkillLevelEntity* beAtkSkillLevelEntity = nullptr;
    bool isDamageReduce = false;
    float isDamageNeut = 0;

    // What buffs do to it.
    bool Invincible = false;  // blows and buffs pass it by
    bool isReverse = false;   // it walks back
    bool isStopMove = false;
    bool isActionMotionless = false;
    bool isStrikeFly = false;  // it has just been struck into the air
    float strikeFlyTime = 0.3f;
    bool isOpenShield = false;
    bool UseStopSkill = false;
    bool isCrit = false;  // its next normal attack strikes critically
    bool TriggerPassiveSkill = false;

    std::int64_t heroHurtVaule = 0;  // that this hero has dealt
    int heroTrialIntegral = 0;       // the score for killing it
    bool isKillEnemyAddAnger = false;

    // Its controller fills these in.
    SystemDelegate::VoidDelegate callBack;           // a skill can be used
    SystemDelegate::VoidDelegate killEnemyCallBack;  // it has killed
    CombatCallBack combatBack;                       // a blow or a buff has reached it

    Agents();
    ~Agents() override;

    virtual void Init(int type, bool battle, int path);
    // Its scene object with a new controller; from then on it is part of the battle.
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
    // Takes a blow's value as its kind does.
    virtual void SetHp(const AttackHit&, HitList) {}
    void DeductHp(float v, bool showHarm, bool sceneHarm);
    void SetCure(float v);
    void ShowHarmValue(float v, bool crit, bool damageBouns, bool sceneHarm);
    int GetDamageShowType(bool damageBouns) const;
    void AddHeroHurtValue(float v);
    virtual void DoDie();
    // Takes it out of the battle.
    virtual void Clear() {}

    virtual void SetAnger(int, bool /*killEnemy*/) {}
    virtual void ClearAnger() {}
    virtual float GetPhysicalNeut() const { return 0; }
    virtual float GetMagicNeut() const { return 0; }
    // A buff marks it: skills with that buff hurt it more.
    virtual void SetDamageBonusByBuffType(bool /*on*/, float /*v*/, int /*buffId*/) {}
    virtual void AddTalentSkillInfo(const JsonValue&) {}

    // Effects of buffs on the unit, one for each effect and type of buff. They go with the last buff of the
    // type that shows them.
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

    // Changes that belong to no attribute. The factors are 1 without a buff.
    void ChangeAngerRecSpeed(float v, bool isRatio);
    float GetAngerRenewal() const;
    void ChangeAttackRange(float v) { AddRatio(attackRangeRatio_, v); }
    float GetAttackRange(float normalAttackRange) const;
    void ChangeAngerSkillDamageBonus(float v) { AddRatio(angerSkillDamageBonusRatio_, v); }
    float GetAngerSkillDamageBonus() const { return 1 + angerSkillDamageBonusRatio_; }
    void ChangeRandomMultiple(float v) { AddRatio(randomMultiple_, v); }
    float GetRandomMultiple() const { return 1 + randomMultiple_; }
    // Against targets with at most a share of their health.
    void ChangeHpUnderDamageBonus(float v, float share);
    float GetHpUnderAddDamageBonus() const { return 1 + hpUnderDamageBonusRatio_; }
    float GetHpUnderRatio() const { return hpUnderRatio_; }
    // From one attacker on this unit.
    void IncHurtIncreaseRatio(float v, const std::string& attacker);
    void DecHurtIncreaseRatio(float v) { hurtIncreaseRatio_ = std::max(0.0f, hurtIncreaseRatio_ - v); }
    float GetHurtIncreaseCoef() const { return 1 + hurtIncreaseRatio_; }
    float GetSameTargetHurtIncreaseCoef() const;

    // Forgets all that buffs did; the first one also their changes of its speed.
    void ResetBuff();
    void ResetBuff2();
    void ResetMoveSpeed();

  protected:
    void CreatObj(std::string newGpid, ComponentTypes::Make makeController);
    // Takes how it looks from the model table.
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

// A unit may be dropped while one of its own functions runs: it is freed when the frame is over.
template <class Unit>
std::shared_ptr<Unit> NewUnit() {
    return {new Unit, [](Unit* unit) { Object::Retire(std::unique_ptr<Object>(unit)); }};
}

}  // namespace lordward
