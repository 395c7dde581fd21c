// Where an action's effects are, and where they take the caster.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/hooks.h"
#include "battle/resources/effect_life_time.h"
#include "battle/skills/action_base.h"
#include "battle/skills/held_effects.h"
#include "effect_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

SceneObject& ActionBase::Caster() const { return *attackAgent->obj; }

// Raises the flag that ReturnCaster looks for. A caster moved without it would not be brought
// home.
void ActionBase::MoveCaster(Vector3 place) {
    isCasterAway_ = true;
    Caster().SetPosition(place);
}

void ActionBase::ReturnCaster() {
    // The flag is cleared by the test itself, so a second call does nothing and several steps of
    // an action may ask for the return. He is made active again because an action may have hidden
    // him meanwhile.
    if (!std::exchange(isCasterAway_, false) || !HasCaster()) return;
    Caster().SetActive(true);
    Caster().SetPosition(attackAgent->birthPos);
}

// The place is refreshed while the target is in the battle and active. After that the last known
// place is returned, so a shot under way still has somewhere to go.
Vector3 ActionBase::TargetPlace() {
    if (CalculateManager::HaveThisAgent(targetAgent.Get()) && targetAgent->ActiveSelf()) {
        targetPlace_ = targetAgent->obj->Position();
    }
    return targetPlace_;
}

// The number is an index into the skill's effect list, not an id of the effect table. The result
// may be null, which HasHangPoint and CreatEffect take as no effect.
const EffectEntity* ActionBase::EffectRow(int effect) const {
    return ViewManager::Instance().GetEffectEntityById(NumberAt(skillData->SkillEffect(), effect));
}

bool ActionBase::HasHangPoint() const {
    const EffectEntity* row = EffectRow(0);
    return row && !row->HangPoint().empty();
}

SceneObject& ActionBase::HangPoint(int effect) const { return HangPointOf(Caster(), EffectRow(effect)); }

void ActionBase::PlaceAtCaster() {
    object0->SetPosition(Caster().Position());
    object0->SetRotation(Caster().Rotation());
}

void ActionBase::Attach() {
    // The parent comes first, since the zero position and angles below are measured from it.
    object0->SetParent(&HangPoint());
    object0->SetLocalPosition(Vector3(0));
    object0->SetLocalEuler(Vector3(0));
}

SceneObject* ActionBase::CreatEffect(int effect, Vector3 place, const SceneObject* rotation) const {
    const EffectEntity* row = EffectRow(effect);
    return row ? CalculateManager::LoadEntity(row->Path(), place, rotation) : nullptr;
}

void ActionBase::CreatGroupEffect(Vector3 place) const {
    if (SceneObject* effect = CreatEffect(1, place)) effect->GetOrAdd<EffectLifeTime>()->Init(LifeTime(1));
}

void ActionBase::CreatPrepareEffect() {
    constexpr float seconds = 3;
    const auto& effects = skillData->AttackPrepareEffect();
    for (int i = 0; i < effects.size(); ++i) {
        SceneObject* effect = LoadHeldEffect(Caster(), effects[i]);
        if (!effect) continue;
        effect->GetOrAdd<EffectLifeTime>()->Init(seconds);
        // Just the second prepare effect of an aimed skill with a target goes on to become the
        // mark; the others stay where they were loaded.
        if (i != 1 || !targetAgent || skillData->SkillDamageType() != SkillDamageType::ALONE_MULTI_BULLET_AIM)
            continue;
        // A mark on the one at whom the bullets will fly.
        const int offset = ViewManager::Instance().GetEffectEntityById(effects[i])->EffectOffset();
        // The mark is let go by the caster before it is placed, or it would move along with him.
        effect->SetParent(nullptr);
        effect->SetPosition(TargetPlace() + CalculateManager::SetEffectPos(targetAgent->modelEntity, offset));
    }
}

void ActionBase::ShakeScreen() const {
    if (!shakes.empty()) battleHooks.shakeCamera(shakes[0].decay, shakes[0].intensity);
}

// The object's name tells the pool where it belongs. Clearing the reference makes a repeated call
// harmless, as when an action gives its effect back before it ends.
void ActionBase::Reclaim(Ref<SceneObject>& object) {
    if (object) EntityMgr::ReclaimObject(object->Name(), object.Get());
    object = nullptr;
}

}  // namespace lordward
