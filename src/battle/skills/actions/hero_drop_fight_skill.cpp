#include "battle/skills/action_base.h"

namespace lordward {

// The caster drops onto the point that the player has aimed at, strikes all around it and goes home.
class ActionHeroDropFightSkill : public ActionBase {
    void Begin() override {
        MoveCaster(castPoint);
        object0->SetActive(false);
        SetHurtTime(0, AttackSpeed());
        untilHome_ = RestOfAction();
    }

    void Update(float deltaTime) override {
        constexpr float slam = 0.8f;  // seconds before the caster goes home
        untilHome_ -= deltaTime;
        if (!object0->IsActiveSelf()) {
            if (untilHome_ > slam) return;
            object0->SetActive(true);
            return ShakeScreen();
        }
        if (untilHome_ <= 0) ReturnCaster();
        if (Tick(deltaTime)) Hit(InCircle(castPoint));
        if (startTime >= skillLifeTime && hurtTimeList.empty()) SetEnd();
    }

    float untilHome_ = 0;
};
REGISTER_ACTION(ActionHeroDropFightSkill, SkillDamageType::HERO_DROP_FIGHT);

}  // namespace lordward
