#include <glm/geometric.hpp>

#include "battle/calculate/calculate_manager.h"
#include "battle/map/map_manger.h"
#include "battle/skills/bullet_action.h"
#include "battle/units/agents.h"
#include "effect_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Up to three things circle outwards from the middle of the field, where the caster stands. Each strikes whom
// it touches, and after some way may strike him again.
class ActionObjectRotationSkill : public BulletAction {
    void Begin() override {
        constexpr int most = 3;
        MoveCaster(Vector3(0));
        middle_ = CalculateManager::SetEffectPos(attackAgent->modelEntity,
                                                 EffectRow(0) ? EffectRow(0)->EffectOffset() : 0);
        for (int i = 0; i < std::min(most, skillData->SkillEffect().size()); ++i) AddBullet(i, 0);
        lastTurn_.resize(bullets.size());
    }

    void Update(float deltaTime) override {
        if (ChangeNormalSkill()) return SetEnd();
        BulletAction::Update(deltaTime);
        if (startTime >= RestOfAction()) ReturnCaster();
    }

    // The row's steps are for a sixtieth of a second; angles count in whole degrees.
    bool Fly(Bullet& bullet, float deltaTime) override {
        constexpr float steps = 60, radius = 2, wayToNextHit = 4;
        const float distance = MoveSpeed(0, bullet.number) * steps * bullet.age;
        const float angle = float(int(MoveSpeed(1, bullet.number))) * steps * bullet.age;
        const Quaternion turn = FromEuler({0, 120 * float(bullet.number) + angle, 0});
        bullet.object->SetRotation(turn);
        bullet.object->SetPosition(middle_ + turn * Vector3(0, 0, distance));

        HitMet(bullet, radius, deltaTime);
        Vector3& last = lastTurn_[std::size_t(bullet.number)];
        if (glm::distance(last, bullet.object->Position()) > wayToNextHit) {
            last = bullet.object->Position();
            bullet.struck.clear();
        }
        return !MapManger::OutScreenRange(bullet.object->Position());
    }

    Vector3 middle_{0, 0, 0};
    std::vector<Vector3> lastTurn_;
};
REGISTER_ACTION(ActionObjectRotationSkill, SkillDamageType::OBJECT_ROTATION);

}  // namespace lordward
