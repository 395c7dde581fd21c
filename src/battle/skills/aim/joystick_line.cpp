/*
 * Follows the pointer's depth alone: the band stays centred at x = 0, marks the monsters within
 * half its width and is cast where it lies, even if nobody is inside.
 */
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/skills/aim/aiming_control.h"

namespace lordward {

// Lays a band across the whole field, nearer or farther.
class JoystickLine : public AimingControl {
    void InitSomething() override {
        constexpr float halfField = 15;
        line_ = Show("Line", {halfField, LaneWidth() * 0.5f, 1});
    }

    Vector3 Aim(const RayHit& hit) override {
        const Vector3 place(0, line_->Position().y, hit.point.z);
        line_->SetPosition(place);

        std::vector<Agents*> inside;
        for (const auto& monster : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            // The edges count: a band 2 wide at z = 3 takes monsters from z = 2 to z = 4.
            if (std::abs(monster->obj->Position().z - place.z) <= LaneWidth() * 0.5f)
                inside.push_back(monster.get());
        }
        Select(inside);
        return place;
    }

    void Release() override { Cast(line_->Position()); }

    Ref<SceneObject> line_;
};
REGISTER_COMPONENT(JoystickLine);

}  // namespace lordward
