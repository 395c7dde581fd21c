/*
 * Ranks the heroes of both camps by skill rate and turns a hero's place into a share between 0 and
 * 1. SortBySkillRate has to run first, since it rebuilds the ranking that GetAngerRate reads.
 */
#include "pvp/simulation/pvp_anger_init_allot_manager.h"

#include <algorithm>

#include "base_entity.pb.h"

namespace lordward {
namespace {

float SortKey(const PvpCampHeroInfo& hero) {
    const float place = float(std::int64_t{hero.index} * 10);
    const float side = hero.campType == PvpCampType::Attack ? 0 : 1;
    // A rate of 0.5 at index 2 of the defence gives 5000 + 20 + 1 = 5021, so place and side decide
    // between equal rates.
    return hero.GetAttrValue(BaseEntity::SkillRate) * 10000 + place + side;
}

}  // namespace

void PvpAngerInitAllotManager::SortBySkillRate(const PvpBattleCampPlayerInfo& attack,
                                               const PvpBattleCampPlayerInfo& defend) {
    std::vector<const PvpCampHeroInfo*> heroes;
    for (const auto* player : {&attack, &defend}) {
        for (const auto& [place, hero] : player->heroes) heroes.push_back(&hero);
    }
    // Ascending, so the highest key comes last.
    std::ranges::stable_sort(heroes, {}, [](const PvpCampHeroInfo* hero) { return SortKey(*hero); });
    ranking_.clear();
    for (const PvpCampHeroInfo* hero : heroes) ranking_.emplace_back(hero->campType, hero->heroId);
}

float PvpAngerInitAllotManager::GetAngerRate(PvpCampType camp, int heroId) const {
    const auto found = std::ranges::find(ranking_, std::pair(camp, heroId));
    // A hero that isn't ranked gets 0, which also covers an empty ranking.
    if (found == ranking_.end()) return 0;
    // Of four heroes the first gets 0.25 and the last 1.
    return float(found - ranking_.begin() + 1) / float(ranking_.size());
}

}  // namespace lordward
