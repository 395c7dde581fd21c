/*
 * Keeps the players' line-ups for battles and works out one where none was saved. A line-up is a
 * list of hero ids by place, with 0 for an empty place, and is stored in battleFormationInfo under
 * its playId and camp. Save checks what a client sends before SaveLineUp stores it; the readers go
 * through SavedLineUp, whose empty result means that nothing was saved. ArenaLineUp and the longer
 * PowerOf then fall back on the strongest heroes.
 */
#include "server/line_ups.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "game_config_pvp_battle_function.pb.h"
#include "net/codes/arena.h"
#include "net/codes/player.h"
#include "pvp/pvp_constants.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Finds the one entry for a playId and camp, where a true camp is the defence. Entries may be
// const or not, so both readers and SaveLineUp can use it and get a fitting iterator.
template <class Entries>
auto FindSaved(Entries& saved, std::int64_t playId, bool isDefence) {
    return std::find_if(saved.begin(), saved.end(), [&](const Json& entry) {
        return entry["playId"] == playId && entry["camp"] == isDefence;
    });
}

// Refuses a line-up unless it has the player's own heroes, each of them once, on open places, and not too
// many.
void Check(const Json& player, const PvpBattleFunctionEntity& play, const Json& formation) {
    constexpr std::size_t mostPlaces = 15;
    if (!formation.is_array() || formation.size() > mostPlaces) throw Refusal{BadRequest};
    std::set<int> heroes;
    for (std::size_t place = 0; place < formation.size(); ++place) {
        if (formation[place] == 0) continue;
        const auto& open = play.battlelineuparray();
        // The table counts places from 1 and the list from 0, so entry 0 is looked up as place 1.
        const bool isOpen = std::find(open.begin(), open.end(), static_cast<int>(place) + 1) != open.end();
        if (!isOpen || !FindHero(player, formation[place])) throw Refusal{BadRequest};
        // insert reports false for a hero who already stands on an earlier place.
        if (!heroes.insert(formation[place].get<int>()).second) throw Refusal{BadRequest};
    }
    // A list with only zeros passes the loop, so it is refused here. An empty saved line-up would
    // otherwise look like a missing one to the readers.
    if (heroes.empty() || heroes.size() > static_cast<std::size_t>(play.maxheronum())) {
        throw Refusal{BadRequest};
    }
}

void Save(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::int64_t playId = Number(in, "playId", 1, 1 << 30);
    const PvpBattleFunctionEntity* play = FindRow<GameConfigPvpBattleFunction>(
        session.world, [&](const PvpBattleFunctionEntity& row) { return row.id() == playId; });
    if (!play) throw Refusal{BadRequest};
    Check(player, *play, in.at("formation"));
    const bool isDefence = in.at("camp").get<bool>();
    const Json entry = {{"playId", playId},
                        {"camp", isDefence},
                        {"formation", in["formation"]},
                        {"hideIndex", Number(in, "hideIndex", -1, play->maxteamnum() - 1)}};
    SaveLineUp(player, entry, out);
    // Until the player saves a line-up for attacks, the client's editor begins with his defenders.
    if (playId == PvpPlayId::Arena) TellLineUp(player, play->id(), ArenaLineUp(player, true), out, false);
    player["lastTeams"].erase(std::to_string(playId));  // team rooms use the player's last choice
}

}  // namespace

void SaveLineUp(Json& player, const Json& entry, Reply& out) {
    Json& saved = player["battleFormationInfo"];
    const auto known = FindSaved(saved, entry["playId"], entry["camp"]);
    // Replaces the entry or appends a new one, so there is at most one for each playId and camp.
    // The cast gives both branches the type void, as the operator needs.
    known == saved.end() ? saved.push_back(entry) : void(*known = entry);
    // Only the changed entry is sent, in a list of one, not the whole list.
    out.Push(NetCall::ON_PLAYER_ADD, {{"battleFormationInfo", {entry}}});
}

LineUp SavedLineUp(const Json& player, int playId, bool isDefence) {
    const Json& saved = player.at("battleFormationInfo");
    const auto found = FindSaved(saved, playId, isDefence);
    return found == saved.end() ? LineUp() : (*found)["formation"].get<LineUp>();
}

LineUp NeededLineUp(const Json& player, int playId, bool isDefence) {
    LineUp lineUp = SavedLineUp(player, playId, isDefence);
    if (lineUp.empty()) throw Refusal{BadRequest};
    return lineUp;
}

// Shows the client a line-up without storing it. A saved one takes precedence, and as long as
// there is none, the suggestion can be worked out anew each time.
void TellLineUp(const Json& player, int playId, const LineUp& lineUp, Reply& out, bool isDefence) {
    if (!SavedLineUp(player, playId, isDefence).empty()) return;
    const Json entry = {{"playId", playId}, {"camp", isDefence}, {"formation", lineUp}, {"hideIndex", -1}};
    out.Push(NetCall::ON_PLAYER_ADD, {{"battleFormationInfo", {entry}}});
}

std::vector<Json> ByPower(const Json& heroes) {
    std::vector<Json> sorted = heroes;
    // The sort is stable, so heroes of equal power keep their order and the same data gives the
    // same line-up every time.
    std::ranges::stable_sort(sorted, std::greater(),
                             [](const Json& hero) { return hero["battleSword"].get<std::int64_t>(); });
    return sorted;
}

LineUp ArenaLineUp(const Json& player, bool isDefence) {
    LineUp lineUp = SavedLineUp(player, PvpPlayId::Arena, isDefence);
    if (!lineUp.empty()) return lineUp;
    // Indexes from 0, filled in this order by falling power. A player with four heroes gets them
    // on 3, 8, 13 and 2, and the other places stay 0.
    constexpr std::size_t places[] = {3, 8, 13, 2, 7, 12};
    const std::vector<Json> heroes = ByPower(player["heroInfo"]);
    lineUp.resize(15);
    for (std::size_t i = 0; i < std::min(heroes.size(), std::size(places)); ++i) {
        lineUp[places[i]] = heroes[i]["heroId"];
    }
    return lineUp;
}

// Ids that match no hero of the player add nothing, so empty places and heroes who are gone need
// no check by the caller.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp) {
    std::int64_t power = 0;
    for (int heroId : lineUp) {
        if (const Json* hero = FindHero(player, heroId)) power += (*hero)["battleSword"].get<std::int64_t>();
    }
    return power;
}

// For an empty line-up, adds up the strongest heroes, at most `most` of them: powers of 50, 90 and
// 70 with a most of 2 give 160.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp, std::size_t most) {
    if (!lineUp.empty()) return PowerOf(player, lineUp);
    std::vector<std::int64_t> powers;
    for (const Json& hero : player["heroInfo"]) powers.push_back(hero["battleSword"]);
    std::ranges::sort(powers, std::greater());
    // The smaller of both sizes lets resize only cut the list, never lengthen it.
    powers.resize(std::min(powers.size(), most));
    return std::accumulate(powers.begin(), powers.end(), std::int64_t{0});
}

const AtFirst atFirst{{"lastTeams", Json::object()}, {"battleFormationInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::TEAM_EMBATTLE_SAVE, "playId camp:flag formation:list hideIndex") = Save;
});

}  // namespace lordward::server
