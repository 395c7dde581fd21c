// Skills that send monsters back to the beginning of their way; the monsters do that themselves.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/pulse_action.h"
#include "battle/units/agent_monster.h"

namespace lordward {

class ActionTransferAloneSkill : public PulseAction {
    bool KeepsHitTimes() const override { return false; }

    void Begin() override {
        SetBuff(Target());
        hurtTimeList = {skillLifeTime};
    }

    void Act(float) override {
        if (!CalculateManager::HaveThisAgent(targetAgent.Get()) || !targetAgent->ActiveSelf()) SetEnd();
    }

    void Fire() override { FireEvent(Target()); }
};
REGISTER_ACTION(ActionTransferAloneSkill, SkillDamageType::TRANSFER_ALONE);

// Everybody who stood in the circle at the time of the cast. The second effect shows where they come back.
class ActionTransferGroupSkill : public PulseAction {
    void Begin() override {
        skillLifeTime = LifeTime(1);
        struck_ = InCircle(object0->Position());
        SetBuff(struck_);
    }

    void Fire() override {
        if (!std::exchange(areGatesOpen_, true)) OpenGates();
        FireEvent(struck_);
    }

    void OpenGates() {
        std::vector<Vector3> places;
        for (const std::string& gpid : struck_) {
            const auto* monster = dynamic_cast<AgentMonster*>(
                BattleManager::Instance().agentManager->FindAgentById(skillTargetType, gpid));
            if (!monster || monster->pathNodes.size() < 2) continue;
            const Vector3 place = monster->pathNodes[1];
            if (std::ranges::find(places, place) != places.end()) continue;
            places.push_back(place);
            CreatGroupEffect(place);
        }
    }

    Gpids struck_;
    bool areGatesOpen_ = false;
};
REGISTER_ACTION(ActionTransferGroupSkill, SkillDamageType::TRANSFER_GROUP);

}  // namespace lordward
