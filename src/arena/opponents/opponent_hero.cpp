/*
 * Builds maps of heroes by id, from server data or from the player's own heroes, and cuts a flat
 * line-up into teams.
 */
#include "arena/opponents/opponent_hero.h"

#include "foundation/entries.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"

namespace lordward {

OpponentHeroes ReadHeroes(const JsonValue& list) {
    OpponentHeroes heroes;
    ForEachEntry(list, [&](const JsonValue& json) {
        const OpponentHero hero = {json.Get("heroId").GetInt(), json.Get("level").GetInt(),
                                   json.Get("grade").GetInt(), json.Get("starLevel").GetInt(),
                                   json.Get("battleSword").GetLong()};
        // If an id comes twice, the later entry stays.
        heroes[hero.heroId] = hero;
    });
    return heroes;
}

OpponentHeroes OwnHeroes(const std::vector<int>& lineUp) {
    OpponentHeroes heroes;
    for (int heroId : lineUp) {
        // Empty places hold 0 and are skipped, as are heroes whom the player no longer has.
        const HeroInfo* own = heroId > 0 ? HeroManager::Instance().GetHeroInfoById(heroId) : nullptr;
        if (own) heroes[heroId] = {heroId, own->level, own->grade, own->starLevel, own->battleSword};
    }
    return heroes;
}

std::vector<int> TeamOf(const std::vector<int>& lineUp, int team) {
    std::vector<int> heroes;
    // Team 1 starts at place 5 and covers places 5 to 9.
    const auto first = static_cast<std::size_t>(team) * heroesInTeam;
    for (std::size_t place = first; place < first + heroesInTeam; ++place) {
        // A short line-up is filled up with 0, so a team has five entries.
        heroes.push_back(place < lineUp.size() ? lineUp[place] : 0);
    }
    return heroes;
}

std::string ServerName(std::int64_t areaId) { return areaId > 0 ? FormatText("S{0}", areaId) : ""; }

}  // namespace lordward
