/*
 * Shows a unit's anger as a share of what its skills cost. The first gauge fills up to the cost of
 * the small skill, the second covers the stretch from there to the big one. SetSkillEffect lights
 * the glow, and SetAnger puts it out once the first gauge is below full.
 */
#include "battle/ui/bars/hero_anger_bar.h"

#include "battle/battle_constants.h"
#include "battle/units/agent_assist_tower.h"
#include "battle/units/agent_hero.h"

namespace lordward {

REGISTER_COMPONENT(HeroAngerBar);

void HeroAngerBar::Init(Agents& agent) {
    agent_ = &agent;
    CloseEffect();
    anger2->Owner()->SetActive(agent.agentType == AgentType::HERO);
    SetAnger();
}

void HeroAngerBar::SetAnger() {
    if (!agent_) return;
    const float anger = agent_->CurAnger;
    int small = 0;
    if (const auto* hero = dynamic_cast<const AgentHero*>(agent_.Get())) {
        small = hero->skillAnger;
        const int more = hero->superSkillAnger - small;
        // With costs of 100 and 300, an anger of 150 gives 0.25 here and 1.5 below; Gauge clamps
        // both when it draws.
        anger2->cutRate = more > 0 ? (anger - float(small)) / float(more) : 0;
    } else if (const auto* tower = dynamic_cast<const AgentAssistTower*>(agent_.Get())) {
        small = tower->skillAnger;
    }
    anger1->cutRate = small > 0 ? anger / float(small) : 0;
    if (anger1->cutRate < 1) CloseEffect();
}

void HeroAngerBar::SetSkillEffect(bool isSuper) {
    superAnferEffect->SetActive(isSuper);
    angerEffect->SetActive(!isSuper);
    (isSuper ? anger2 : anger1)->cutRate = 1;
}

void HeroAngerBar::CloseEffect() {
    angerEffect->SetActive(false);
    superAnferEffect->SetActive(false);
}

}  // namespace lordward
