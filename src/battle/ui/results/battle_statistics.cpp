#include "battle/ui/results/battle_statistics.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "battle/battle_manager.h"
#include "battle/modes/battle_mode.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(BattleStatisticsController);
REGISTER_COMPONENT(BattleStatisticsItem);

namespace {

struct Dealt {
    int heroId;
    std::int64_t damage;
    bool isAssist = false;
};

std::vector<Dealt> DealtByHeroes() {
    const BattleManager& battle = BattleManager::Instance();
    std::vector<Dealt> heroes;
    if (BattleMode::Current().HasStandingBoss()) {
        for (const auto& [id, harm] : battle.societyBossHeroHarmDic)
            heroes.push_back({id, std::llrint(harm)});
    } else {
        if (!battle.agentManager) throw MissingData("there is no battle to tell of");
        for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO)) {
            heroes.push_back({hero->id, hero->heroHurtVaule, hero->isAssist});
        }
    }
    std::stable_sort(heroes.begin(), heroes.end(),
                     [](const Dealt& a, const Dealt& b) { return a.damage > b.damage; });
    return heroes;
}

}  // namespace

void BattleStatisticsController::OnStart() {
    const std::vector<Dealt> heroes = DealtByHeroes();
    std::int64_t total = 0;
    for (const Dealt& hero : heroes) total += hero.damage;
    battleValueLab->SetText(std::to_string(total));
    for (int row = 0; row < int(heroes.size()); ++row) {
        SceneObject* item = preBattleStaticsItem->Copy(grid->Owner());
        item->SetActive(true);
        const Dealt& hero = heroes[std::size_t(row)];
        item->Get<BattleStatisticsItem>()->Init(hero.heroId, hero.isAssist, hero.damage, total, row);
    }
    grid->Reposition();
}

void BattleStatisticsItem::Init(int heroId, bool isAssist, std::int64_t damage, std::int64_t total, int row) {
    constexpr float size = 0.6f;
    const BattleManager& battle = BattleManager::Instance();
    if (battle.assistHero && isAssist) {
        heroItem->SetInfo(heroId, battle.assisHeroLv, battle.assistHeroGrade, battle.assistHeroStarLevel,
                          size);
    } else {
        heroItem->Init(heroId, size);
    }
    const float share = total > 0 ? float(damage) / float(total) : 0;
    mvpObj->SetActive(row == 0);
    bgIcon->SetActive(row % 2 == 1);
    hurtValue->SetText(std::to_string(damage));
    hurtValueRate->SetText(FormatText("{0}%", std::lrint(share * 100)));
    hurtSlider->SetValue(share);
}

}  // namespace lordward
