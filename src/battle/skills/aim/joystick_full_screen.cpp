#include "battle/battle_manager.h"
#include "battle/skills/aim/aiming_control.h"
#include "foundation/qz_msg_dispatcher.h"

namespace lordward {

// There is nothing to choose: the skill strikes all monsters.
class JoystickFullScreen : public AimingControl {
    Vector3 Aim(const RayHit& hit) override {
        QZMsgDispatcher::FireMsg(SceneEvent::ON_FULLSCREEN_ATTACK_SHOW, {true});
        std::vector<Agents*> all;
        for (const auto& monster : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            all.push_back(monster.get());
        }
        Select(all);
        return hit.point;
    }

    void Release() override {
        QZMsgDispatcher::FireMsg(SceneEvent::ON_FULLSCREEN_ATTACK_SHOW, {false});
        Cast(Vector3(0));
    }
};
REGISTER_COMPONENT(JoystickFullScreen);

}  // namespace lordward
