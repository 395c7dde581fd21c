/*
 * Runs the caster to his target, then plays the strike there while he is hidden, and brings him
 * home. Until arrival Update does nothing but Dash; from then on it hands over to the pulse logic,
 * which calls back for the hits and the return.
 */
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/skills/pulse_action.h"
#include "battle/skills/shell_action.h"

namespace lordward {

// The caster dashes to his target, vanishes into the effect that strikes there, and is back on his base.
class ActionHeroOnrushSkill : public PulseAction {
    void Begin() override {
        SetHurtTime(0, AttackSpeed());
        if (!CalculateManager::HaveThisAgent(targetAgent.Get()) || !targetAgent->ActiveSelf())
            return SetEnd();
        Attach();
    }

    void Update(float deltaTime) override {
        if (!BattleManager::Instance().GameStart()) return SetEnd();
        hasArrived_ ? PulseAction::Update(deltaTime) : Dash(deltaTime);
    }

    void Dash(float deltaTime) {
        // Moves him nowhere, but marks him as away, so that ReturnCaster will bring him back after
        // FlyTo has moved him.
        MoveCaster(Caster().Position());
        hasArrived_ = FlyTo(Caster(), TargetPoint(), Speed() * deltaTime);
        // The caster stays upright.
        Caster().LookAt({TargetPoint().x, Caster().Position().y, TargetPoint().z});
        if (!hasArrived_) return;
        // The effect is freed before the caster is hidden, since as his child it would vanish with
        // him.
        object0->SetParent(nullptr, true);
        Caster().SetActive(false);
    }

    void Act(float) override {
        constexpr float away = 0.6f, untilNextAttack = 0.2f;
        // An active caster means that the return is done, so what follows happens once.
        if (startTime < away || Caster().IsActiveSelf()) return;
        Reclaim(object0);
        ReturnCaster();
        if (auto* hero = dynamic_cast<AgentHeroController*>(attackAgent->agentController.Get())) {
            hero->SetCurAttackTime(untilNextAttack);
        }
    }

    void Fire() override { HitTarget(); }
    // Hits still waiting keep the action going past its usual end.
    bool IsOver() const override { return hurtTimeList.empty() && PulseAction::IsOver(); }

    bool hasArrived_ = false;
};
REGISTER_ACTION(ActionHeroOnrushSkill, SkillDamageType::HERO_ONRUSH);

}  // namespace lordward
