/*
 * Runs the phase in which a room's members put up their heroes, then hands the room to the battle
 * or the search. BeginLineUp creates a team for each position, places the usual heroes of real
 * players and sets timers for made-up members and for the time limit. EndLineUp fills teams that
 * are still empty and remembers what was placed. Pits count from 1, and a pit of 0 means that none
 * is free. Placed heroes are copies, so a hero's later growth doesn't reach the team.
 */
#include "server/team_line_ups.h"

#include <algorithm>

#include "game_config_pvp_battle_function.pb.h"
#include "game_config_team_embattle.pb.h"
#include "net/codes/arena.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/table_rows.h"
#include "server/team_battles.h"
#include "server/team_rooms.h"

namespace lordward::server {
namespace {

constexpr int pits = 5;

PvpBattleFunctionEntity RowOfPlay(const World& world, const Json& room) {
    return Row<GameConfigPvpBattleFunction>(world,
                                            [&](const auto& play) { return play.id() == room["playId"]; });
}

// Whether a pit is free. In a copy, the whole team shares one row of pits.
bool IsFree(int pit, const Json& room, const Json& own) {
    const auto stands = [&](const Json& team) { return FindBy(team["heroInfo"], "index", pit) != nullptr; };
    return IsCopy(room) ? std::none_of(room["teams"].begin(), room["teams"].end(), stands) : !stands(own);
}

// Tries the pits in ascending order, so gaps are filled from the front; 0 if all are taken.
int FreePit(const Json& room, const Json& own) {
    for (int pit = 1; pit <= pits; ++pit) {
        if (IsFree(pit, room, own)) return pit;
    }
    return 0;
}

void PutUpHeroes(const World& world, Json& room, const Person& person, Reply& out) {
    Json& team = TeamOf(room, person.gpId);
    const int limit = HeroLimit(world, room, person.gpId);
    for (const Json& hero : HeroesOf(person, world)) {
        // Asked anew for each hero, as each placement takes a pit. `team` is a reference into the
        // room, so the search sees the heroes just added.
        const int pit = FreePit(room, team);
        if (pit == 0 || int(team["heroInfo"].size()) >= limit) break;
        if (hero["heroId"] == room.value("banned", 0)) continue;
        team["heroInfo"].push_back(PlacedHero(hero, pit));
    }
    team["status"] = 1;
    TellTeams(room, true, out);
}

std::string PlayOf(const Json& room) { return std::to_string(room["playId"].get<int>()); }

// Puts up the player's usual heroes. If a hero's pit is taken by another member, or the play hasn't got it,
// the hero gets another pit.
void PutUpUsualHeroes(const World& world, const Json& player, Json& room) {
    Json& team = TeamOf(room, player["gpId"]);
    Json& placed = team["heroInfo"];
    const auto most = std::size_t(HeroLimit(world, room, player["gpId"]));
    const int open = RowOfPlay(world, room).battlelineuparray_size();
    for (const Json& usual : UsualHeroes(player, room)) {
        // A banned hero is passed over without using up a place, so the next usual hero can still
        // come in.
        if (placed.size() >= most || usual["heroId"] == room.value("banned", 0)) continue;
        // Looks the hero up among those the player owns: one he no longer has is left out, and the
        // others are placed with their present level and power.
        for (const Json& hero : player["heroInfo"]) {
            if (hero["heroId"] != usual["heroId"]) continue;
            const int pit = usual["index"];
            // A remembered pit may not exist in this play: with 3 pits open, a hero from pit 5
            // moves to the lowest free one.
            const bool isFree = pit <= open && IsFree(pit, room, team);
            placed.push_back(PlacedHero(hero, isFree ? pit : FreePit(room, team)));
        }
    }
}

// The line-up with which the player would begin if he were alone in the room.
LineUp UsualLineUp(const World& world, const Json& player, const Json& playId) {
    const Json& gpId = player["gpId"];
    // A temporary room with only the fields that placing heroes reads. If HeroLimit, IsFree or
    // UsualHeroes come to need another field, it must be added here, too. There is no "banned" in
    // it, so a hero banned in the real room can still be part of this line-up.
    Json room = {{"playId", playId},
                 {"captainId", gpId},
                 {"members", Json::array({gpId})},
                 {"teams", Json::array({{{"gpId", gpId}, {"heroInfo", Json::array()}}})}};
    PutUpUsualHeroes(world, player, room);
    LineUp lineUp(pits);
    for (const Json& hero : TeamOf(room, gpId)["heroInfo"]) {
        lineUp.at(hero["index"].get<std::size_t>() - 1) = hero["heroId"];
    }
    return lineUp;
}

// Remembers the heroes that the player has put up. His usual heroes that weren't put up follow after them:
// they may have been banned, or had no room in a larger team. The client's editor then shows the new line-up.
void RememberHeroes(World& world, Json& player, const Json& room, const Json& placed) {
    Json heroes = placed;
    // UsualHeroes reads lastTeams, so this has to run before the new list is stored below. If A, B
    // and C were usual, B is banned, and A, C and D were placed, the result is A, C, D, B.
    for (const Json& hero : UsualHeroes(player, room)) {
        if (heroes.size() < pits && !HasHero(heroes, hero["heroId"])) heroes.push_back(hero);
    }
    // Has to be stored before SaveLineUp is called, because UsualLineUp reads it back through
    // UsualHeroes.
    player["lastTeams"][PlayOf(room)] = heroes;
    Reply news;
    SaveLineUp(player,
               {{"playId", room["playId"]},
                {"camp", false},
                {"formation", UsualLineUp(world, player, room["playId"])},
                {"hideIndex", -1}},
               news);
    Tell(world, player["gpId"], news);
}

}  // namespace

bool HasHero(const Json& heroes, const Json& heroId) { return FindBy(heroes, "heroId", heroId) != nullptr; }

Json UsualHeroes(const Json& player, const Json& room) {
    const Json& last = player["lastTeams"];
    if (last.contains(PlayOf(room))) return last[PlayOf(room)];
    // Until a team has been remembered for this play, the player's saved line-up serves. Its slots
    // hold hero ids, with 0 for none: [0, 7] becomes hero 7 in pit 2.
    const LineUp saved = SavedLineUp(player, room["playId"]);
    Json heroes = Json::array();
    for (int pit = 1; pit <= std::min(pits, int(saved.size())); ++pit) {
        const int id = saved[std::size_t(pit) - 1];
        if (id != 0) heroes.push_back({{"heroId", id}, {"index", pit}});
    }
    return heroes;
}

int HeroLimit(const World& world, const Json& room, const std::string& gpId) {
    if (!IsCopy(room)) return RowOfPlay(world, room).maxheronum();
    // In a copy, the limit depends on how many members the room has, and the captain has one of
    // his own. Without a row for this number, each member may put up one hero.
    const auto* row = FindRow<GameConfigTeamEmbattle>(world, [&](const auto& entry) {
        return entry.playid() == room["playId"] && entry.gamercount() == int(room["members"].size());
    });
    if (!row) return 1;
    return room["captainId"] == gpId ? row->captainherocount() : row->memberherocount();
}

Json& TeamOf(Json& room, const std::string& gpId) {
    Json* team = FindBy(room["teams"], "gpId", gpId);
    // Refuses the request if the player has no team, as the callers use the reference at once.
    if (!team) throw Refusal{BadRequest};
    return *team;
}

void TellTeams(const Json& room, bool isUpdate, Reply& out) {
    out.Push(isUpdate ? NetCall::ON_TEAM_ARRAY_UPDATE : NetCall::ON_TEAM_ARRAY_INFO, room["teams"]);
}

Json PlacedHero(const Json& owned, std::int64_t pit) {
    return {{"heroId", owned["heroId"]},
            {"index", pit},
            {"battleSword", owned["battleSword"]},
            {"level", owned["level"]},
            {"grade", owned["grade"]},
            {"starLevel", owned["starLevel"]}};
}

void BeginLineUp(World& world, Json& room, Reply& out) {
    // Checked before the first change, so a refusal leaves the room as it was.
    if (IsCopy(room) && !IsOpenToday(world, CopyOf(world, room))) throw Refusal{ClosedToday};
    room.update({{"roomStatus", LiningUp}, {"beginEmbattleTime", world.Now()}, {"isMatch", 0}});
    room["teams"] = Json::array();
    // All teams must exist before heroes are placed: placing keeps a reference into this list,
    // which a later push could invalidate. The order counts up from 0 along the positions.
    for (const Json& gpId : room["position"]) {
        room["teams"].push_back(
            {{"gpId", gpId}, {"status", 0}, {"order", room["teams"].size()}, {"heroInfo", Json::array()}});
    }
    for (const Session& player : PlayersIn(world, room)) PutUpUsualHeroes(world, player.Player(), room);
    TellRoom(room, {"roomStatus", "beginEmbattleTime", "isMatch", "banned"}, out);
    TellTeams(room, false, out);
    double seconds = 1;
    for (const Json& gpId : room["position"]) {
        if (!IsMadeUp(gpId)) continue;
        // Made-up members follow at 1, 2, 3 seconds and so on. The id is captured by value, since
        // the loop's reference into the room may be gone when the timer fires.
        LaterInRoom(world, room, seconds++, [gpId](World& later, Json& same, Reply& news) {
            PutUpHeroes(later, same, PersonIn(later, same, gpId), news);
        });
    }
    LaterInRoom(world, room, double(NumberSetting(world, "teamEmbattleTimeLimit")),
                [time = room["beginEmbattleTime"]](World& later, Json& same, Reply& news) {
                    // The time tells this line-up from a later one in the same room. If the
                    // line-up has ended and begun again, an old timer finds another time and does
                    // nothing.
                    if (same["roomStatus"] == LiningUp && same["beginEmbattleTime"] == time)
                        EndLineUp(later, same, news);
                });
}

void EndLineUp(World& world, Json& room, Reply& out) {
    for (const Session& session : PlayersIn(world, room)) {
        Json& team = TeamOf(room, session.gpId);
        const std::size_t most =
            team["heroInfo"].empty() ? std::size_t(HeroLimit(world, room, session.gpId)) : 0;
        for (const Json& hero : ByPower(session.Player()["heroInfo"])) {
            const int pit = FreePit(room, team);
            if (pit == 0 || team["heroInfo"].size() >= most) break;
            if (hero["heroId"] != room.value("banned", 0)) team["heroInfo"].push_back(PlacedHero(hero, pit));
        }
        team["status"] = 1;
    }
    // Done before the search, so a hero that ReplaceHero later brings in because of the rivals'
    // ban isn't remembered as the player's choice.
    for (const Session& session : PlayersIn(world, room)) {
        RememberHeroes(world, session.Player(), room, TeamOf(room, session.gpId)["heroInfo"]);
    }
    TellTeams(room, true, out);
    if (IsCopy(room)) return BeginTeamBattle(world, room, out);
    BeginSearch(world, room, out);
}

void ReplaceHero(World& world, Json& room, const Json& banned) {
    for (Json& team : room["teams"]) {
        auto& placed = team["heroInfo"].get_ref<Json::array_t&>();
        const auto hero =
            std::ranges::find_if(placed, [&](const Json& each) { return each["heroId"] == banned; });
        if (hero == placed.end()) continue;
        const Json* player = world.Player(team["gpId"]);
        const std::vector<Json> owned =
            ByPower(player ? (*player)["heroInfo"] : HeroesOf(PersonIn(world, room, team["gpId"]), world));
        const auto spare = std::ranges::find_if(owned, [&](const Json& other) {
            const Json& id = other["heroId"];
            // The hero to be replaced is still in `placed`, so HasHero rules him out as his own
            // substitute. The room's own ban applies to the substitute as well.
            return id != room.value("banned", 0) && !HasHero(placed, id);
        });
        if (spare != owned.end()) {
            *hero = PlacedHero(*spare, (*hero)["index"]);
        } else if (placed.size() > 1) {
            // Without a spare hero, the banned one is removed, unless he is the last one: then he
            // stays, so that the team isn't empty.
            placed.erase(hero);
        }
    }
}

}  // namespace lordward::server
