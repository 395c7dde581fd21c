#include "battle/skills/shell_action.h"

namespace lordward {

// A shell that comes down where the target stood, and strikes only him.
class ActionAloneParabolaSkill : public ShellAction {
    void Begin() override {
        ShellAction::Begin();
        end_ = TargetPoint();
        arc_.Begin(*object0, end_ + Vector3(0, MoveSpeed(2), 0), Speed(), MoveSpeed(1));
    }

    bool Fly(float deltaTime) override { return arc_.Fly(deltaTime); }
    Vector3 LandingPoint() override { return end_; }
    // The second blow names the target twice, the third three times: each counts more than the last.
    void Fire() override {
        const Gpids target = Target();
        struck_.insert(struck_.end(), target.begin(), target.end());
        Hit(struck_);
    }

    Gpids struck_;
    Arc arc_;
    Vector3 end_{0, 0, 0};
};
REGISTER_ACTION(ActionAloneParabolaSkill, SkillDamageType::ALONE_PARABOLA);

}  // namespace lordward
