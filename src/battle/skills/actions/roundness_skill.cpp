#include "battle/skills/shell_action.h"

namespace lordward {

// A shell that strikes all around the place where it comes down.
class ActionRoundnessSkill : public ShellAction {
    void Begin() override {
        ShellAction::Begin();
        end_ = IsNormalSkill() ? TargetPlace() : castPoint;
        arc_.Begin(*object0, end_ + Vector3(0, MoveSpeed(2), 0), Speed(), MoveSpeed(1));
    }

    bool Fly(float deltaTime) override { return arc_.Fly(deltaTime); }
    Vector3 LandingPoint() override { return end_; }
    void Fire() override { Hit(InCircle(end_)); }

    Arc arc_;
    Vector3 end_{0, 0, 0};
};
REGISTER_ACTION(ActionRoundnessSkill, SkillDamageType::PARABOLA_ROUNDNESS);

}  // namespace lordward
