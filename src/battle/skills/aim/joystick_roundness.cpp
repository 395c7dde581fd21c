/*
 * Moves a circle to the point in reach that is nearest to the pointer, marks the monsters inside
 * and casts there, even if there are none. While the tutorial's mark exists, the circle jumps onto
 * it from nearby.
 */
#include <glm/geometric.hpp>

#include "battle/calculate/calculate_manager.h"
#include "battle/skills/aim/aiming_control.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Lays a circle anywhere in reach.
class JoystickRoundness : public AimingControl {
    void InitSomething() override {
        Show("area", Vector3(skillData->AttackRange()));
        center_ = Show("center", Vector3(DamageRange(0)));
    }

    Vector3 Aim(const RayHit& hit) override {
        constexpr float nearWish = 1;
        Vector3 place = InReach(hit.point);
        if (guideMark && glm::distance(place, guideMark->Position()) < nearWish)
            place = guideMark->Position();
        center_->SetPosition(place);
        Select(CalculateManager::CalculateRoundessEnemyAgents(AgentType::MONSTER, place, DamageRange(0)));
        return place;
    }

    void Release() override {
        // The exact comparison works because Aim takes over the mark's own position when it is
        // near.
        if (guideMark && guideMark->Position() != center_->Position()) return Refuse();
        Cast(center_->Position());
    }

    SceneObject* MakeGuide(const GuidedAim& wish) override {
        SceneObject* mark = center_->Copy();
        // Limited like the pointer's place, so that the circle can get there.
        mark->SetPosition(InReach(wish.point));
        return mark;
    }

    Ref<SceneObject> center_;
};
REGISTER_COMPONENT(JoystickRoundness);

}  // namespace lordward
