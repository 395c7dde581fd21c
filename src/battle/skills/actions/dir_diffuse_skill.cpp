#include "battle/skills/bullet_action.h"

namespace lordward {

// Strikes a circle; at its end four bullets burst out of it, ahead, back, right and left.
class ActionDirDiffuseSkill : public BulletAction {
    void Begin() override {
        constexpr float burst = 0.5f;  // seconds before the end
        for (float yaw : {0.0f, 180.0f, 90.0f, -90.0f}) {
            SceneObject* bullet = AddBullet(1, LifeTime(0) - burst);
            if (!bullet) continue;
            bullet->SetPosition(castPoint);
            bullet->SetRotation(object0->Rotation() * FromEuler({0, yaw, 0}));
        }
        SetHurtTime(0, AttackSpeed());
    }

    void Update(float deltaTime) override {
        if (Tick(deltaTime)) Hit(InCircle(castPoint));
        FlyBullets(deltaTime);
    }

    bool Fly(Bullet& bullet, float deltaTime) override {
        constexpr float period = 0.05f;
        return FlyAhead(bullet, Speed(1), deltaTime, period);
    }
};
REGISTER_ACTION(ActionDirDiffuseSkill, SkillDamageType::DIRECTION_DIFFUSE);

}  // namespace lordward
