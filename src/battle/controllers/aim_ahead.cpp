#include "battle/controllers/aim_ahead.h"

#include <glm/geometric.hpp>

#include "battle/calculate/skill_kinds.h"
#include "battle/controllers/agent_monster_controller.h"
#include "effect_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"

namespace lordward {
namespace {

// Seconds from the release until the skill's first effect strikes at a point.
float FlightTime(const SkillLevelEntity& skill, Vector3 from, Vector3 to) {
    const EffectEntity* effect =
        ViewManager::Instance().GetEffectEntityById(NumberAt(skill.SkillEffect(), 0));
    if (!effect) return 0;
    const SkillKind* kind = FindSkillKind(skill.SkillDamageType());
    const SkillKind::Flight flight = kind ? kind->flight : SkillKind::BySpeed;
    if (flight == SkillKind::ForItsLife) return effect->LifeTime();
    const float speed = NumberAt(effect->MoveSpeed(), 0);
    if (speed <= 0) return 0;
    switch (flight) {
        case SkillKind::FromLeftEdge:
            return (to.x - SkillKind::leftEdge) / speed;
        case SkillKind::InSteps:
            return glm::length(to) / (speed * 60);
        case SkillKind::ForATime:
            return speed;
        default:
            return glm::distance(from, to) / speed;
    }
}

}  // namespace

std::optional<Vector3> PlaceWhenStruck(const SkillLevelEntity& skill, Vector3 caster, const Agents& target) {
    Vector3 place = target.obj->Position();
    const auto* walk = dynamic_cast<const AgentMonsterController*>(target.agentController.Get());
    if (!walk) return place;
    // The target's place when the skill strikes depends on the length of the flight, and that on the place: a
    // few rounds come near enough.
    for (int i = 0; i < 3; ++i) {
        const float seconds =
            skill.SkillReleaseTime() + FlightTime(skill, caster, place) + NumberAt(skill.DamageCount(), 0);
        if (walk->WillArriveIn(seconds)) return {};
        place = walk->PlaceIn(seconds);
    }
    const SkillKind* kind = FindSkillKind(skill.SkillDamageType());
    const bool isAroundCaster = kind && kind->traits & SkillKind::AroundCaster;
    if (isAroundCaster && glm::distance(place, caster) > NumberAt(skill.DamageRange(), 0)) return {};
    return place;
}

}  // namespace lordward
