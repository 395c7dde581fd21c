#include "battle/skills/pulse_action.h"
#include "battle/units/agents.h"

namespace lordward {

// Strengthens the caster and his side, and strikes nobody.
class ActionSelfGainSkill : public PulseAction {
    void Begin() override {
        if (HasHangPoint()) Attach();
        hurtTimeList = {skillReleaseTime};
    }

    void Fire() override { SetBuff({attackAgent->gpid}); }
};
REGISTER_ACTION(ActionSelfGainSkill, SkillDamageType::SELEF_GAIN);

}  // namespace lordward
