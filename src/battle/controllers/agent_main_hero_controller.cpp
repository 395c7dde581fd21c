/*
 * Sets up the lord's health and skills and turns fired triggers into buffs. The start of the
 * battle sends the ENTER_ARENA skills' buffs directly, while passing time and hits go through
 * SkillStrike. SkillTick then sends a skill's buffs at once or after its release time. Hits arrive
 * in BeCombat, which either ends the battle or warns the other systems and tries the UNDER_BLOOD
 * skills.
 */
#include "battle/controllers/agent_main_hero_controller.h"

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/map/map_manger.h"
#include "battle/modes/battle_mode.h"
#include "buff_Entity.pb.h"
#include "config/global_config.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/battle_audio_manager.h"

namespace lordward {

void AgentMainHeroController::InitData(Agents& agent) {
    AgentBaseController::InitData(agent);
    agent.preHp = agent.curHp = BattleMode::Current().LordMaxHp(agent.baseBattleProp.TowerHp());
    InitHpBar();
    MapManger::SetTagAndLayer(Owner(), TagType::TAG_TYPE_HOMELAND);
    SetBoxCollider();
    UpdateSkills();
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                 Bind<&AgentMainHeroController::OnBattleStart>(this));
}

void AgentMainHeroController::UpdateSkills() {
    skills = mAgent->skills;
    MakeTriggers();
}

void AgentMainHeroController::OnBattleStart() {
    for (const SkillLevelEntity* skill : skills) {
        if (skill->TriggerCondition() == SkillTriggerCondition::ENTER_ARENA) SendBuff(*skill);
    }
}

void AgentMainHeroController::OnUpdate(float deltaTime) {
    SkillStrike(SkillTriggerCondition::INTERVAL_TIME, deltaTime);
}

void AgentMainHeroController::SkillTick(const SkillLevelEntity& skill) {
    if (skill.SkillReleaseTime() <= 0) return SendBuff(skill);
    CreatPrepareEffect(skill);
    // The delayed call keeps a reference to the skill, so the row must outlive the release time.
    ClockTimer::AddFixed(Owner(), Bind(this, [this, &skill] { SendBuff(skill); }), skill.SkillReleaseTime());
}

void AgentMainHeroController::SendBuff(const SkillLevelEntity& skill) {
    for (int buffId : skill.BuffId()) {
        const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(buffId);
        const int receivers = buff ? buff->BuffTarget() : 0;
        CalculateManager::Gpids targets;
        if (receivers == BuffTargetType::SELF) targets = {mAgent->gpid};
        if (receivers == BuffTargetType::ENEMY_ALL)
            targets = CalculateManager::GetAllEnemyGpid(AgentType::MONSTER);
        // The argument names the type of unit wanted, so HERO yields the heroes although the
        // method speaks of enemies.
        if (receivers == BuffTargetType::ALL_SELEF_HEROS)
            targets = CalculateManager::GetAllEnemyGpid(AgentType::HERO);
        for (const std::string& gpid : targets) {
            // The receiver comes first and the lord second, as the sender.
            BattleManager::Instance().bufferManager->AddBuff(gpid, mAgent->gpid, buffId, &skill);
        }
    }
}

void AgentMainHeroController::BeCombat(const SkillLevelEntity* skill, bool isDie, HitList) {
    UpdateHpBar();
    UpdateHpBarPos();
    // Death returns early, so a fatal hit sends no attack message and triggers no UNDER_BLOOD
    // skill.
    if (isDie) {
        PlayAnimator("Die");
        BattleAudioManager::Instance().PlayDieSound(Owner(), mAgent->id, true);
        return BattleManager::Instance().agentManager->SendBattleEnd();
    }
    // With a TowerHp of 1000 and a ratio of 0.3, the lord counts as dying at 300 health or less.
    const bool dying =
        mAgent->curHp <= mAgent->baseBattleProp.TowerHp() * GlobalConfig::Instance().mainHeroDyingRatio;
    QZMsgDispatcher::FireMsg(SceneEvent::ON_MAIN_HERO_BE_ATTACK, {dying});
    BattleAudioManager::Instance().PlaySound(Owner(), BattleSoundType::BeAttackSound, skill, true);
    PlayAnimator("Attacked");
    SkillStrike(SkillTriggerCondition::UNDER_BLOOD, 0);
}

}  // namespace lordward
