/*
 * Runs a unit's life in battle, from its model data and scene object through blows and healing to
 * its death. SetModel has to come before CreatObj, which loads the prefab that SetModel names. A
 * blow enters through BeAttacked, passes through the SetHp of the unit's kind and ends in
 * combatBack. Losing health and showing it are separate steps: DeductHp changes curHp, while
 * ShowHarmValue shows the number and also counts the damage for the hero who dealt it.
 */
#include "battle/units/agents.h"

#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_base_controller.h"
#include "battle/hooks.h"
#include "battle/modes/battle_mode.h"
#include "engine/core/checked.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "model_entity.pb.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

Agents::Agents() = default;
Agents::~Agents() = default;

void Agents::Init(int newType, bool battle, int path) {
    agentType = newType;
    isBattle = battle;
    pathId = path;
    if (agentType == AgentType::HERO) birthDir = {0, 150, 0};
}

// Without a row the error is logged and modelEntity is null, while the prefab name, scale and
// sizes keep their former values.
void Agents::SetModel(int modelId) {
    modelEntity = ViewManager::Instance().GetModelConfigById(modelId);
    if (!modelEntity) return QZDebug::LogError(FormatText("a unit has no model: {0}", modelId));
    prefabName = modelEntity->Prefab();
    modelScale = modelEntity->ModelScale();
    offset = ToVector3(modelEntity->HpOffset());
    colliderSize = ToVector3(modelEntity->ColliderSize());
    colliderCenter = ToVector3(modelEntity->ColliderCenter());
}

void Agents::CreatObj(std::string newGpid, ComponentTypes::Make makeController) {
    gpid = std::move(newGpid);
    SceneObject* object = EntityMgr::LoadEntity(prefabName);
    if (!object) throw MissingData("no model " + prefabName);
    obj = object;
    object->SetLocalPosition(birthPos);
    object->SetLocalEuler(birthDir);
    object->SetLocalScale(Vector3(modelScale));
    object->SetName(gpid);
    // An object from the pool still has the controller of its last unit.
    if (auto* former = object->Get<AgentBaseController>()) object->Remove(former);

    auto* controller = static_cast<AgentBaseController*>(object->Add(makeController));
    agentController = controller;
    // agentController is already set here, so ResetBuff also calls Clear on the new controller,
    // before InitData sets it up.
    if (agentType == AgentType::HERO) {
        heroHurtVaule = 0;
        ResetBuff();
    }
    try {
        controller->InitData(*this);
    } catch (...) {
        // A unit whose controller fails to start must not leave its half-made object in the scene;
        // the caller still gets the exception.
        object->Destroy();
        throw;
    }
}

void Agents::SetAttackGpid(const std::string& attacker) {
    attackGpId = attacker;
    attackAgent = BattleManager::Instance().agentManager->FindAgentById(attacker);
}

void Agents::ClearDelegate() {
    callBack = nullptr;
    killEnemyCallBack = nullptr;
    combatBack = nullptr;
}

void Agents::BeAttacked(const AttackHit& hit, HitList hitList) {
    // A refused blow leaves no trace, not even a call of combatBack. A shield refuses blows only
    // for the lord; other shielded units go on to SetHp.
    if (!obj || Invincible || (agentType == AgentType::MIAN_HERO && isOpenShield)) return;
    beAtkSkillLevelEntity = hit.skillEntity;
    SetHp(hit, hitList);
    // This comes after SetHp so that IsDie already tells whether this blow has killed the unit.
    combatBack(hit.skillEntity, IsDie(), hitList);
}

// curHp may fall below 0, but the gold hook gets no more than the health that was left: with 30
// left, a blow of 50 leaves -20 and reports 30.
void Agents::DeductHp(float v, bool showHarm, bool sceneHarm) {
    preHp = curHp;
    curHp -= v;
    if (showHarm) ShowHarmValue(v, false, false, sceneHarm);
    battleHooks.collectGold(IsDie() ? preHp : v, obj->Position());
}

// Healing stops at the greatest health, yet the number shown is the full cure: at 90 of 100, a
// cure of 20 gives 100 and shows 20.
void Agents::SetCure(float v) {
    if (v == 0) return;
    curHp = std::min(curHp + v, GetMaxHp());
    battleHooks.addHarm({v, false, DamageShowType::CureHp, obj->Position(), offset});
}

// Damage is counted for heroes here and not in DeductHp, so each loss must pass through exactly
// once, either by showHarm or by a separate call.
void Agents::ShowHarmValue(float v, bool crit, bool damageBouns, bool sceneHarm) {
    if (v <= 0) return;
    SetHeroHurtValue(v, sceneHarm);
    // Above the lord there are already the figures of the health, so the number starts lower.
    const Vector3 place = agentType == AgentType::MIAN_HERO ? offset * 0.3f : offset;
    battleHooks.addHarm({v, crit, GetDamageShowType(damageBouns), obj->Position(), place});
}

// Reduction wins over bonus, and bonus over anger. A positive isDamageNeut means reduction, a
// negative one bonus; the unit's physical share is then asked before its magic one, so 0.2 in both
// shows the physical kind.
int Agents::GetDamageShowType(bool damageBouns) const {
    if (isDamageReduce || isDamageNeut > 0 || isOpenShield) {
        if (GetPhysicalNeut() > 0) return DamageShowType::physicalDamageReduce;
        return GetMagicNeut() > 0 ? DamageShowType::magicDamageReduce : DamageShowType::DamageReduce;
    }
    if (isDamageNeut < 0 || damageBouns) {
        if (GetPhysicalNeut() < 0) return DamageShowType::physicalDamageBouns;
        return GetMagicNeut() < 0 ? DamageShowType::magicDamageBouns : DamageShowType::DamageBouns;
    }
    return isKillEnemyAddAnger ? DamageShowType::AddAnger : DamageShowType::None;
}

// The damage by heroes to monsters counts for them; against the world boss only the damage to the boss
// itself. On heroes and the lord nothing is counted: their last "attacker" may be a hero who has healed them.
void Agents::SetHeroHurtValue(float v, bool sceneHarm) {
    if (agentType != AgentType::MONSTER) return;
    if (BattleMode::Current().BossLevel() > 0 && !isWorldBoss) return;
    // Harm from the scene belongs to no hero, but the world boss still reports it below.
    if (!sceneHarm && attackAgent && attackAgent->agentType == AgentType::HERO) {
        attackAgent->AddHeroHurtValue(v);
    }
    if (isWorldBoss) QZMsgDispatcher::FireMsg(SceneEvent::ON_SEND_HARM_VALUE, {v});
}

void Agents::AddHeroHurtValue(float v) {
    if (BattleMode::Current().HeroHarm()) {
        BattleManager::Instance().SetSocietyBossHeroHurtValue(id, v);
    } else {
        // Each blow is rounded by itself, so two blows of 10.4 add 20, not 21.
        heroHurtVaule += std::llrint(v);
    }
}

// The callbacks go first, so nothing that answers the death message can reach the controller
// through them. The message carries the table row, which several monsters may share.
void Agents::DoDie() {
    ClearDelegate();
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_DEAD_EVENT, {id});
    if (obj) BattleManager::Instance().FireBuffCard(obj->Position());
}

}  // namespace lordward
