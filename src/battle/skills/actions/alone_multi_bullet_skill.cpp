/*
 * Launches a bullet for each entry of the skill's effect list and steers them all at the one
 * target. Each bullet strikes by itself when it arrives.
 */
#include "battle/skills/bullet_action.h"
#include "battle/skills/shell_action.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

// Shots that follow one target: one for each of the skill's effects.
class ActionAloneMultiBulletSkill : public BulletAction {
    void Begin() override {
        for (int i = 0; i < skillData->SkillEffect().size(); ++i) {
            // DamageCount holds start times here: entry i says when bullet i sets off.
            AddBullet(i, NumberAt(skillData->DamageCount(), i));
        }
    }

    bool Fly(Bullet& bullet, float deltaTime) override {
        if (!FlyTo(*bullet.object, TargetPoint(), Speed() * deltaTime)) return true;
        ShakeScreen();
        HitTarget();
        return false;
    }
};
REGISTER_ACTION(ActionAloneMultiBulletSkill, SkillDamageType::ALONE_MULTI_BULLET,
                SkillDamageType::ALONE_MULTI_BULLET_AIM);

}  // namespace lordward
