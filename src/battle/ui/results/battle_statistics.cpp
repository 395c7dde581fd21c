/*
 * Lists the damage of each hero with its share of the total. The heroes come from the battle's
 * agent manager, sorted by damage; the controller adds up the total first, since each row needs
 * it, and then copies and fills one item per hero.
 */
#include "battle/ui/results/battle_statistics.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "battle/battle_manager.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(BattleStatisticsController);
REGISTER_COMPONENT(BattleStatisticsItem);

namespace {

using Dealt = AgentManager::TopHero;

std::vector<Dealt> DealtByHeroes() {
    const auto& units = BattleManager::Instance().agentManager;
    if (!units) throw MissingData("there is no battle to tell of");
    std::vector<Dealt> heroes = units->DealtByHeroes();
    // Heroes with equal damage keep the order in which the agent manager gave them.
    std::ranges::stable_sort(heroes, std::greater(), &Dealt::heroHurtVaule);
    return heroes;
}

}  // namespace

void BattleStatisticsController::OnStart() {
    const std::vector<Dealt> heroes = DealtByHeroes();
    std::int64_t total = 0;
    for (const Dealt& hero : heroes) total += hero.heroHurtVaule;
    battleValueLab->SetText(std::to_string(total));
    for (int row = 0; row < int(heroes.size()); ++row) {
        SceneObject* item = preBattleStaticsItem->Copy(grid->Owner());
        item->SetActive(true);
        const Dealt& hero = heroes[std::size_t(row)];
        item->Get<BattleStatisticsItem>()->Init(hero.heroId, hero.isAssist, hero.heroHurtVaule, total, row);
    }
    grid->Reposition();
}

void BattleStatisticsItem::Init(int heroId, bool isAssist, std::int64_t damage, std::int64_t total, int row) {
    constexpr float size = 0.6f;
    // A lent hero is drawn from the battle's own record of him, others by their id.
    const HeroInfo* lent = isAssist ? BattleManager::Instance().assistHero() : nullptr;
    lent ? heroItem->Init(*lent, size) : heroItem->Init(heroId, size);
    // Without any damage all shares are 0 instead of a division by zero.
    const float share = total > 0 ? float(damage) / float(total) : 0;
    mvpObj->SetActive(row == 0);
    bgIcon->SetActive(row % 2 == 1);
    hurtValue->SetText(std::to_string(damage));
    // Each row is rounded alone, so the rows needn't add up to 100: three equal heroes show 33%
    // each.
    hurtValueRate->SetText(FormatText("{0}%", std::lrint(share * 100)));
    hurtSlider->SetValue(share);
}

}  // namespace lordward
