#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/shell_action.h"
#include "engine/core/random.h"
#include "model_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

// A shell that leaps on from the one it has struck to another one near by.
class ActionDaisySkipSkill : public ActionBase {
    void Begin() override {
        object0->SetPosition(HangPoint().Position());
        left_ = skillData->TargetCount();
        victim_ = Target();
        arc_.Begin(*object0, TargetPoint(), Speed(), 0);
    }

    void Update(float deltaTime) override {
        if (!arc_.Fly(deltaTime)) return;
        Hit(victim_);
        if (--left_ > 0 && Leap()) return ShakeScreen();
        SetEnd();
    }

    // The shell may come down on the same monster, but not if that one is alone.
    bool Leap() {
        const Gpids near =
            CalculateManager::CalculateRoundessEnemy(skillTargetType, object0->Position(), MoveSpeed(2));
        if (near.size() < 2) return false;
        victim_ = {near[std::size_t(Random::Range(0, int(near.size())))]};
        const Agents* next =
            BattleManager::Instance().agentManager->FindAgentById(skillTargetType, victim_.front());
        if (!next) return false;
        const Vector3 middle =
            next->modelEntity ? ToVector3(next->modelEntity->BuffEffectMiddleOffset()) : Vector3(0);
        arc_.Begin(*object0, next->obj->Position() + middle, Speed(), MoveSpeed(1));
        return true;
    }

    Arc arc_;
    Gpids victim_;
    int left_ = 0;
};
REGISTER_ACTION(ActionDaisySkipSkill, SkillDamageType::DAISY_SKIP);

}  // namespace lordward
