// The effects of buffs on a unit.
#include <algorithm>
#include <cmath>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "effect_entity.pb.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

// Buffs that hold a unit: while one of them lies on it, the unit stands still and doesn't act.
constexpr int holdingBuffs[] = {BuffType::MotionLess, BuffType::Frozen, BuffType::Bind, BuffType::Immobilized,
                                BuffType::Dizziness};

// Puts an effect back into its pool, which has the name of the effect's resource.
void ReclaimByName(SceneObject* effect) {
    if (effect) EntityMgr::ReclaimObject(effect->Name(), effect);
}

// States are worked out from the buffs that the manager still lists, not counted up and down, so
// its list must be up to date before a unit asks.
bool HasBuff(const Agents& agent, int type, int effect = 0) {
    return BattleManager::Instance().bufferManager->HaveBuffByType(agent.gpid, type, effect);
}

}  // namespace

// The attacker is set first because SetHarm counts the damage for that unit. The null skill tells
// combatBack that a buff, not a blow, has arrived. The lord's shield doesn't stop buffs here;
// SetHarm brings their damage to 0.
void Agents::BeBuff(const BuffResult& result) {
    if (!obj || Invincible) return;
    SetAttackGpid(result.attackGpid);
    SetBuffResult(result);
    combatBack(nullptr, IsDie(), HitList{});
}

void Agents::SetBuffResult(const BuffResult& result) {
    // Harm and cure use the value of the result. Holding, turning and shield buffs ignore it and
    // look up what lies on the unit, so the same call works when a buff begins and when it ends.
    switch (result.type) {
        case BuffType::Harm:
        case BuffType::Burn:
        case BuffType::Toxicosis:
        case BuffType::Bleed:
        case BuffType::Lightning:
        case BuffType::Ignite:
        case BuffType::ThunderGlobeSelfRotate:
            return SetHarm(result.value);
        case BuffType::Cure:
            return SetCure(result.value);
        case BuffType::Dizziness:
        case BuffType::MotionLess:
        case BuffType::Frozen:
        case BuffType::Bind:
        case BuffType::Sleep:
        case BuffType::Immobilized:
            return SetMoveState();
        case BuffType::Reverse:
        case BuffType::Fear:
            return TurnRound();
        case BuffType::Shield:
            return SetShield();
        default:
            return;
    }
}

// The injury ratio comes first, then the shield replaces the result, then it is rounded: 40.6 at a
// ratio of 0.5 becomes 20, but 1 behind a shield, or 0 for the lord.
void Agents::SetHarm(float v) {
    if (v == 0) return;
    BattleManager& battle = BattleManager::Instance();
    if (BattleMode::Current().HasInjuryRatio()) v *= battle.injuryRatio;
    if (isOpenShield) v = agentType == AgentType::MIAN_HERO ? 0 : 1;
    v = std::nearbyint(v);
    // With the effect editor open the number still appears, but no health is lost.
    if (!battle.isEffectEditorOpen) {
        // Showing is switched off here because ShowHarmValue follows below; otherwise the damage
        // would be shown and counted twice.
        DeductHp(v, false, false);
        if (agentType != AgentType::HERO && agentController) agentController->UpdateHpBar();
    }
    ShowHarmValue(v, false, false, false);
}

// Sleep stops only the walking, while the holding buffs stop actions as well. If Frozen ends while
// Bind still lies on the unit, both flags stay set.
void Agents::SetMoveState() {
    isActionMotionless = std::ranges::any_of(holdingBuffs, [this](int type) { return HasBuff(*this, type); });
    isStopMove = isActionMotionless || HasBuff(*this, BuffType::Sleep);
}

// Reverse and Fear may overlap: the second changes nothing, and the unit turns forward only when
// both are gone. SetPathIndex is called just when the direction flips, with isReverse already new.
void Agents::TurnRound() {
    const bool turnsBack = HasBuff(*this, BuffType::Reverse) || HasBuff(*this, BuffType::Fear);
    if (turnsBack == isReverse) return;
    isReverse = turnsBack;
    if (auto* monster = dynamic_cast<AgentMonsterController*>(agentController.Get())) monster->SetPathIndex();
}

void Agents::SetShield() { isOpenShield = HasBuff(*this, BuffType::Shield); }

// Needs the unit's scene object. Buffs of the same type and effect share one object, and a failed
// load stores nothing, so the next buff tries again.
void Agents::CreatBuffEffect(int effectId, int buffType) {
    const std::pair key(buffType, effectId);
    if (effectId == 0 || buffEffects_.contains(key)) return;
    const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(effectId);
    if (!row) return QZDebug::LogCG(FormatText("特效 Id:    {0}    未配置！", effectId));
    const Vector3 place = obj->Position() + CalculateManager::SetEffectPos(modelEntity, row->EffectOffset());
    SceneObject* effect = CalculateManager::LoadEntity(row->Path(), place, nullptr, obj.Get());
    if (!effect) return;
    effect->SetLocalRotation({1, 0, 0, 0});
    buffEffects_[key] = effect;
}

// Call this after the buff has left the manager's list; while a buff of this type with the same
// effect is still there, the effect stays.
void Agents::RemoveBuffEffect(int buffType) {
    std::erase_if(buffEffects_, [this, buffType](const auto& entry) {
        const auto& [key, effect] = entry;
        if (key.first != buffType || HasBuff(*this, buffType, key.second)) return false;
        ReclaimByName(effect.Get());
        return true;
    });
}

// The speed is emptied first, so ResetBuff2 saves and restores an empty change, and the
// controller's Clear already finds the speed without buffs.
void Agents::ResetBuff() {
    ResetMoveSpeed();
    ResetBuff2();
}

void Agents::ResetBuff2() {
    const Modifier speed = ModifierOf(BaseEntity::MoveSpeed);
    modifiers_ = {};
    At(BaseEntity::MoveSpeed) = speed;
    angerRenewal_ = {};
    attackRangeRatio_ = angerSkillDamageBonusRatio_ = randomMultiple_ = 0;
    hpUnderDamageBonusRatio_ = hpUnderRatio_ = hurtIncreaseRatio_ = 0;
    hurtIncreaseGpid_.clear();

    TriggerPassiveSkill = isCrit = isOpenShield = UseStopSkill = false;
    isReverse = isStopMove = isActionMotionless = isStrikeFly = false;
    // The map is emptied before the effects go back to their pools, so the unit no longer refers
    // to objects that others may take.
    for (const auto& [key, effect] : std::exchange(buffEffects_, {})) ReclaimByName(effect.Get());
    if (agentController) agentController->Clear();
    // Cleared last, so an invincible unit still refuses blows and buffs while its controller is
    // being cleared.
    Invincible = false;
}

}  // namespace lordward
