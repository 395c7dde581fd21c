#include "battle/skills/pulse_action.h"

namespace lordward {

// Strikes all around the caster. Where nobody is, nothing happens.
class ActionSelfRoundnessSkill : public PulseAction {
    void Begin() override {
        PlaceAtCaster();
        SetHurtTime(ReleaseTime());
    }

    void Fire() override {
        const Gpids found = InCircle(object0->Position());
        if (!found.empty()) Hit(found);
    }
};
REGISTER_ACTION(ActionSelfRoundnessSkill, SkillDamageType::SELFROUNDNESS);

}  // namespace lordward
