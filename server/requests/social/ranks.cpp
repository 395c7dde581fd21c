/*
 * Serves the ranking windows: pages of a ranking, the player's own places, and praise for others.
 * Ranked() builds a ranking from the scores that the two ScoreOf() functions give to made-up and
 * real players, except in the arena, where the ladder sets the order. SendPage() cuts a page out
 * of it and adds to the rows what that ranking shows besides, while SendOwnPlaces() only looks up
 * the player's place. Praise is kept in the record of the player who gives it, so PraiseFor() has
 * to add it up over the world's players.
 */
#include <algorithm>
#include <string>

#include "game_config_equip.pb.h"
#include "game_config_equip_star.pb.h"
#include "game_config_hero.pb.h"
#include "net/codes/social.h"
#include "pvp/pvp_constants.h"
#include "server/arena_ladder.h"
#include "server/challengers.h"
#include "server/line_ups.h"
#include "server/peak/rivals.h"
#include "server/peak/season.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "server/team_line_ups.h"

namespace lordward::server {
namespace {

// The numbers come from the client as `rankType`. SendPage() takes others too, and they rank by
// battle power as Power does.
enum Ranking {
    Power = 0,  // shown only in the player's own window
    Levels = 2,
    Arena = 3,
    Tower = 5,
    Mirror = 6,
    Heroes = 7,
    Cloister = 13,
    Teams = 14,
    Stars = 15,
    ScoreArena = 18,
    Temple = 21
};
// Storey 12 with 30 stars scores 120030, ahead of storey 11 with up to 9999 stars.
constexpr int storey = 10000;  // a storey counts more than all stars

// A made-up player's score in a ranking.
std::int64_t ScoreOf(const Person& person, std::int64_t ranking) {
    // Arena has no case here, since Ranked() turns to the ladder before it asks for scores.
    switch (ranking) {
        case Levels:
            return person.level;
        case Heroes:
            return person.battleSword / 9;  // about that of his best hero
        case Stars:
            return 7 * person.level;
        case Temple:
            return person.level / 2;
        case Mirror:
            // Multiplies before it divides, as 2 / 3 alone would be 0 in whole numbers. Level 30
            // gives 600.
            return person.level * person.level * 2 / 3;
        case ScoreArena:
            return PeakScore(person);
        case Cloister:
            return CloisterWave(person);
        case Teams:
            return person.level * 30;
        case Tower:
            // Level 31 gives 31 / 4 = 7 storeys, so 7 * 10003 - 31 % 3 = 70020: storey 7 with 20
            // stars.
            return person.level / 4 * (storey + 3) - person.level % 3;
        default:
            return person.battleSword;
    }
}

// A real player's score. It must keep to the scale of the overload above, because RankPeople()
// gets both for the same ranking.
std::int64_t ScoreOf(const Session& session, std::int64_t ranking) {
    const Json& player = session.Player();
    if (ranking == Levels) return PlayerLevel(session);
    // Used only for `myScore` in SendPage(); the order in the arena doesn't depend on it.
    if (ranking == Arena) return PowerInArena(player);
    if (ranking == Cloister) return player["cloister"]["highWave"];
    if (ranking == Teams) return player.value("teamArenaScore", std::int64_t{0});
    if (ranking == Tower) {
        const Json& tower = player["magicTowerInfo"];
        return tower["maxStorey"].get<std::int64_t>() * storey + tower["maxStars"].get<std::int64_t>();
    }
    if (ranking == Mirror) return player["mirrorTrialInfo"]["score"];
    if (ranking == ScoreArena) {
        const Json& record = player["peakGame"];
        // Points from another season count as 0, so they give no lead in the present one.
        return record["season"] == PeakNow(session.world).season ? record["score"].get<std::int64_t>() : 0;
    }
    std::int64_t stars = 0;
    if (ranking == Temple) {
        // For a hall that has begun anew, the waves that were cleared before still count.
        for (const Json& camp : player["timeTempleInfo"]["trialInfo"]) {
            // A hall with 3 passed waves and 12 received ones adds 12.
            stars += std::max(camp["passedWave"].get<int>(), camp["receivedWave"].get<int>());
        }
        return stars;
    }
    if (ranking == Heroes) {
        std::int64_t best = 0;
        for (const Json& hero : player["heroInfo"])
            best = std::max(best, hero["battleSword"].get<std::int64_t>());
        return best;
    }
    // Only Stars goes on from here. Power and numbers without a branch end with battle power, like
    // the default case for made-up players.
    if (ranking != Stars) return player["battleSword"];
    for (const Json& chapter : player["chapterInfo"]) {
        for (const Json& wave : chapter["waves"]) stars += wave["star"].get<int>();
    }
    return stars;
}

// The arena's ranking has the places that players have won there, whatever their battle power.
Json RankArena(const Session& session) {
    Json ranking = Json::array();
    for (const std::string& gpId : ArenaLadder(session)) {
        Json row = DescribeInArena(session, gpId);
        // The row isn't in the list yet, so size() + 1 makes the first rank 1. The battle power is
        // only shown as the value and doesn't sort anything.
        row.update({{"rank", ranking.size() + 1}, {"value", row["battleSword"]}});
        ranking.push_back(row);
    }
    return ranking;
}

// The player's window has numbers of its own for the rankings.
void SendOwnPlaces(Session& session, const Json&, Reply& out) {
    Json places = Json::array();
    // The first number is the window's, the second the ranking: Heroes goes out as 2, though its
    // `rankType` is 7.
    for (const auto& [number, type] : {std::pair{1, Levels}, {2, Heroes}, {3, Arena}, {5, Power}}) {
        places.push_back({{"type", number}, {"rank", PlaceOf(session.Player(), Ranked(session, type))}});
    }
    out.Push(NetCall::ON_MYSELF_RANK_INFOS, places);
}

// The equipment of a made-up player's hero: pieces for its first parts, with a star for every ten levels.
Json OutfitOf(const World& world, int heroId, int level) {
    constexpr int parts = 4, quality = 3, levelsToStar = 10;
    Json worn = Json::array();
    // A hero without a row in the table leaves this null; the loop then doesn't start and the
    // outfit is empty.
    const auto* hero = FindRow<GameConfigHero>(world, [&](const auto& row) { return row.id() == heroId; });
    for (int part = 1; hero && part <= parts; ++part) {
        const auto* piece = FindRow<GameConfigEquip>(world, [&](const auto& row) {
            // Material 0 fits any hero; another must be among those that the hero's row lists.
            const bool fits =
                row.material() == 0 || std::ranges::count(hero->equipmaterial(), row.material());
            return row.type() == part && row.quality() == quality && fits;
        });
        // A part without a fitting piece is left out, so the list can be shorter than four.
        if (!piece) continue;
        // Counts the star rows that the level reaches. At level 35 a piece with rows for stars 1
        // to 5 gets 3, since star 4 needs level 40; a piece with only two such rows stops at 2.
        const auto stars =
            std::ranges::count_if(Rows<GameConfigEquipStar>(world).root(), [&](const auto& row) {
                return row.equipid() == piece->id() && row.star() > 0 && row.star() * levelsToStar <= level;
            });
        worn.push_back({{"equipId", piece->id()}, {"level", level}, {"star", stars}});
    }
    return worn;
}

// The hero with which a player stands in the ranking of single heroes.
Json RankedHero(const Session& session, const Person* person, const Json& level) {
    Json hero;
    Json worn = Json::array();
    if (person) {
        hero = ShownHeroes(*person, level, session.world).front();
        worn = OutfitOf(session.world, hero["heroId"], level);
    } else {
        const Json& player = session.Player();
        const Json& heroes = player["heroInfo"];
        // The player must have at least one hero, as max_element() gives the end of an empty list.
        // Of equally strong heroes the first is taken.
        hero = *std::max_element(heroes.begin(), heroes.end(), [](const Json& a, const Json& b) {
            return a["battleSword"] < b["battleSword"];
        });
        // The hero's record has only the ids of his equipment, so they are looked up among the
        // player's pieces. `hero` is a copy, and the player's own record keeps its ids.
        for (const Json& id : hero["equipInfo"]) {
            for (const Json& piece : player["equipInfo"]) {
                if (piece["id"] == id) worn.push_back(piece);
            }
        }
    }
    hero["equipInfo"] = worn;
    return hero;
}

// A player's team in a ranking: his defenders in the arena, or his heroes in the arena for teams of three, or
// else of five.
Json TeamOf(const Json& player, std::int64_t ranking) {
    Json usual = Json::array();
    if (ranking == Arena) {
        for (int hero : ArenaLineUp(player, true)) usual.push_back({{"heroId", hero}});
    } else {
        usual = UsualHeroes(player, {{"playId", int{PvpPlayId::TeamArena3V3}}});
        if (usual.empty()) usual = UsualHeroes(player, {{"playId", int{PvpPlayId::TeamArena5V5}}});
    }
    Json team = Json::array();
    // Goes through the player's heroes rather than the line-up: the team comes in the order of
    // `heroInfo`, and ids of heroes he hasn't got drop out.
    for (const Json& hero : player["heroInfo"]) {
        if (!HasHero(usual, hero["heroId"])) continue;
        Json shown;
        for (const char* key : {"heroId", "level", "grade", "starLevel"}) shown[key] = hero[key];
        team.push_back(shown);
    }
    return team;
}

void SendPage(Session& session, const Json& in, Reply& out) {
    const Json& own = session.Player();
    const auto type = Number(in, "rankType", 1, 1000);
    const std::int64_t score = ScoreOf(session, type);
    // Kept whole beside the page, because the player's own place may lie on another page.
    const Json ranking = Ranked(session, type);
    Json page = PageOf(ranking, Number(in, "page", 1, 50), Number(in, "pageNum", 1, 50));
    for (Json& row : page) {
        const Person* person = FindPerson(row["gpId"]);
        // For a made-up player the asker's session stands in, so below, Player() of this session
        // may be read only where `person` is null.
        const Session player = person ? session : OtherPlayer(session, row["gpId"]);
        if (type == Arena || type == Teams)
            row["teamHeros"] =
                person ? ShownHeroes(*person, row["level"], session.world) : TeamOf(player.Player(), type);
        if (type == Heroes) row["heroInfo"] = RankedHero(player, person, row["level"]);
        if (type == ScoreArena) {
            // This ranking is made from Rivals() instead of People(), so the area is looked up
            // there. Anyone else in it gets the asker's area.
            const Person* rival = FindRival(row["gpId"]);
            row["areaId"] = rival ? Json(AreaOf(*rival)) : own["areaId"];
        }
        if (type == Cloister) {
            row["currWave"] =
                person ? Json(row["level"].get<int>() / 4) : player.Player()["cloister"]["currWave"];
        }
        // Made-up players start with some praise that depends on their level alone: level 33 gives
        // 231 % 40 = 31. What real players gave is added to it.
        row["praiseCount"] = (person ? person->level * 7 % 40 : 0) + PraiseFor(session.world, row["gpId"]);
    }
    const std::int64_t place = PlaceOf(own, ranking);
    // A place of 0 or less goes out as -1.
    out.Push(NetCall::RANK_, {{"myRank", place > 0 ? place : -1},
                              {"myScore", score},
                              {"currWave", own["cloister"]["currWave"]},
                              {"rankInfo", page}});
}

// Praises a player: once a day in each ranking.
void Praise(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto ranking = Number(in, "rankType", 1, 1000);
    // A copy, so a refusal below leaves the day's counts as they were.
    Json given = player["dailyPraiseRankInfo"];
    for (Json& entry : given) {
        if (entry["rankType"] != ranking) continue;
        if (entry["count"] != 0) throw Refusal{DailyLimit};
        entry["count"] = 1;
        Json& praised = player["praised"][Text(in, "targetId")];
        // The first praise for a player finds null here and becomes 1; later ones add to it.
        praised = praised.is_null() ? 1 : praised.get<int>() + 1;
        return out.Change(player, {{"dailyPraiseRankInfo", given}});
    }
    // Reached when the day's list has no entry for this ranking, so only rankings listed in
    // `eachDay` can be praised.
    throw Refusal{BadRequest};
}

}  // namespace

int PraiseFor(const World& world, const std::string& id) {
    int praise = 0;
    // Someone who never praised this player adds 0. SendPage() runs this loop over the players
    // once for each row of a page.
    for (const auto& [gpId, player] : world.players) praise += player["praised"].value(id, 0);
    return praise;
}

Json Ranked(const Session& session, std::int64_t type) {
    if (type == Arena) return RankArena(session);
    return RankPeople(
        session, [&](const Person& person) { return ScoreOf(person, type); },
        [&](const Session& player) { return ScoreOf(player, type); },
        type == ScoreArena ? Rivals() : People());
}

// Has to be an object from the start, since PraiseFor() calls value() on it, which throws on null.
const AtFirst atFirst{{"praised", Json::object()}};
const EachDay eachDay{
    {"dailyPraiseRankInfo",
     {{{"rankType", 3}, {"count", 0}}, {{"rankType", 7}, {"count", 0}}, {{"rankType", 100}, {"count", 0}}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::GET_COMMON_RANK_INFO, "rankType page pageNum") = SendPage;
    on(NetProtocol::GET_MYSELF_RANK_INFO) = SendOwnPlaces;
    on(NetProtocol::ON_PRAISE, "rankType targetId:text") = Praise;
});

}  // namespace lordward::server
