/*
 * Looks for enemies around the effect at intervals and moves them towards it from frame to frame.
 * Act fills two lists through Look: caught_ only grows and decides who is pulled, while inside_ is
 * made anew at each look and decides whom Fire strikes.
 */
#include <algorithm>

#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/skills/pulse_action.h"
#include "battle/units/agents.h"

namespace lordward {

// Catches those who come near, and drags them to its middle for as long as it lasts.
class ActionRoundnessVortexSkill : public PulseAction {
    void Begin() override {
        if (IsNormalAttack()) object0->SetPosition(TargetPlace());
    }

    void Act(float deltaTime) override {
        constexpr float period = 0.3f, pull = 2;
        sinceLook_ += deltaTime;
        // The first look comes after 0.3 seconds, so a blow due at 0.2 finds inside_ empty and
        // reaches nobody.
        if (sinceLook_ >= period) {
            sinceLook_ = 0;
            Look();
        }
        if (BattleMode::Current().HasStandingBoss()) return;  // the boss wouldn't walk back
        for (const auto& agent : caught_) {
            // A unit that has left the battle stays in caught_, so it is skipped here.
            if (!CalculateManager::HaveThisAgent(agent.Get()) || !agent->obj) continue;
            agent->obj->SetPosition(
                MoveTowards(agent->obj->Position(), object0->Position(), pull * deltaTime));
        }
    }

    void Look() {
        inside_.clear();
        for (Agents* agent : CalculateManager::CalculateRoundessEnemyAgents(
                 skillTargetType, object0->Position(), DamageRange(0))) {
            inside_.push_back(agent->gpid);
            if (std::ranges::find(caught_, Ref(agent)) == caught_.end()) caught_.emplace_back(agent);
        }
    }

    void Fire() override { Hit(inside_); }

    Gpids inside_;
    std::vector<Ref<Agents>> caught_;
    float sinceLook_ = 0;
};
REGISTER_ACTION(ActionRoundnessVortexSkill, SkillDamageType::ROUNDNESS_VORTEX);

}  // namespace lordward
