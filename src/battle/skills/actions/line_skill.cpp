#include "battle/resources/effect_life_time.h"
#include "battle/skills/bullet_action.h"

namespace lordward {

// Sweeps over the whole field, from its left edge to the right one.
class ActionLineSkill : public BulletAction {
    void Begin() override {
        constexpr float leftEdge = -15;
        SceneObject& wave = *AddBullet(0, 0);
        wave.SetPosition({leftEdge, castPoint.y, castPoint.z});
        wave.SetRotation(FromEuler({0, 90, 0}));
        if (SceneObject* line = CreatEffect(1, {0, castPoint.y, castPoint.z}, &wave)) {
            line->GetOrAdd<EffectLifeTime>()->Init(LifeTime(1));
        }
    }

    bool Fly(Bullet& bullet, float deltaTime) override {
        constexpr float period = 0.2f;
        return FlyAhead(bullet, Speed(), deltaTime, period);
    }
};
REGISTER_ACTION(ActionLineSkill, SkillDamageType::LINE);

}  // namespace lordward
