/*
 * Keeps the circle around the caster and marks those of the skill's camp inside it, or just
 * himself if the camp is SELF. The pointer gives nothing but a direction.
 */
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/aim/aiming_control.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// The skill works around the caster, who only turns.
class JoystickSelfRoundness : public AimingControl {
    void InitSomething() override { Show("area", Vector3(DamageRange(0))); }

    Vector3 Aim(const RayHit& hit) override {
        point_ = hit.point;
        const int camp = skillData->CampType();
        Select(camp == SkillCampType::SELF
                   ? std::vector{attackAgent.Get()}
                   : CalculateManager::CalculateRoundessEnemyAgents(
                         CalculateManager::GetCampType(camp), attackAgent->obj->Position(), DamageRange(0)));
        return point_;
    }

    void Release() override {
        constexpr float step = 0.1f;
        // The place lies at most 0.1 from the caster, so the skill stays with him and yet shows
        // which way he faces.
        Cast(MoveTowards(attackAgent->obj->Position(), point_, step));
    }

    Vector3 point_{0, 0, 0};
};
REGISTER_COMPONENT(JoystickSelfRoundness);

}  // namespace lordward
