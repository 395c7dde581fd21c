/*
 * Prepares a skill's action, keeps the clock that says when it strikes, and maps kinds of skill to
 * the classes that carry them out. Init gathers the row, caster, target and timing before it calls
 * Begin, so a kind can rely on all of them there. From then on Tick moves the clock and reports
 * due hits, until SetEnd gives back the effect and the caster. Classes must be registered before
 * Create can make them.
 */
#include "battle/skills/action_base.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "effect_entity.pb.h"
#include "engine/core/checked.h"
#include "heroes/skill_manager.h"
#include "model_entity.pb.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/audio/battle_audio_manager.h"

namespace lordward {

ActionBase::ActionBase() = default;
ActionBase::~ActionBase() = default;

void ActionBase::Init(const SkillLevelEntity& skill, SceneObject* effect, Agents& attacker, Agents* target) {
    skillData = &skill;
    object0 = effect;
    attackAgent = &attacker;
    targetAgent = target;
    skillTargetType = CalculateManager::GetCampType(skill.CampType());
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill.SkillId());
    const bool isTower = attacker.agentType == AgentType::ASSIST_TOWER;
    // A tower's skill counts as a small skill whatever its row says; for others, a missing row
    // leaves the type at 0.
    skillType = isTower ? int(BaseEntity::TowerSmallSkill) : row ? int(row->Type()) : 0;

    // Needs object0, set above. Without a target, the action keeps aiming at this place.
    targetPlace_ = castPoint = object0->Position();
    if (target) {
        target_ = {target->gpid};
        if (target->modelEntity) targetMiddle_ = ToVector3(target->modelEntity->BuffEffectMiddleOffset());
    }

    const Animator* animator = attacker.agentController->agentAnimator.Get();
    constexpr float shorter = 0.05f;
    // The movement counts as over a little early: a state of 1.2 seconds gives 1.15. Without an
    // animator it takes no time.
    actionTime = animator ? animator->StateLength() - shorter : 0;
    skillReleaseTime = skill.SkillReleaseTime();
    // An effect without a life time lasts as long as the movement does. With 1.15 seconds of
    // movement and a release at 0.4, an anger skill gets 0.75 and a normal one the full 1.15.
    // RestOfAction reads skillType, actionTime and skillReleaseTime, so these must be set first.
    skillLifeTime = LifeTime(0) > 0 ? LifeTime(0) : RestOfAction();
    if (KeepsHitTimes()) SetHurtTime(0);
    for (const auto& shake : skill.ShakeCoefCount()) {
        shakes.push_back({shake.Time(), shake.Decay(), shake.Intensity()});
    }

    if (!IsNormalSkill()) CreatPrepareEffect();
    BattleAudioManager::Instance().PlaySound(&Caster(), BattleSoundType::AttackSound, &skill, true);
    // Comes last, so that a kind can change the times and places set above.
    Begin();
}

void ActionBase::SetEnd() {
    Reclaim(object0);
    ReturnCaster();
    isEnd = true;
}

bool ActionBase::HasCaster() const { return attackAgent && attackAgent->agentController; }

bool ActionBase::IsNormalAttack() const { return skillType == BaseEntity::TowerNormalAttack; }

bool ActionBase::IsNormalSkill() const {
    return IsNormalAttack() || skillType == BaseEntity::TowerPassiveSkill;
}

bool ActionBase::ChangeNormalSkill() const {
    if (!IsNormalSkill()) return false;
    // A caster that isn't a hero, such as a tower, fails the cast and never calls off its skill.
    const auto* hero = dynamic_cast<AgentHeroController*>(attackAgent->agentController.Get());
    return hero && hero->changeNormalSkill;
}

float ActionBase::AttackSpeed() const {
    const float speed = attackAgent->agentController->GetAttackSpeed();
    // Only a normal attack is sped up. A speed of zero or less becomes 1, so the result can be
    // divided by.
    return IsNormalAttack() && speed > 0 ? speed : 1;
}

void ActionBase::SetHurtTime(float beginTime, float speed) {
    hurtTimeList.clear();
    // The shift is added before dividing: a hit at 0.4 with a beginning of 0.2 and speed 2 comes
    // at 0.3. Speed must not be 0.
    for (float time : skillData->DamageCount()) hurtTimeList.push_back((time + beginTime) / speed);
}

// Only the first entry of each list is tested, so the times must rise. If one long frame passes
// hits at 0.1 and 0.12, this call reports the first and the next call the second.
bool ActionBase::Tick(float deltaTime) {
    startTime += deltaTime;
    if (!shakes.empty() && startTime >= shakes.front().time) {
        ShakeScreen();
        shakes.erase(shakes.begin());
    }
    if (hurtTimeList.empty() || startTime < hurtTimeList.front()) return false;
    hurtTimeList.erase(hurtTimeList.begin());
    return true;
}

float ActionBase::DamageRange(int place) const { return NumberAt(skillData->DamageRange(), place); }

float ActionBase::MoveSpeed(int place, int effect) const {
    const EffectEntity* row = EffectRow(effect);
    return row ? NumberAt(row->MoveSpeed(), place) : 0;
}

float ActionBase::Speed(int effect) const {
    constexpr float usual = 15;
    // A missing effect row reads as 0 and so also gets the usual speed.
    const float speed = MoveSpeed(0, effect);
    return speed > 0 ? speed : usual;
}

float ActionBase::LifeTime(int effect) const {
    const EffectEntity* row = EffectRow(effect);
    return row ? row->LifeTime() : 0;
}

namespace {

std::map<int, ActionTypes::Make>& Makers() {
    // Made at the first call, so classes can register from static initializers of other source
    // files in whatever order those run.
    static std::map<int, ActionTypes::Make> makers;
    return makers;
}

}  // namespace

bool ActionTypes::Register(std::initializer_list<int> skillDamageTypes, Make make) {
    // A later registration for the same number replaces the earlier one.
    for (int type : skillDamageTypes) Makers()[type] = make;
    // The value only lets REGISTER_ACTION call this while initializing a static constant.
    return true;
}

std::unique_ptr<ActionBase> ActionTypes::Create(int skillDamageType) {
    Make* make = Find(Makers(), skillDamageType);
    return make ? (*make)() : nullptr;
}

}  // namespace lordward
