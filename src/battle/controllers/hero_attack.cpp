// Which targets a hero strikes, with which skill, and when.
#include <cmath>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/controllers/aim_ahead.h"
#include "battle/hooks.h"
#include "config/global_config.h"
#include "engine/core/random.h"
#include "engine/stage/physics.h"
#include "foundation/qz_msg_dispatcher.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

void AgentHeroController::OnUpdate(float deltaTime) {
    if (BattleManager::Instance().isEffectEditorOpen || !Owner()->IsActive()) return;
    // A fallen hero stays on the field until ClearHero runs, but must not act in the meantime.
    if (BattleMode::Current().HasStandingBoss() && mAgent->IsDie()) return;
    TalentStrike(SkillTriggerCondition::INTERVAL_TIME, deltaTime);
    UpdateAnger(deltaTime);
    fightTime_ += deltaTime;
    // While an anger skill's action plays, talents and anger go on but normal attacks wait. In the
    // frame in which the action ends, control falls through and the hero can attack at once.
    if (onUseSpecialSkill) {
        curAttackTime_ -= deltaTime;
        if (curAttackTime_ > 0) return;
        onUseSpecialSkill = false;
    }
    NormalAttack(deltaTime);
}

void AgentHeroController::NormalAttack(float deltaTime) {
    constexpr float lookInterval = 0.5f;
    curAttackTime_ -= deltaTime;
    if (curAttackTime_ > 0) return;
    // On success the candidates are already those of the anger skill. Otherwise they are gathered
    // again with the normal range.
    const bool usesAnger = LookForAngerSkill();
    if (!usesAnger) LookAround();
    // With nobody to strike, the hero looks again after half a second instead of searching in each
    // frame.
    if (candidates_.empty()) return SetAnimSpeedAndInterval(1, lookInterval);

    changeNormalSkill = false;
    struckNow_.clear();
    curSkillEntity_ = usesAnger ? curSkill_ : &GetSkill();
    // SpecialSkill turns the hero to the aimed point itself, so FaceTarget is not needed on this
    // way.
    if (usesAnger) return UseAngerSkill();
    curSkillEntity_ == passiveSkill ? UsePassiveSkill() : Strike();
    FaceTarget();
}

// Whether the last skill has led the hero from its base. The same skill brings the hero back.
bool AgentHeroController::IsAway() const {
    constexpr float near = 0.1f;
    return glm::distance(Owner()->Position(), mAgent->birthPos) > near;
}

// Looks for targets of the skill that is ready. If there are none, the hero attacks as usual.
bool AgentHeroController::LookForAngerSkill() {
    if (!SelfmotionReady() || IsAway()) return false;
    attackRange_ = curSkill_->AttackRange();
    LookAround();
    const bool isAtMonsters = CalculateManager::GetCampType(curSkill_->CampType()) == AgentType::MONSTER;
    if (isAtMonsters && !BattleMode::Current().HasStandingBoss()) {
        // Drops monsters that will be at their goal, or out of reach, when the skill strikes.
        std::erase_if(candidates_, [this](const Agents* monster) {
            return !PlaceWhenStruck(*curSkill_, Owner()->Position(), *monster);
        });
    }
    // LookAround reads attackRange_, so the normal range must be back before the next normal
    // search. After a success, UseAngerSkill restores it once the skill is cast.
    if (candidates_.empty()) SetNormalAttackRange();
    return !candidates_.empty();
}

void AgentHeroController::LookAround() {
    candidates_.clear();
    const AgentManager& units = *BattleManager::Instance().agentManager;
    // Against a standing boss, range and height don't matter: the whole monster list becomes
    // candidates.
    if (BattleMode::Current().HasStandingBoss()) {
        for (const auto& monster : units.GetAgentList(AgentType::MONSTER))
            candidates_.push_back(monster.get());
        return;
    }
    const Vector3 place = Owner()->Position();
    const float height = GlobalConfig::Instance().pveAttackRangeHeight;
    static const LayerMask monsters({TagType::TAG_TYPE_MONSTER});
    for (const SceneObject* object : OverlapSphere(place, mAgent->GetAttackRange(attackRange_), monsters)) {
        Agents* monster = units.FindAgentById(AgentType::MONSTER, object->Name());
        // The sphere alone would also take in monsters on much higher or lower ground, so the
        // difference in height is limited too. The object's name serves as the unit's id.
        if (monster && std::abs(object->Position().y - place.y) <= height) candidates_.push_back(monster);
    }
}

const SkillLevelEntity& AgentHeroController::GetSkill() {
    // The null check must come first, because IsTriggerPassiveSkill reads the skill. That call
    // also rolls the chance and may store the time, so it belongs once in an attack.
    return passiveSkill && IsTriggerPassiveSkill() ? *passiveSkill : *normalSkill;
}

bool AgentHeroController::SelfmotionReady() const {
    return BattleManager::Instance().selfmotionBattle && specailSkillReady_;
}

bool AgentHeroController::IsTriggerPassiveSkill() {
    if (mAgent->TriggerPassiveSkill) return true;
    const int condition = passiveSkill->TriggerCondition();
    const bool isLimited = condition == SkillTriggerCondition::PROBABILITY_INTERVAL_LIMIT;
    if (!isLimited && condition != SkillTriggerCondition::PROBABILITY) return false;
    const float pause = NumberAt(passiveSkill->TriggerConditionValues(), 1);
    // A last time of 0 means that the skill has not fired yet, so the first try needs no pause.
    // With a pause of 5 s and a last use at 12 s, the skill is still held at 17 s and free after
    // that.
    if (isLimited && lastPassiveTime_ != 0 && fightTime_ - lastPassiveTime_ <= pause) return false;

    const float rate = mAgent->GetTowerSkillRate();
    // The chance grows with the rate but stays below 100 while skillTrigger is positive. A rate of
    // 50 and a skillTrigger of 150 give 50 / 200 * 100 = 25, so a roll above 25 fails.
    const float sum = rate + float(GlobalConfig::Instance().skillTrigger);
    const float chance = sum > 0 ? rate / sum * 100 : 0;
    if (chance < float(Random::Range(0, 100))) return false;
    // Only a success starts the pause; a failed roll leaves the next attack free to try again.
    if (isLimited) lastPassiveTime_ = fightTime_;
    return true;
}

// In auto battle, the hero aims the ready skill by itself.
void AgentHeroController::UseAngerSkill() {
    Agents* target = GetTargetAgent(*curSkill_);
    // No wait has been set yet, so the hero looks again in the next frame.
    if (!target) return;
    SetAnimSpeedAndInterval(1, ActionLength(curSkill_));
    PrepareSkill(*curSkill_);
    battleHooks.fightWnd.setCurSkillId(curSkill_->SkillId());
    const auto place = PlaceWhenStruck(*curSkill_, Owner()->Position(), *target);
    // If no place ahead can be found, the skill goes to where the target stands now. The time of 0
    // makes SpecialSkill wait for the whole action.
    SpecialSkill(place.value_or(target->obj->Position()), target, 0);
    SetNormalAttackRange();
}

void AgentHeroController::UsePassiveSkill() {
    SetAnimSpeedAndInterval(1, ActionLength(passiveSkill));
    TalentStrike(SkillTriggerCondition::PASSIVITY_SKILL);
    targetAgent = NearestTarget();
    if (targetAgent) Combat(*passiveSkill, *targetAgent, true);
}

void AgentHeroController::Strike() {
    SetAnimSpeedAndInterval(attackSpeed_, intervalAttackTime_);
    TalentStrike(SkillTriggerCondition::NORMAL_ATTACK);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_REFRESH_ATTACK_COUNT);
    constexpr int most = 100;
    // Each shot looks for a target not yet in struckNow_. With three shots and two living
    // monsters, the third finds none; a lone candidate takes all three, since NearestTarget
    // returns it without that check. The first target is the one the hero faces.
    for (int i = 0; i < std::min(normalSkill->TargetCount(), most); ++i) {
        Agents* target = NearestTarget();
        if (i == 0) targetAgent = target;
        if (!target) continue;
        struckNow_.insert(target->gpid);
        Combat(*normalSkill, *target, false);
    }
}

// The monster that is nearest to its goal; in battles without a goal for monsters, the weakest one.
Agents* AgentHeroController::NearestTarget() {
    // This short cut skips the checks for dead and already struck units.
    if (candidates_.size() == 1 || (BattleMode::Current().HasStandingBoss() && !candidates_.empty())) {
        return candidates_.front();
    }
    const bool haveGoal = BattleMode::Current().MonstersReachGoal();
    Agents* nearest = nullptr;
    float least = 0;
    for (Agents* monster : candidates_) {
        if (monster->IsDie() || struckNow_.contains(monster->gpid)) continue;
        const auto* walk = dynamic_cast<AgentMonsterController*>(monster->agentController.Get());
        // A smaller measure wins: the way left to the goal, or the health if there is no goal or
        // the unit does not walk. On a tie the later candidate is taken.
        const float measure = haveGoal && walk ? walk->GetDistanceForTarget() : monster->curHp;
        if (nearest && measure > least) continue;
        nearest = monster;
        least = measure;
    }
    return nearest;
}

Agents* AgentHeroController::GetTargetAgent(const SkillLevelEntity& skill) {
    if (skill.CampType() == SkillCampType::SELF) return mAgent.Get();
    // Skills for the own side go to a random hero on the field, or to nobody if there is none; the
    // rest take the nearest candidate.
    if (skill.CampType() != SkillCampType::OUR) return NearestTarget();
    const auto& heroes = BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO);
    return heroes.empty() ? nullptr : heroes[std::size_t(Random::Range(0, int(heroes.size())))].get();
}

void AgentHeroController::FaceTarget() {
    // The strike may have removed the target, so it must still be on the field before its position
    // is read.
    if (CalculateManager::HaveThisAgent(targetAgent.Get())) return FaceTo(targetAgent->obj->Position());
    targetAgent = nullptr;
    if (agentAnimator) agentAnimator->speed = 1;
}

void AgentHeroController::FaceTo(Vector3 point) {
    // Taking the hero's own height makes it turn without tilting up or down.
    point.y = Owner()->Position().y;
    Owner()->LookAt(point);
}

void AgentHeroController::SetAnimSpeedAndInterval(float speed, float time) {
    if (agentAnimator) agentAnimator->speed = speed;
    curAttackTime_ = time;
}

}  // namespace lordward
