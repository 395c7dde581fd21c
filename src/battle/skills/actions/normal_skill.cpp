#include "battle/calculate/calculate_manager.h"
#include "battle/skills/pulse_action.h"

namespace lordward {

// A blow on the target, as fast as the caster attacks.
class ActionNormalSkill : public PulseAction {
    void Begin() override {
        object0->LookAt(TargetPlace());
        if (HasHangPoint()) Attach();
        SetHurtTime(ReleaseTime(), AttackSpeed());
        for (Shake& shake : shakes) shake.time += ReleaseTime();
        if (!IsNormalAttack()) return;
        shakes.clear();
        CalculateManager::ChangeEffectPlaySpeed(object0.Get(), AttackSpeed());
    }

    void Fire() override { HitTarget(); }
};
REGISTER_ACTION(ActionNormalSkill, SkillDamageType::NORMAL);

}  // namespace lordward
