// One skill on its way: a shot, a blow, a storm over the field. Each kind of skill (SkillDamageType) has a
// short class of its own in battle/skills/actions, over one of the ways in which skills strike: PulseAction,
// ShellAction or BulletAction.
//
//     class ActionSelfRoundnessSkill : public PulseAction {
//         void Begin() override { PlaceAtCaster(); }
//         void Fire() override { Hit(InCircle(object0->Position())); }
//     };
//     REGISTER_ACTION(ActionSelfRoundnessSkill, SkillDamageType::SELFROUNDNESS);
#pragma once

#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "battle/skill_damage_type.h"
#include "engine/core/scene_object.h"

class BuffEntity;
class EffectEntity;
class SkillLevelEntity;

namespace lordward {

class Agents;

class ActionBase : public Object {
  public:
    ActionBase();
    ~ActionBase() override;

    // With the object of the skill's first effect. The target may be none.
    void Init(const SkillLevelEntity& skill, SceneObject* effect, Agents& attacker, Agents* target);
    virtual void Update(float deltaTime) = 0;
    // Returns its objects to the pool, and a caster that it has moved to his base.
    virtual void SetEnd();
    // Whether the caster is still on the field.
    bool HasCaster() const;

    bool isEnd = false;  // it is dropped in the next frame

  protected:
    using Gpids = std::vector<std::string>;

    // What the kind sets up, after all below has been.
    virtual void Begin() {}

    const SkillLevelEntity* skillData = nullptr;
    Ref<SceneObject> object0;  // the skill's first effect
    Ref<Agents> attackAgent;
    Ref<Agents> targetAgent;
    Vector3 castPoint{0, 0, 0};  // where the player has aimed, or the caster stood
    int skillTargetType = 0;     // AgentType of those that it strikes
    int skillType = 0;           // a normal attack, a passive skill, or a small or big anger skill

    bool IsNormalAttack() const;
    // The skill came with the caster's attack, and not from anger.
    bool IsNormalSkill() const;
    // The player has begun to aim before the attack was released: the skill doesn't happen.
    bool ChangeNormalSkill() const;

    // Those that don't strike in moments of their own.
    virtual bool KeepsHitTimes() const { return false; }

    float startTime = 0;              // seconds since the cast, or since what was thrown has landed
    float skillLifeTime = 0;          // seconds that the first effect is there
    float skillReleaseTime = 0;       // from the beginning of the caster's movement
    float actionTime = 0;             // that the caster's movement takes
    std::vector<float> hurtTimeList;  // when the skill still strikes; at first as its row says

    struct Shake {
        float time, decay, intensity;
    };
    std::vector<Shake> shakes;  // of the camera, that are still to come

    // As the skill says, but later, or faster. The caster's movement tells both for what begins with it.
    void SetHurtTime(float beginTime, float speed = 1);
    float ReleaseTime() const { return IsNormalSkill() ? skillReleaseTime : 0; }
    float RestOfAction() const { return IsNormalSkill() ? actionTime : actionTime - skillReleaseTime; }
    float AttackSpeed() const;
    // Counts on and shakes the camera in time. Tells whether a hit is due: one in a frame.
    bool Tick(float deltaTime);

    // Numbers of the skill's row and of its effects' rows, by their place there. What is missing reads as 0.
    float DamageRange(int place) const;
    float MoveSpeed(int place, int effect = 0) const;
    float Speed(int effect = 0) const;  // of its flight; a usual one where the row has none
    float LifeTime(int effect) const;

    // Blows (action_blows.cpp). Each has one value for all whom it strikes.
    Gpids Target() const { return target_; }
    Gpids InCircle(Vector3 center) const;
    // Buffs and a blow.
    void Hit(const Gpids& struck);
    // The target, and all around it if the skill splashes.
    void HitTarget();
    // All in a circle but those that were struck before. Tells whether there were any.
    bool HitNew(Vector3 center, float radius, Gpids& struckBefore);
    void FireEvent(const Gpids& struck, bool isAppendAttack = false);
    // The skill's buffs and, when it is due, the caster's talent (action_buffs.cpp).
    void SetBuff(const Gpids& struck);
    Gpids BuffReceivers(const BuffEntity& buff, const Gpids& struck) const;
    // Who stands so near to the target that the skill's splash reaches them; not the target itself.
    Gpids AppendEnemies();

    // Places and effects (action_effects.cpp).
    SceneObject& Caster() const;
    void MoveCaster(Vector3 place);
    void ReturnCaster();
    // Where the target stands, and its middle. Once it is gone, where it was; without one, the point of the
    // cast.
    Vector3 TargetPlace();
    Vector3 TargetPoint() { return TargetPlace() + targetMiddle_; }

    const EffectEntity* EffectRow(int effect) const;
    // Where the caster holds the first effect.
    SceneObject& HangPoint(int effect = 0) const;
    void PlaceAtCaster();
    // The first effect goes with the caster from now on.
    void Attach();
    bool HasHangPoint() const;
    SceneObject* CreatEffect(int effect, Vector3 place, const SceneObject* rotation = nullptr) const;
    // The second effect, for its time.
    void CreatGroupEffect(Vector3 place) const;
    void ShakeScreen() const;
    static void Reclaim(Ref<SceneObject>& object);

  private:
    float GetHurtValue(bool isAppendAttack);
    float HeroHurt(int power);
    float TowerHurt(int power) const;
    bool IsCrit();

    void SendBuffs(const SkillLevelEntity& source, const Gpids& struck);
    void SendTalent(const Gpids& struck);

    void CreatPrepareEffect();

    Gpids target_;
    Vector3 targetPlace_{0, 0, 0}, targetMiddle_{0, 0, 0};
    bool isCasterAway_ = false;

    bool isCrit_ = false, isDamageBouns_ = false;
    int damageHurtIncreaseIndex_ = -1;
    std::map<int, Gpids> buffGpidDic_;  // who was to receive a buff the last time
};

class ActionTypes {
  public:
    using Make = std::unique_ptr<ActionBase> (*)();
    static bool Register(std::initializer_list<int> skillDamageTypes, Make make);
    // None for a kind without an action.
    static std::unique_ptr<ActionBase> Create(int skillDamageType);
};

#define REGISTER_ACTION(Type, ...)                                                           \
    [[maybe_unused]] static const bool registered##Type = ::lordward::ActionTypes::Register( \
        {__VA_ARGS__}, []() -> std::unique_ptr<::lordward::ActionBase> { return std::make_unique<Type>(); })

}  // namespace lordward
