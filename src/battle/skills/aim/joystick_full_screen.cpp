#include "battle/battle_manager.h"
#include "battle/skills/aim/aiming_control.h"

namespace lordward {

// There is nothing to choose: the skill strikes all monsters.
class JoystickFullScreen : public AimingControl {
    Vector3 Aim(const RayHit& hit) override {
        std::vector<Agents*> all;
        for (const auto& monster : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            all.push_back(monster.get());
        }
        Select(all);
        return hit.point;
    }

    void Release() override { Cast(Vector3(0)); }
};
REGISTER_COMPONENT(JoystickFullScreen);

}  // namespace lordward
