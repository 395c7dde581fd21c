// The death of a monster, and what follows.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/controllers/energy_effect.h"
#include "battle/map/game_mgr.h"
#include "engine/core/tween.h"
#include "engine/stage/box_collider.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "model_entity.pb.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/models/model_animator_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

// Rewards belong here and not in Die, since IsEnd calls Die directly: a monster that gets to its
// goal brings no anger, points or kill. The world boss leaves before all this and rises again. The
// death skill comes after Die, when isDie_ keeps SkillTick from starting a skill animation over
// the dying one.
void AgentMonsterController::BeKilled(HitList hitList) {
    if (mAgent->isWorldBoss) return WorldBossUpgrade();
    SendAnger(hitList);
    Die(false, hitList);
    SkillStrike(SkillTriggerCondition::DEATH, 0);
    BattleManager::Instance().AddHeroTrialIntegral(mAgent->heroTrialIntegral, Owner()->Position());
    BattleMode::Current().CountKill(Monster());
}

// A spark brings the monster's anger to its killer. Where many monsters die at once, some give it without a
// spark.
void AgentMonsterController::SendAnger(HitList hitList) {
    // Without a hit list nobody is paid for this death.
    if (hitList.IsNone()) return;
    const BattleManager& battle = BattleManager::Instance();
    const AngerGain gain{AgentType::HERO, mAgent->attackGpId, Monster().angerValue};
    const Agents* killer = battle.agentManager->FindAgentById(AgentType::HERO, gain.attackGpId);
    // The gain goes out at once if the killer is no longer on the field, or if effects are held
    // back for this hit.
    if (killer && CalculateManager::IsPlaySoundAnfCreateEffect(hitList, false)) {
        SceneObject* spark = CalculateManager::LoadEntity(ConstantPrefab::Energy, Owner()->Position());
        if (spark) spark->GetOrAdd<EnergyEffect>()->Init(killer->obj.Get(), gain);
    } else {
        QZMsgDispatcher::FireMsg(SceneEvent::ON_ADD_ANGER, {gain});
    }
    battle.bufferManager->SendBuff(mAgent->gpid, BuffType::DieAddAnger);
}

void AgentMonsterController::Die(bool isSoon, HitList hitList) {
    // BeCombat has set this already for a blow, but a monster at its goal comes here without one.
    isDie_ = true;
    if (CalculateManager::IsPlaySoundAnfCreateEffect(hitList, false)) {
        BattleAudioManager::Instance().PlayDieSound(Owner(), mAgent->id, true);
        CreatEffect(ConstantPrefab::DieEffect, EffectOffsetType::MIDDLE, 2);
    }
    mAgent->DoDie();
    ClearObj(isSoon);
    GameMgr::Instance()->CalculateMonsterCount(false);
}

void AgentMonsterController::ClearObj(bool isSoon) {
    constexpr float sinkTime = 0.6f, bossTime = 2;
    // The body stays for 0 s at the goal, 2 s in a mode with a standing boss and 0.6 s otherwise.
    const float seconds = isSoon ? 0 : BattleMode::Current().HasStandingBoss() ? bossTime : sinkTime;
    ReclaimHpBar();
    if (auto* collider = Owner()->Get<BoxCollider>()) collider->SetEnabled(false);
    // The animation is stretched to the same time: speed 0.5 for 2 s, about 1.67 for 0.6 s. The
    // lower bound avoids a division by zero when the monster goes at once.
    if (agentAnimator) agentAnimator->speed = 1 / std::max(seconds, sinkTime);
    PlayAnimator("Die");
    ClockTimer::AddFixed(Owner(), Bind<&AgentMonsterController::DoDes>(this), seconds);
}

void AgentMonsterController::DoDes() {
    // A copy, because neither the controller nor its unit may be touched once the component has
    // been removed below.
    const std::string gpid = mAgent->gpid;
    mAgent->ResetMoveSpeed();
    mAgent->ResetBuff2();
    // A toss that still runs would go on moving the figure after the pool has given it to another
    // monster.
    Tween::StopAllOf(Owner());
    EntityMgr::ReclaimObject(mAgent->prefabName, Owner(), mAgent->id);
    // The object goes back to its pool; its next unit brings a controller of its own.
    Owner()->Remove(this);
    BattleManager::Instance().agentManager->RemoveAgent(AgentType::MONSTER, gpid);
}

// isDie_ stays true from the fatal blow until Rise, so OnUpdate neither moves the boss nor fires
// his timed skills while the animation plays.
void AgentMonsterController::WorldBossUpgrade() {
    mAgent->ResetMoveSpeed();
    mAgent->ResetBuff2();
    PlayAnimator("Prepare_2");
    const float hp = BattleMode::Current().RaiseBoss();
    const int modelId = mAgent->modelEntity ? mAgent->modelEntity->Id() : 0;
    const float length = ModelAnimatorManager::Instance().GetAnimatorLength(modelId, "Prepare_2");
    CreatEffect(ConstantPrefab::upGrade, EffectOffsetType::DOWN, length);
    ClockTimer::AddFixed(Owner(), Bind(this, [this, hp] { Rise(hp); }), length);
}

// The boss walks on with the health of its next level.
void AgentMonsterController::Rise(float hp) {
    Monster().InitWorlfBossHp(hp);
    // The bar is made anew after the health has changed, so that it starts from the new values.
    ReclaimHpBar();
    InitHpBar();
    // Buffs may have come in during the animation, so they are cleared a second time, before the
    // controller takes its copy of the speed.
    mAgent->ResetMoveSpeed();
    mAgent->ResetBuff2();
    moveSpeed = mAgent->GetMoveSpeed();
    isDie_ = false;
    PlayAnimator("Walk");
}

}  // namespace lordward
