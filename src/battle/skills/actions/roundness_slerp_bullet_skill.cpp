#include <algorithm>

#include "battle/skills/bullet_action.h"
#include "engine/core/random.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Shots at one point that bow to the left or right on their way, and strike all around it.
class ActionRoundnessSlerpBulletSkill : public BulletAction {
    void Begin() override {
        for (float start : skillData->DamageCount()) {
            AddBullet(0, bends_.empty() ? 0 : start);
            const float bend = float(Random::Range(30, 120));
            bends_.push_back(Random::Range(0, 2) == 0 ? -bend : bend);
        }
        start_ = HangPoint().Position();
    }

    // The skill is over once no shot is on its way, also when others were still to come.
    void Update(float deltaTime) override {
        BulletAction::Update(deltaTime);
        const auto flies = [](const Bullet& bullet) { return bullet.age > 0; };
        if (!isEnd && std::ranges::none_of(bullets, flies)) SetEnd();
    }

    bool Fly(Bullet& bullet, float) override {
        constexpr float usual = 0.6f;
        const float duration = MoveSpeed(0) > 0 ? MoveSpeed(0) : usual;
        const float age = std::min(bullet.age, duration);
        Vector3 place = glm::mix(start_, castPoint, age / duration);
        place.x -= bends_[std::size_t(bullet.number)] * age * (duration - age) / 2;
        bullet.object->LookAt(place);
        bullet.object->SetPosition(place);
        if (age < duration) return true;

        CreatGroupEffect(castPoint);
        ShakeScreen();
        if (const Gpids found = InCircle(castPoint); !found.empty()) Hit(found);
        return false;
    }

    Vector3 start_{0, 0, 0};
    std::vector<float> bends_;
};
REGISTER_ACTION(ActionRoundnessSlerpBulletSkill, SkillDamageType::SLERP_BULLTE_ROUNDNESS);

}  // namespace lordward
