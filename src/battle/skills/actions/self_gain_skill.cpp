#include "battle/skills/pulse_action.h"
#include "battle/units/agents.h"

namespace lordward {

// Strengthens the caster and his side, and strikes nobody.
class ActionSelfGainSkill : public PulseAction {
    void Begin() override {
        if (HasHangPoint()) Attach();
    }

    bool KeepsHitTimes() const override { return false; }

    // A buff that fails gets another try in the next frame.
    void Act(float) override {
        if (startTime >= skillReleaseTime) SetBuff({attackAgent->gpid});
    }

    void Fire() override {}
};
REGISTER_ACTION(ActionSelfGainSkill, SkillDamageType::SELEF_GAIN);

}  // namespace lordward
