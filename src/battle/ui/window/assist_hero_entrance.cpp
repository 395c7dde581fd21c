/*
 * Times the entrance of a helping hero with two timers on the fight window: first a light at the
 * birth place, then the hero with a camera shake and the anger for the skills. From then on
 * OnFrame waits for the hero's useSuperSkill and enables the collider once. The hero in
 * BattleManager must be set before Prepare and still be there when the timers fire.
 */
#include "battle/ui/window/assist_hero_entrance.h"

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/hooks.h"
#include "battle/units/agent_hero.h"
#include "config/global_config.h"
#include "engine/stage/box_collider.h"
#include "foundation/clock_timer.h"

namespace lordward {

void AssistHeroEntrance::Prepare(SceneObject* window) {
    if (!BattleManager::Instance().instacneAssistHero) return;
    auto* entrance = window->GetOrAdd<AssistHeroEntrance>();
    constexpr float lightBefore = 4.5f;
    const float at = GlobalConfig::Instance().pveAssistHeroOpenTime;
    // With an open time of 10, the light comes at 5.5 seconds and the hero at 10.
    ClockTimer::AddFixed(window, Bind<&AssistHeroEntrance::ShowLight>(entrance), at - lightBefore);
    ClockTimer::AddFixed(window, Bind<&AssistHeroEntrance::Enter>(entrance), at);
}

void AssistHeroEntrance::ShowLight() {
    CalculateManager::LoadEntity("Effect/70015/70015_chuxian_effect",
                                 BattleManager::Instance().instacneAssistHero->birthPos);
}

void AssistHeroEntrance::Enter() {
    AgentHero& hero = *BattleManager::Instance().instacneAssistHero;
    battleHooks.shakeCamera(0.7f, 10);
    dynamic_cast<AgentHeroController&>(*hero.agentController).ShowHero();
    // The anger comes in two parts, so that both skills become ready.
    hero.SetAnger(hero.skillAnger, false);
    // The rest up to superSkillAnger: with 40 and 100, the parts are 40 and 60.
    hero.SetAnger(hero.superSkillAnger - hero.skillAnger, false);
    awaitsSkill_ = true;
}

void AssistHeroEntrance::OnFrame() {
    const auto& hero = BattleManager::Instance().instacneAssistHero;
    if (!awaitsSkill_ || !hero || !hero->useSuperSkill) return;
    awaitsSkill_ = false;
    if (auto* collider = hero->obj->Get<BoxCollider>()) collider->SetEnabled(true);
}

}  // namespace lordward
