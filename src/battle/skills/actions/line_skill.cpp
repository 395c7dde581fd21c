/*
 * Sends a wave from the left edge of the field to the right, striking those it meets on the way. A
 * second effect, if the skill has one, lies along the same line for its own life time.
 */
#include "battle/calculate/skill_kinds.h"
#include "battle/map/map_manger.h"
#include "battle/resources/effect_life_time.h"
#include "battle/skills/bullet_action.h"

namespace lordward {

// Sweeps over the whole field, from its left edge to the right one.
class ActionLineSkill : public BulletAction {
    void Begin() override {
        const Quaternion rotation = object0->Rotation();
        SceneObject& wave = *AddBullet(0, 0);
        wave.SetPosition({SkillKind::leftEdge, castPoint.y, castPoint.z});
        wave.SetRotation(rotation);
        if (SceneObject* line = CreatEffect(1, {0, castPoint.y, castPoint.z}, &wave)) {
            line->GetOrAdd<EffectLifeTime>()->Init(LifeTime(1));
        }
    }

    bool Fly(Bullet& bullet, float deltaTime) override {
        constexpr float period = 0.2f;
        // The wave moves along x alone, however it is turned: at speed 10 a frame of 0.02 takes it
        // 0.2 further. It strikes from the new place.
        bullet.object->SetPosition(bullet.object->Position() + Vector3(Speed() * deltaTime, 0, 0));
        HitMet(bullet, DamageRange(1), deltaTime, period);
        return !MapManger::OutScreenRange(bullet.object->Position());
    }
};
REGISTER_ACTION(ActionLineSkill, SkillDamageType::LINE);

}  // namespace lordward
