/*
 * Builds battles whose opponents are made up: recorded ones that are only watched, and an easy one
 * that the player fights himself. RecordedPvpBattle derives the kind of battle from the play's
 * number, picks made-up players, a boss or waves of monsters for the two sides and hands them to
 * PvpBattle. EasyPvpBattle sets the player against one weak hero, notes the battle on him and pays
 * him if he wins. RewardsOfTeam turns a battle's data into the list of its attackers with their
 * rewards.
 */
#include <cstddef>

#include "server/pvp_battles.h"

namespace lordward::server {
namespace {

// The three roads have five places each, numbered from 0, so 15 is the first place of the single
// point.
constexpr int placesOnRoads = 15;

// Takes people in the order of the list and starts again at its beginning when the end is passed:
// of eight people, first 6 and count 3 give 6, 7 and 0.
Json Players(std::size_t first, std::size_t count, bool isInARow, const World& world) {
    Json players = Json::array();
    for (std::size_t i = first; i < first + count; ++i) {
        const Json player = PvpPlayer(People()[i % People().size()], world);
        players.push_back(isInARow ? InARow(player) : player);
    }
    return players;
}

// A boss: one large hero with many lives.
Json Boss(const World& world) {
    constexpr int grak = 70024, largeGrak = 70241;
    // A whole player is the base, so the boss keeps the other fields of a fighter when his looks
    // and heroes are replaced.
    Json boss = PvpPlayer(People()[4], world);
    boss.update({{"name", "Grak"}, {"icon", grak}, {"iconFrame", 0}, {"level", 60}});
    Json hero = PvpHero(grak, 60, placesOnRoads, "", world);
    hero.update({{"isBoss", true}, {"modelId", largeGrak}});
    for (Json& value : hero["battleProp"]) {
        if (value["attr"] == 1) value["value"] = 120000;
    }
    boss["teamHeros"] = Json::array({hero});
    boss.erase("mainHero");
    return boss;
}

// Waves 0, 1 and 2 have levels 5, 9 and 13. The hero is built only to copy its values; the number
// picks the monster and must not be negative.
Json Wave(int number, const World& world) {
    constexpr int monsters[] = {70002, 70020, 70001};
    const Json hero = PvpHero(monsters[number % 3], 5 + 4 * number, 0, "", world);
    return {{"id", ""},
            {"name", ""},
            {"wave",
             {{"heroId", hero["heroId"]},
              {"level", hero["level"]},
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

Json EasyPvpBattle(Json& player, const World& world) {
    constexpr int play = 40110101, dorn = 70020;
    constexpr std::size_t mostHeroes = 5;  // the most that this play allows
    // Being static, this registers the function on the first call only.
    [[maybe_unused]] static const bool pays =
        OnPvpBattleEnd(play, [](Session& session, const Json&, bool isWin, Reply& out) {
            if (isWin) out.Give(session.Player(), {{Coins, 500}}, false);
        });
    LineUp lineUp;
    for (const Json& hero : player["heroInfo"]) {
        if (lineUp.size() < mostHeroes) lineUp.push_back(hero["heroId"]);
    }
    Json enemy = InARow(PvpPlayer(People()[1], world));
    enemy["teamHeros"] = Json::array({PvpHero(dorn, 1, placesOnRoads, People()[1].gpId, world)});
    const Json battle =
        PvpBattle(play, Json::array({InARow(PvpPlayer(player, lineUp, world))}), Json::array({enemy}));
    player["pvpBattle"] = {{"battleId", battle["battleId"]}, {"id", play}};
    return battle;
}

// Only describes the rewards, the same for each attacker; it adds nothing to a player.
Json RewardsOfTeam(const Json& battle) {
    Json list = Json::array();
    for (const Json& player : battle["attack"]["playerList"]) {
        list.push_back({{"gpId", player["id"]},
                        {"gpName", player["name"]},
                        {"icon", player["icon"]},
                        {"iconFrame", player["iconFrame"]},
                        {"level", player["level"]},
                        {"rewardInfo", {{{"type", 10001}, {"num", 5000}}, {{"type", 10003}, {"num", 3}}}}});
    }
    return {{"battleId", battle["battleId"]}, {"teamRewardInfo", list}};
}

Json RecordedPvpBattle(int playId, const World& world) {
    // In most numbers of plays, the first digits tell the kind of play.
    const int kind = playId / 10000000;
    const bool isOfLords = kind <= 3 && playId != 10111101 && playId != 10110104;
    const bool isOfMany = kind == 5 || kind == 7 || kind == 9 || kind >= 11 || playId == 10111101;
    // Kinds 13 and 15 are battles of many with a single attacker.
    Json attackers = Players(0, isOfMany && kind != 13 && kind != 15 ? 3 : 1, !isOfLords, world), defenders;
    if (kind >= 10 && kind <= 12) {
        defenders = Json::array({Boss(world)});
    } else if (kind >= 13 && kind <= 16) {
        for (int i = 0; i < (kind == 13 ? 1 : 3); ++i) defenders.push_back(Wave(i, world));
    } else {
        // Starts at the fifth person, past the attackers, who are at most the first three. Kind 6
        // has three defenders against one attacker.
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
