/*
 * Runs the knock-out finals of the groups king and master: it shows the bracket, takes bans and
 * bets, pays winnings, honours champions and replays fights. Handlers ask PeakBracket for the
 * matches anew, and a match's id is its place in that list, counted from 1. Bets lie in the
 * player's peakBets, newest first; isWin is -1 until a bet is settled, and due holds winnings not
 * yet handed out. TakeWinnings collects them for the bet list and for PayPeakBets, which pays by
 * mail. Former champions are kept in world.peakFinals.
 */
#include <algorithm>
#include <array>
#include <charconv>

#include "net/codes/arena.h"
#include "pvp/pvp_constants.h"
#include "server/peak/bracket.h"
#include "server/peak/rivals.h"
#include "server/peak/season.h"
#include "server/profile.h"
#include "server/requests/arena/arena.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int betBefore = 6101;

std::string GroupOf(const Json& in) {
    const std::string group = Text(in, "groupName");
    if (group != "king" && group != "master") throw Refusal{BadRequest};
    return group;
}

// Expects the matches ordered by stage: a new round opens whenever the stage differs from that of
// the last round, so mixed stages would show the same step twice.
Json ShowRounds(const Session& session, const std::vector<PeakMatch>& matches) {
    Json rounds = Json::array();
    for (const PeakMatch& match : matches) {
        if (rounds.empty() || rounds.back()["step"] != match.stage) {
            rounds.push_back({{"step", match.stage}, {"groupInfo", Json::array()}});
        }
        Json shown = {{"teamId", match.id},
                      {"isWin", match.isWin},
                      {"attack", PeakHead(session.world, match.attacker)},
                      {"defend", PeakHead(session.world, match.defender)}};
        if (match.isWin >= 0) shown["logId"] = match.logId;
        rounds.back()["groupInfo"].push_back(shown);
    }
    return rounds;
}

void SendBracket(Session& session, const Json& in, Reply& out) {
    constexpr std::size_t quarterCount = 4;
    const std::string group = GroupOf(in);
    const std::vector<PeakMatch> bracket = PeakBracket(session, group);
    std::array<std::vector<PeakMatch>, quarterCount> quarters;
    std::vector<PeakMatch> finals;
    std::size_t of32 = 0, of16 = 0;
    for (const PeakMatch& match : bracket) {
        if (match.stage == Last32) {
            // The 16 matches of the first round go to the quarters in fours: matches 0 to 3 land
            // in quarter 0, and 12 to 15 in quarter 3. The eight of the next round go in pairs.
            // More matches than that would index past the array.
            quarters[of32++ / 4].push_back(match);
        } else if (match.stage == Last16) {
            quarters[of16++ / 2].push_back(match);
        } else {
            finals.push_back(match);
        }
    }
    Json groups = Json::array();
    for (const auto& quarter : quarters) groups.push_back({{"teamInfo", ShowRounds(session, quarter)}});
    const PeakMatch* own = OwnMatch(session, bracket);
    out.Push(NetCall::GET_OUT_GAME_INFO, {{"groupBattleInfo", groups},
                                          {"championInfo", ShowRounds(session, finals)},
                                          {"myTeamId", own ? own->id : 0}});
}

// Relies on the bracket being ordered by id: id 1 is the first entry. While 16 matches are drawn,
// id 20 is refused, since it isn't in the list yet.
PeakMatch FindMatch(Session& session, const std::string& group, std::int64_t id) {
    const std::vector<PeakMatch> bracket = PeakBracket(session, group);
    if (id < 1 || id > static_cast<std::int64_t>(bracket.size())) throw Refusal{BadRequest};
    return bracket[static_cast<std::size_t>(id) - 1];
}

Json Bets(const Session& session) { return session.Player()["peakBets"]; }

// A bet carries the match's logId as text in id. Its own logId doesn't serve here, as it is 0 when
// the bet is placed.
bool IsBetOn(const Json& bet, const PeakMatch& match) { return bet["id"] == std::to_string(match.logId); }

void SendMatch(Session& session, const Json& in, Reply& out) {
    const std::string group = GroupOf(in);
    const PeakMatch match = FindMatch(session, group, Number(in, "teamId", 1, 1000));
    // The support shown comes from the id and not from bets, so it is the same whenever the match
    // is opened. It lies between 3000 and 6999 of 10000: id 1 gives 3137 for the attacker and 6863
    // for the defender, id 30 gives 3000 + 4110 % 4000 = 3110.
    const int support = 3000 + match.id * 137 % 4000;
    const auto side = [&](const std::string& gpId, int share) {
        Json shown = PeakPlayer(session.world, match, gpId);
        shown.update(
            {{"banHeroId", BannedBy(session.world, match, gpId)}, {"supportRate", share}, {"betRate", 2}});
        return shown;
    };
    Json own = Json::array();
    for (const Json& bet : Bets(session)) {
        if (IsBetOn(bet, match)) own.push_back({{"gpId", bet["betId"]}, {"betNum", bet["betNum"]}});
    }
    out.Push(NetCall::GET_OUT_GAME_MATCH_INFO, {{"attack", side(match.attacker, support)},
                                                {"defend", side(match.defender, 10000 - support)},
                                                {"myBetInfo", own}});
}

void Ban(Session& session, const Json& in, Reply&) {
    const std::int64_t hero = Number(in, "heroId", 0, 1 << 30);
    const std::string group = PeakGroup(session);
    const std::vector<PeakMatch> bracket = PeakBracket(session, group);
    const PeakMatch* match = group.empty() ? nullptr : OwnMatch(session, bracket);
    if (!match) throw Refusal{BadRequest};
    BanHero(session.world, *match, session.gpId, hero);
}

// Removes the oldest bets, but none that hasn't been paid yet.
void ForgetOldBets(Json& bets) {
    constexpr std::size_t kept = 20;
    // New bets are inserted in front, so the oldest are at the end. Going backwards, an erased
    // entry doesn't shift those still to be looked at: with 23 bets, the indexes 22, 21 and 20 are
    // checked. Open and unpaid bets stay, so the list can be longer than 20.
    for (std::size_t i = bets.size(); i-- > kept;) {
        if (bets[i]["isWin"] != -1 && !bets[i].contains("due")) bets.erase(i);
    }
}

// Places a bet: one on each match, until it is decided. A player with less than the smallest stake may bet
// all that he has.
void Bet(Session& session, const Json& in, Reply& out) {
    const std::string group = GroupOf(in), target = Text(in, "targetGpId");
    const PeakMatch match = FindMatch(session, group, Number(in, "teamId", 1, 1000));
    const Json range = Setting(session.world, "summitBetNumRange");
    // With a range from 10 and 4 coins in the bag the lower bound is 4; with no coins it is 1,
    // which keeps a stake of 0 out of range.
    const std::int64_t least =
        std::min(range.at(0).get<std::int64_t>(), ItemCount(session.Player(), PeakCoins));
    const std::int64_t stake = Number(in, "betNum", std::max<std::int64_t>(least, 1), range.back());
    if (match.isWin >= 0 || PeakNow(session.world).stage == Draw) throw Refusal{BadRequest};
    if (target != match.attacker && target != match.defender) throw Refusal{BadRequest};
    Json& bets = session.Player()["peakBets"];
    for (const Json& bet : bets) {
        if (IsBetOn(bet, match)) throw Refusal{betBefore};
    }
    out.Take(session.Player(), {{PeakCoins, stake}});
    // Season, group and teamId lead back to the match when the bet is settled. The heads of both
    // players are stored too, because RecordedMatch takes their ids from here when the match is no
    // longer in the current bracket.
    const Json placed = {{"id", std::to_string(match.logId)},
                         {"season", PeakNow(session.world).season},
                         {"attack", PeakHead(session.world, match.attacker)},
                         {"defend", PeakHead(session.world, match.defender)},
                         {"isWin", -1},
                         {"betId", target},
                         {"betNum", stake},
                         {"winNum", -1},
                         {"createAt", session.world.Now()},
                         {"groupName", group},
                         {"teamId", match.id},
                         {"logId", 0}};
    bets.insert(bets.begin(), placed);
    ForgetOldBets(bets);
}

// The winnings of all bets that have ended since the last call.
std::int64_t TakeWinnings(Session& session) {
    const Json season = PeakRecord(session)["season"];  // settles the bets of the last season
    std::int64_t won = 0;
    for (Json& bet : session.Player()["peakBets"]) {
        // FindMatch looks into the current bracket, so bets of another season are left out here.
        // An undecided match is skipped and its bet stays open for a later call.
        if (bet["isWin"] == -1 && bet["season"] == season) {
            const PeakMatch match = FindMatch(session, bet["groupName"], bet["teamId"]);
            if (match.isWin < 0) continue;
            SettleBet(bet, match);
        }
        // Erasing due marks the bet as paid: the next call adds 0 for it. So the caller must hand
        // out the returned sum, as it won't be returned again.
        won += bet.value("due", std::int64_t{0});
        bet.erase("due");
    }
    return won;
}

void SendBets(Session& session, const Json& in, Reply& out) {
    const std::int64_t since = LastLogTime(session, in, "lastLoadTime");
    // Has to come before the bets are read, so that the list shows the results just settled.
    const std::int64_t won = TakeWinnings(session);
    if (won > 0) out.Give(session.Player(), {{PeakCoins, won}});
    Json news = Json::array();
    for (const Json& bet : Bets(session)) {
        if (bet["createAt"] > since) news.push_back(bet);
    }
    out.Push(NetCall::GET_BET_HISTORY, news);
}

// The champions

bool IsOver(const World& world) { return PeakNow(world).stage == Champion; }

// A season's champion, as he was when he won.
Json WinnerOf(Session& session, std::int64_t season) {
    World& world = session.world;
    // The king bracket ends with the final. Its winner is known when the season is over, which the
    // callers check first.
    if (season == PeakNow(world).season) {
        const PeakMatch final = PeakBracket(session, "king").back();
        return PeakPlayer(world, final, final.Winner());
    }
    BeginPeakSeason(world);
    const std::string id = std::to_string(season);
    Json& finals = world.peakFinals;
    // A former champion is put together once and then kept, so what he changes later doesn't show.
    // The rival is fixed by the season: season 20 has Rivals()[6].
    if (!finals["champions"][id].contains("gpId")) {
        // If no player of this server took part in the season, a rival won it. For other seasons, an older
        // server has kept the champion's id.
        std::string gpId = Rivals()[static_cast<std::size_t>(season % 7)].gpId;
        if (finals["titles"].contains(id)) gpId = finals["titles"][id];
        Json champion = PeakHead(world, gpId);
        champion.update(PeakLineUp(world, gpId));
        finals["champions"][id] = champion;
    }
    return finals["champions"][id];
}

Json ChampionOf(Session& session, std::int64_t season) {
    const std::string id = std::to_string(season);
    const Json& player = session.Player();
    Json champion = WinnerOf(session, season);
    // WinnerOf returns a copy, so these fields for the asking player don't get into the champion
    // that is kept for everybody.
    champion.update({{"id", id},
                     {"isSameArea", champion["areaId"] == player["areaId"] ? 1 : 0},
                     {"receiveInfo", player["peakHonours"].value(id, Json::array())}});
    return champion;
}

void SendChampions(Session& session, const Json&, Reply& out) {
    const std::int64_t season = PeakNow(session.world).season;
    Json current = Json::object(), history = Json::array();
    if (IsOver(session.world)) current = ChampionOf(session, season);
    for (std::int64_t i = 1; i <= rememberedSeasons; ++i) history.push_back(ChampionOf(session, season - i));
    out.Push(NetCall::GET_OUT_GAME_OVER_LOAD_INFO, {{"historyInfo", history}, {"currInfo", current}});
}

void PayHonour(Session& session, const Json& in, Reply& out) {
    enum { Own = 1, Worship = 2, TeamBox = 3 };
    Json& player = session.Player();
    const std::int64_t kind = Number(in, "type", Own, TeamBox);
    const std::string id = Text(in, "id");
    const std::int64_t season = PeakNow(session.world).season;
    std::int64_t wanted = 0;
    // Text that isn't a number leaves 0 here, which then has to pass the range check. Leading
    // zeros vanish: "012" gives 12.
    std::from_chars(id.data(), id.data() + id.size(), wanted);
    if (wanted > season || wanted < season - rememberedSeasons ||
        (wanted == season && !IsOver(session.world))) {
        throw Refusal{BadRequest};
    }
    const Json champion = ChampionOf(session, wanted);
    const bool isOwn = champion["gpId"] == session.gpId;
    // The champion can take Own but not Worship, and the others the reverse; TeamBox passes here
    // and depends on the area below.
    if ((kind == Own) != isOwn && kind != TeamBox) throw Refusal{BadRequest};
    if (kind == TeamBox && champion["isSameArea"] == 0) throw Refusal{BadRequest};
    if (std::ranges::count(champion["receiveInfo"], Json(kind)) > 0) throw Refusal{AlreadyReceived};
    Json taken = champion["receiveInfo"];
    taken.push_back(kind);
    // The key is made from the number and not from the text of the request; otherwise a claim for
    // "012" would be stored where the check above doesn't look.
    player["peakHonours"][std::to_string(wanted)] = taken;
    if (kind == Own) return out.Give(player, {{Diamonds, 200}, {PeakCoins, 300}});
    out.Give(player, {{PeakCoins, kind == Worship ? 10 : 40}, {Diamonds, kind == Worship ? 5 : 20}});
}

// The match of a recorded fight: a finished one of this season, or one on which the player has bet.
PeakMatch RecordedMatch(Session& session, std::int64_t id) {
    // The current brackets come first; a match of an earlier season can still be found through the
    // player's bet on it.
    for (const char* group : {"king", "master"}) {
        for (const PeakMatch& match : PeakBracket(session, group)) {
            if (match.logId == id && match.isWin >= 0) return match;
        }
    }
    for (const Json& bet : Bets(session)) {
        // A bet is placed with logId 0 and id is at least 1, so an open bet doesn't match. The
        // stage isn't kept with a bet and is given as 0.
        if (bet["logId"] == id)
            return {bet["teamId"], 0, bet["attack"]["gpId"], bet["defend"]["gpId"], bet["isWin"], id};
    }
    throw Refusal{BadRequest};
}

// Sends a recorded fight. It ends as the match did, and is the same each time.
void SendRecording(Session& session, const Json& in, Reply& out) {
    const Json& id = in.at("id");
    if (const Json* battle = id.is_string() ? ScoreBattle(session, id) : nullptr) {
        return out.Push(NetCall::ON_ARENA_LOG, *battle);
    }
    const PeakMatch match = RecordedMatch(session, Number(in, "id", 1, std::int64_t{1} << 40));
    Json attackers = TeamsIn(session.world, match, match.attacker);
    Json defenders = TeamsIn(session.world, match, match.defender);
    Settle(attackers, defenders, match.isWin == 1);
    Json battle = PvpBattle(PvpPlayId::PeakGame, attackers, defenders, true);
    // The id doubles as the seed, which keeps the replays of a match alike.
    battle.update({{"battleId", id.dump()}, {"battleSeed", id}});
    battle["attack"]["areaId"] = PeakHead(session.world, match.attacker)["areaId"];
    battle["defend"]["areaId"] = PeakHead(session.world, match.defender)["areaId"];
    out.Push(NetCall::ON_ARENA_LOG, battle);
}

}  // namespace

// Shares TakeWinnings with SendBets, so whichever runs first pays and the other finds nothing due.
void PayPeakBets(Session& session) {
    const std::int64_t won = TakeWinnings(session);
    if (won > 0) Write(session, "bet", {{PeakCoins, won}});
}

const AtFirst atFirst{
    {"peakGame", NewPeakRecord()}, {"peakBets", Json::array()}, {"peakHonours", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::GET_OUTGAME_MY_GROUP) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::GET_OUT_GAME_MY_GROUP, {{"groupName", PeakGroup(session)}});
    };
    on(NetProtocol::GET_OUT_GAME_MATCH_LIST, "groupName:text step") = SendBracket;
    on(NetProtocol::GET_OUT_GAME_MATCH_TEAM_INFO, "groupName:text teamId") = SendMatch;
    on(NetProtocol::PEAK_GAME_OUT_ARENA_BAN_HERO, "heroId") = Ban;
    on(NetProtocol::PEAK_GAME_OUT_ARENA_BET, "groupName:text teamId targetGpId:text betNum") = Bet;
    on(NetProtocol::LOAD_PEAK_GAME_BET_HISTORY, "count lastLoadTime") = SendBets;
    on(NetProtocol::PEAK_GAME_OVERLORD_INFO) = SendChampions;
    on(NetProtocol::GET_OVERLORD_REWARD, "type id:text isHistory") = PayHonour;
    // Takes text as well as numbers, as SendRecording looks for a score fight when the id is text.
    on(NetProtocol::ON_RECORD_SCORE_ARENA, "id:any") = SendRecording;
});

}  // namespace lordward::server
