#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/aim/aiming_control.h"

namespace lordward {

// Lays a band across the whole field, nearer or farther.
class JoystickLine : public AimingControl {
    void InitSomething() override {
        aimsAtFeet = true;
        constexpr float halfField = 15;
        line_ = Show("Line", {halfField, DamageRange(1) * 0.5f, 1});
    }

    Vector3 Aim(const RayHit& hit) override {
        const Vector3 place(0, line_->Position().y, hit.point.z);
        line_->SetPosition(place);

        const Vector3 toEnd(0, 0, DamageRange(1) * 0.5f), toSide(DamageRange(0) * 0.5f, 0, 0);
        std::vector<Agents*> inside;
        for (const auto& monster : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            const bool isIn = CalculateManager::IsInRect(monster->obj->Position(), place + toEnd - toSide,
                                                         place + toEnd + toSide, place - toEnd + toSide,
                                                         place - toEnd - toSide);
            if (isIn) inside.push_back(monster.get());
        }
        Select(inside);
        return place;
    }

    void Release() override { Cast(line_->Position()); }

    Ref<SceneObject> line_;
};
REGISTER_COMPONENT(JoystickLine);

}  // namespace lordward
