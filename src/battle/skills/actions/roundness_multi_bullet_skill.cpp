#include "battle/skills/bullet_action.h"
#include "battle/skills/shell_action.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Shots at one point, each of which strikes all around it.
class ActionRoundnessMulitBulletSkill : public BulletAction {
    void Begin() override {
        for (float start : skillData->DamageCount()) AddBullet(0, start);
    }

    bool Fly(Bullet& bullet, float deltaTime) override {
        const Vector3 end = castPoint + Vector3(0, 1, 0);
        if (!FlyTo(*bullet.object, end, Speed() * deltaTime)) return true;
        if (!std::exchange(hasLanded_, true)) CreatGroupEffect(end);
        ShakeScreen();
        // The buffs are for those whom the shot before has struck.
        SetBuff(struck_);
        struck_ = InCircle(castPoint);
        FireEvent(struck_);
        return false;
    }

    Gpids struck_;
    bool hasLanded_ = false;
};
REGISTER_ACTION(ActionRoundnessMulitBulletSkill, SkillDamageType::MULTI_BULLET_ROUNDNESS);

}  // namespace lordward
