#include "battle/skills/bullet_action.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Flies where the caster looks, through all that it meets.
class ActionDirLineMoveSkill : public BulletAction {
  protected:
    void Begin() override { AddBullet(0, 0); }
    bool Fly(Bullet& bullet, float deltaTime) override { return FlyAhead(bullet, Speed(), deltaTime); }
};
REGISTER_ACTION(ActionDirLineMoveSkill, SkillDamageType::DIR_LINE_MOVE);

// Several of them, one after the other.
class ActionDirLineMultiBulletSkill : public ActionDirLineMoveSkill {
    void Begin() override {
        for (float start : skillData->DamageCount()) AddBullet(0, start);
    }
};
REGISTER_ACTION(ActionDirLineMultiBulletSkill, SkillDamageType::DIR_LINE_MULTI_BULLET);

}  // namespace lordward
