#include "battle/skills/shell_action.h"

namespace lordward {

// A shot that follows its target.
class ActionAloneSkill : public ShellAction {
    bool Fly(float deltaTime) override { return FlyTo(*object0, TargetPoint(), Speed() * deltaTime); }
    Vector3 LandingPoint() override { return TargetPoint(); }
    void Fire() override { HitTarget(); }
};
REGISTER_ACTION(ActionAloneSkill, SkillDamageType::ALONE);

}  // namespace lordward
