#include "battle/skills/pulse_action.h"

namespace lordward {

// Strikes all around the point that the player has aimed at, or around the target of a normal attack.
class ActionRoundnessTargetPointSkill : public PulseAction {
    void Begin() override {
        if (IsNormalSkill()) object0->SetPosition(TargetPlace());
    }
    void Fire() override { Hit(InCircle(object0->Position())); }
};
REGISTER_ACTION(ActionRoundnessTargetPointSkill, SkillDamageType::TARGET_POINT_ROUNDNESS);

}  // namespace lordward
