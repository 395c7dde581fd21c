#include <cstddef>

#include "server/pvp_battles.h"

namespace lordward::server {
namespace {

constexpr int kPlacesOnRoads = 15;

/// Who fights on the middle road alone stands on a place from 15 on.
Json InARow(Json player) {
    for (std::size_t i = 0; i < player["teamHeros"].size(); ++i) {
        player["teamHeros"][i]["index"] = kPlacesOnRoads + i;
    }
    player.erase("mainHero");
    return player;
}

Json Players(std::size_t first, std::size_t count, bool isInARow, const World& world) {
    Json players = Json::array();
    for (std::size_t i = first; i < first + count; ++i) {
        const Json player = PvpPlayer(People()[i % People().size()], world);
        players.push_back(isInARow ? InARow(player) : player);
    }
    return players;
}

/// One large hero of many lives.
Json Boss(const World& world) {
    const Person& person = People()[4];
    Json boss = PvpPlayer(person, world);
    Json hero = PvpHero(70009, 60, kPlacesOnRoads, person.gpId, world);
    hero["isBoss"] = true;
    for (Json& value : hero["battleProp"]) {
        if (value["attr"] == 1) value["value"] = 120000;
    }
    boss["teamHeros"] = Json::array({hero});
    boss.erase("mainHero");
    return boss;
}

Json Wave(int number, const World& world) {
    constexpr int kMonsters[] = {70002, 70020, 70001};
    const Json hero = PvpHero(kMonsters[number % 3], 5 + 4 * number, 0, "", world);
    return {{"id", ""},
            {"name", ""},
            {"wave",
             {{"heroId", hero["heroId"]},
              {"modelId", hero["modelId"]},
              {"totalNum", 6},
              {"intervalTime", 3},
              {"skill", hero["skill"]},
              {"battleProp", hero["battleProp"]}}}};
}

Json Guild(const char* id, const char* name, const char* lord, int sign) {
    return {{"societyId", id}, {"name", name},    {"icon", sign},     {"iconBg", sign},
            {"frame", sign},   {"frameBg", sign}, {"lordName", lord}, {"level", 5 + sign}};
}

}  // namespace

Json RecordedPvpBattle(int playId, const World& world) {
    // The kinds of play are told by the first digits of most of their numbers.
    const int kind = playId / 10000000;
    const bool isOfLords = kind <= 3 && playId != 10111101 && playId != 10110104;
    const bool isOfMany = kind == 5 || kind == 7 || kind == 9 || kind >= 11 || playId == 10111101;
    Json attackers = Players(0, isOfMany && kind != 13 && kind != 15 ? 3 : 1, !isOfLords, world), defenders;
    if (kind >= 10 && kind <= 12) {
        defenders = Json::array({Boss(world)});
    } else if (kind >= 13 && kind <= 16) {
        for (int i = 0; i < (kind == 13 ? 1 : 3); ++i) defenders.push_back(Wave(i, world));
    } else {
        defenders = Players(4, isOfMany || kind == 6 ? 3 : 1, !isOfLords, world);
    }
    Json battle = PvpBattle(playId, attackers, defenders, true);
    if (kind == 17) {
        battle["attack"]["societyInfo"] = Guild("g1", "Northwatch", "Mira", 1);
        battle["defend"]["societyInfo"] = Guild("g2", "Lanterns", "Sela", 2);
    }
    return battle;
}

}  // namespace lordward::server
