// Pooled objects of effects.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/resources/pve_resources.h"
#include "engine/stage/animator.h"
#include "engine/stage/effect.h"
#include "model_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

// Gives null when the pool has no object for the path, so callers must check the result.
SceneObject* CalculateManager::LoadEntity(const std::string& path, Vector3 position,
                                          const SceneObject* rotation, SceneObject* parent) {
    SceneObject* object = EntityMgr::LoadEntity(path);
    if (!object) return nullptr;
    // The name is the key under which the object is later given back to the pool, as the circling
    // balls do.
    object->SetName(path);
    // The effect may still hang on the unit that it was shown on before.
    object->SetParent(nullptr);
    // Place and turn are set while the object has no parent, so they are meant in the world and
    // not relative to a unit.
    object->SetPosition(position);
    object->SetRotation(rotation ? rotation->Rotation() : Quaternion(1, 0, 0, 0));
    if (parent) object->SetParent(parent, true);
    // Comes after the parent is set, and clears any size left from an earlier use.
    object->SetLocalScale(Vector3(1));
    return object;
}

Vector3 CalculateManager::SetEffectPos(const ModelEntity* model, int offsetType) {
    if (!model || offsetType < EffectOffsetType::MIDDLE || offsetType > EffectOffsetType::UP)
        return Vector3(0);
    Vector3 middle = ToVector3(model->BuffEffectMiddleOffset());
    // The top is reckoned from the middle: a middle at height 0.9 gives 2 * 0.9 + 0.2 = 2.0. x and
    // z stay those of the middle.
    if (offsetType == EffectOffsetType::UP) middle.y = 2 * middle.y + 0.2f;
    return middle;
}

void CalculateManager::ChangeEffectPlaySpeed(SceneObject* object, float speed) {
    // Speeds are set, not multiplied, so repeated calls do not add up and a speed of 1 undoes an
    // earlier one.
    for (Animator* animator : object->GetAllBelow<Animator>(true)) animator->speed = speed;
    for (Effect* effect : object->GetAllBelow<Effect>(true)) effect->speed = speed;
}

// The heroes must already be in the agent list with their controllers and skills, since the
// effects are found through them.
void CalculateManager::CacheSkillEffect() {
    for (const auto& hero : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        const auto* controller = dynamic_cast<AgentHeroController*>(hero->agentController.Get());
        if (!controller) continue;
        for (const SkillLevelEntity* skill : {controller->specailSkill, controller->superSkill}) {
            // Only skills that strike an area are prepared, as these need many effects at one
            // time.
            if (!skill || !IsScopeSkill(skill->SkillDamageType())) continue;
            const std::string path = ViewManager::Instance().GetPathById(skill->BeAttackerEffect());
            if (path.empty()) continue;
            PveResources::AsyncInstantiate(path, 10);
            // Asked for once per prepared skill, so two such skills request 10 of each.
            PveResources::AsyncInstantiate(ConstantPrefab::Energy, 5);
            PveResources::AsyncInstantiate(ConstantPrefab::DieEffect, 5);
        }
    }
    // Stands outside the loop, so it is requested once, even when no hero has such a skill.
    PveResources::AsyncInstantiate(ConstantPrefab::EnergyTick, 5);
}

}  // namespace lordward
