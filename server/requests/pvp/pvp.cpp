/*
 * Ends battles that the client has computed and saves teams of nine places. The running battle is
 * kept in the player's pvpBattle, and both result requests lead to EndBattle, which clears it and
 * calls the function that was registered for the battle's id. Other code adds such functions
 * through OnPvpBattleEnd, so this code needn't know what each kind of battle pays.
 */
#include <algorithm>
#include <utility>

#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "pvp/pvp_constants.h"
#include "server/line_ups.h"

namespace lordward::server {
namespace {

// A static inside a function is made at its first use, so OnPvpBattleEnd may be called while the
// static data of other files is still being set up.
std::map<int, PvpEnd>& Ends() {
    static std::map<int, PvpEnd> ends;
    return ends;
}

// Ends a battle that the client has computed.
void EndBattle(Session& session, const Json& in, bool isWin, Reply& out) {
    Json& player = session.Player();
    // A copy, since pvpBattle is cleared below while the end function still needs the battle.
    const Json battle = player["pvpBattle"];
    if (battle.is_null() || battle["battleId"] != in.at("battleId")) throw Refusal{BadRequest};
    // Cleared before the end function runs, so a result sent twice is refused and anything that
    // function stores here stays.
    player["pvpBattle"] = nullptr;
    out.Push(NetCall::ON_LOAD_PVP_BATTLE_RESULT, {{"isWin", isWin ? 1 : 0}});
    const auto end = Ends().find(battle["id"]);
    if (end != Ends().end()) end->second(session, battle, isWin, out);
}

// Saves a line-up of nine places, 0 for none.
void SaveTeam(Session& session, const Json& in, Reply& out) {
    enum { ArenaAttack = 1, Tower = 3 };
    constexpr std::size_t places = 9;
    Json& player = session.Player();
    const std::int64_t type = Number(in, "teamType", ArenaAttack, Tower);
    const Json team = ReadTeam(player, in.at("team"));
    const bool isEmpty = std::ranges::all_of(team, [](const Json& hero) { return hero == 0; });
    if (team.size() != places || isEmpty) throw Refusal{BadRequest};
    const Json entry = {{"teamType", type}, {"team", team}};
    // EntryOf finds the entry of this type or appends one, and the assignment then replaces all of
    // it. So each type has one team.
    EntryOf(player["teamInfo"], {{"teamType", type}}) = entry;
    out.Push(NetCall::ON_UPDATE_BATTLE_TEAM_INFO, entry);
    // The tower also has the usual editor of line-ups. The line-up that was saved last fights there.
    if (type == Tower) {
        SaveLineUp(player,
                   {{"playId", int{PvpPlayId::MagicTower}},
                    {"camp", false},
                    {"formation", OnRoads(team)},
                    {"hideIndex", -1}},
                   out);
    }
}

}  // namespace

// A second function for the same playId replaces the first. The result lets a caller register from
// the initializer of a static variable.
bool OnPvpBattleEnd(int playId, PvpEnd end) {
    Ends()[playId] = std::move(end);
    return true;
}

const AtFirst atFirst{{"teamInfo", Json::array()}, {"pvpBattle", nullptr}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SUBMIT_BATTLE_RESULT, "battleId:text damageInfo:object isWin? id? taskTime?") =
        [](Session& session, const Json& in, Reply& out) {
            if (in.at("id") != session.Player()["pvpBattle"]["id"]) throw Refusal{BadRequest};
            // Called only for its check of the range; the time itself isn't used.
            Number(in, "taskTime", 0, 3600);
            EndBattle(session, in, Number(in, "isWin", 0, 1) == 1, out);
        };
    on(NetProtocol::ON_SUBMIT_SOCIETY_RESULT, "battleId:text win:flag") = [](Session& session, const Json& in,
                                                                             Reply& out) {
        EndBattle(session, in, in.at("win").get<bool>(), out);
    };
    on(NetProtocol::ON_SAVE_TEAM_INFO, "teamType team:list") = SaveTeam;
});

}  // namespace lordward::server
