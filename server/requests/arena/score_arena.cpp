/*
 * Runs a score contest between the player and the persons of Rivals(). Load and Renew draw three
 * offers, Fight builds a battle against one of them and parks it in the arena's "battle", and End
 * takes it out again to settle score, activity, log and coins. Activity opens reward boxes;
 * EndScoreArenaDay collects those left unopened before it clears the daily counters. In the other
 * direction, ChallengePlayer lets a rival attack the saved line-up, which is logged but leaves the
 * score alone. Score, offers and rank live in PeakRecord, the daily counters and the log under
 * "scoreArena".
 */
#include <algorithm>
#include <utility>

#include "game_config_summit_active_reward.pb.h"
#include "net/codes/arena.h"
#include "pvp/pvp_constants.h"
#include "server/line_ups.h"
#include "server/peak/rivals.h"
#include "server/peak/season.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/arena/arena.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int play = PvpPlayId::PeakGame, noFights = 4404;

// The player's fights of today, and his log. They outlast the season.
Json& Arena(const Session& session) { return session.Player()["scoreArena"]; }

// A rival without an entry counts as 0 fights, so the day can start with an empty object.
int FightsToday(const Session& session, const Person& rival) {
    return Arena(session).value("rivals", Json::object()).value(rival.gpId, 0);
}

std::int64_t OwnPower(const Json& player) {
    return PowerOf(player, SavedLineUp(player, play), teamCount * heroesInTeam);
}

// Counts strictly higher scores, so a tie doesn't push the player down. OfferRivals uses the count
// as his place in Rivals(), which it reads as ordered from the best score down.
std::int64_t BetterRivals(Session& session) {
    const std::int64_t score = NumberOf(PeakRecord(session), "score");
    return std::ranges::count_if(Rivals(), [&](const Person& rival) { return PeakScore(rival) > score; });
}

// Fits all rivals to the player's battle power: the ranking also shows those whom he hasn't fought yet.
void MeetRivals(const Session& session) {
    Json& arena = Arena(session);
    const std::int64_t power = OwnPower(session.Player());
    // The fit depends on the power alone, so it is redone only after the power has changed. On the
    // first call "metWith" is null, which equals no number.
    if (arena["metWith"] == power) return;
    arena["metWith"] = power;
    for (const Person& met : RivalsOf(power, session.world)) {
        arena["met"][met.gpId] = {{"level", met.level}, {"gear", met.gear}, {"battleSword", met.battleSword}};
    }
}

// Offers three rivals from every second place around the player's, the lowest first. Two of them are weaker
// than he is, since both of his teams have to win.
void OfferRivals(Session& session) {
    constexpr std::int64_t offers = 3;
    MeetRivals(session);
    Json& record = PeakRecord(session);
    const auto last = static_cast<std::int64_t>(Rivals().size()) - 1;
    // Keeps all three indexes in range: a draw of -3 gives at least 4, and 4 - 2 * 2 = 0; a draw
    // of 5 gives at most last. The clamp needs 7 <= last - 5, hence at least 13 rivals.
    const std::int64_t near = std::clamp<std::int64_t>(BetterRivals(session), 7, last - 5);
    std::int64_t lowest = near + session.world.Draw(-3, 5);
    // The rivals of the last offer stand on the places between, so none of them comes again.
    if (record.contains("lowest") && (lowest - NumberOf(record, "lowest")) % 2 == 0) {
        // An even distance would hit the same places again. With lowest 20 before and 22 now, the
        // offers 22, 20, 18 would repeat two rivals; 23, 21, 19 repeat none. At the last place the
        // step goes down instead, to stay inside the list.
        lowest += lowest < last ? 1 : -1;
    }
    record["lowest"] = lowest;
    record["offers"] = Json::array();
    for (std::int64_t i = 0; i < offers; ++i) {
        record["offers"].push_back({{"gpId", Rivals()[static_cast<std::size_t>(lowest - 2 * i)].gpId}});
    }
}

// An offer stores just the id, so level, gear and line-up are worked out at each showing from what
// MeetRivals kept. The score and the area come from the rival himself.
Json ShowOffer(Session& session, const Json& offer) {
    const Person& rival = *FindRival(offer["gpId"]);
    const Person met = AsMet(Arena(session), rival);
    Json shown = Describe(met);
    shown.update(ShowLineUp(met, session.world, "teamHeros"));
    // "hideTeamIndex" follows from the id without its first character, so a rival shows the same
    // value each time: a rest of 6, 7 or 8 gives -1, 0 or 1.
    shown.update({{"score", PeakScore(rival)},
                  {"areaId", AreaOf(rival)},
                  {"hideTeamIndex", std::stoi(rival.gpId + 1) % 3 - 1},
                  {"fightCount", FightsToday(session, rival)}});
    return shown;
}

// Stores the ranks of all players by their present scores: the player may have overtaken others. The stored
// rank counts at the end of the season, even if he doesn't look at the ranking again.
std::int64_t KeepRank(Session& session) {
    constexpr int ranking = 18;
    // The 0 has two uses: it makes the key exist, so the loop below accepts the player's own
    // record, and it remains if the ranking has no row for him, which turns into -1 at the end.
    PeakRecord(session)["scoreRank"] = 0;
    for (const Json& row : Ranked(session, ranking)) {
        if (FindRival(row["gpId"])) continue;
        Session player = OtherPlayer(session, row["gpId"]);
        Json& record = PeakRecord(player);
        // Records without a stored rank are passed over rather than given one.
        if (record.contains("scoreRank")) record["scoreRank"] = row["rank"];
    }
    const std::int64_t rank = PeakRecord(session)["scoreRank"];
    return rank > 0 ? rank : -1;
}

void RefuseOutsideScorePhase(const Session& session) {
    if (PeakNow(session.world).stage != ScorePhase) throw Refusal{BadRequest};
}

// Building this answer also stores the ranks, since "myRank" comes from KeepRank.
void Tell(Session& session, Reply& out) {
    const Json& arena = Arena(session);
    Json enemies = Json::array();
    for (const Json& offer : PeakRecord(session)["offers"]) enemies.push_back(ShowOffer(session, offer));
    out.Push(NetCall::ON_LOAD_PEAK_SCORE_INFO, {{"buyCount", arena["buyCount"]},
                                                {"fightCount", arena["fightCount"]},
                                                {"activeScore", arena["activity"]},
                                                {"activeRewardRecvInfo", arena["boxes"]},
                                                {"myScore", PeakRecord(session)["score"]},
                                                {"myRank", KeepRank(session)},
                                                {"enemyInfo", enemies}});
}

void Load(Session& session, const Json&, Reply& out) {
    // Offers stay the same from visit to visit until End empties them or Renew replaces them.
    if (PeakRecord(session)["offers"].empty()) OfferRivals(session);
    Tell(session, out);
}

void Renew(Session& session, const Json&, Reply& out) {
    OfferRivals(session);
    Tell(session, out);
}

void Fight(Session& session, const Json& in, Reply& out) {
    RefuseOutsideScorePhase(session);
    Json& player = session.Player();
    Json& arena = Arena(session);
    // Bought fights raise the day's limit: with a setting of 5 and 2 bought, the fight is refused
    // once "fightCount" is 7. The count itself rises in End, not here.
    const std::int64_t fights =
        NumberSetting(session.world, "summitScoreMatchDailyFightCount") + NumberOf(arena, "buyCount");
    if (arena["fightCount"] >= fights) throw Refusal{noFights};
    const std::string gpId = Text(in, "targetGpId");
    const Json& offers = PeakRecord(session)["offers"];
    const auto isHe = [&](const Json& rival) { return rival["gpId"] == gpId; };
    // The offers hold ids taken from Rivals(), so this check also backs the unguarded use of
    // FindRival below.
    if (std::ranges::none_of(offers, isHe)) throw Refusal{BadRequest};
    const LineUp lineUp = NeededLineUp(player, play);
    Json battle = PvpBattle(play, Teams(player, lineUp, session.world),
                            Teams(AsMet(arena, *FindRival(gpId)), session.world));
    battle["attack"]["areaId"] = player["areaId"];
    battle["defend"]["areaId"] = AreaOf(*FindRival(gpId));
    // The player's entry has just the battle's id and play; End needs the whole battle and takes
    // it from the arena.
    player["pvpBattle"] = {{"battleId", battle["battleId"]}, {"id", play}};
    arena["battle"] = battle;
    out.Push(NetCall::ON_LOAD_PVP_BATTLE_INFO, battle);
}

// Adds a fight to the log. It can be watched for as long as the log has it.
void AddToLog(Session& session, const Person& rival, int type, bool isWin, std::int64_t change, Json battle) {
    constexpr std::size_t kept = 20;
    Json& log = Arena(session)["log"];
    // Marks this function's own copy; the caller's battle stays as it is.
    battle["isVideo"] = 1;
    const Json entry = {{"id", battle["battleId"]},        {"battle", battle},
                        {"battleScore", PeakScore(rival)}, {"battleGpId", rival.gpId},
                        {"battleName", rival.name},        {"isWin", isWin ? 1 : 0},
                        {"createAt", session.world.Now()}, {"deltaScore", change},
                        {"battleAreaId", AreaOf(rival)},   {"type", type}};
    // The newest entry is at the front. ChallengePlayer relies on this when it shows entry 0, and
    // trimming from the back drops the oldest.
    log.insert(log.begin(), entry);
    while (log.size() > kept) log.erase(log.size() - 1);
}

// Works on a copy, so the log keeps the battle that ScoreBattle looks up later.
Json ShowEntry(Json entry) {
    entry.erase("battle");
    return entry;
}

// The points for a victory. After a number of fights against the same rival on one day, of which the client
// warns, each further one brings less.
std::int64_t PointsOfVictory(const World& world, int fightsBefore) {
    const int atFull = NumberSetting(world, "summitScoreMatchFightCountTip");
    // With atFull 3, the day's first three victories over a rival bring 60 (before = 0 to 2), the
    // next ones 45, 30 and 15, and it stays at 15 from there.
    return std::clamp(60 - 15 * (fightsBefore - atFull + 1), 15, 60);
}

void End(Session& session, const Json& reported, bool isWin, Reply& out) {
    Json& player = session.Player();
    Json& arena = Arena(session);
    // Taking the battle out makes a repeated report harmless to the score: the second one finds
    // null and returns.
    const Json battle = std::exchange(arena["battle"], nullptr);
    if (battle.is_null()) return;
    const Person* rival = FindRival(battle["defend"]["playerList"][0]["id"]);
    Json& record = PeakRecord(session);
    // Read before the count rises, since PointsOfVictory expects the number of earlier fights.
    const int before = FightsToday(session, *rival);
    // A battle that isn't of today still changes the score, but uses up none of today's fights.
    if (IsOfToday(reported)) {
        arena["fightCount"] = NumberOf(arena, "fightCount") + 1;
        arena["rivals"][rival->gpId] = before + 1;
    }
    const std::int64_t score = NumberOf(record, "score");
    // A defeat costs 20 points or what is left: a score of 12 changes by -12 and ends at 0.
    const std::int64_t change =
        isWin ? PointsOfVictory(session.world, before) : -std::min<std::int64_t>(score, 20);
    record["score"] = score + change;
    record["fights"] = record.value("fights", 0) + 1;
    // Has to follow the new score, from which the ranks are made.
    KeepRank(session);
    arena["activity"] = NumberOf(arena, "activity") + (isWin ? 30 : 15);
    AddToLog(session, *rival, 0, isWin, change, battle);
    out.Give(player, {{PeakCoins, isWin ? 12 : 4}}, false);
    record["offers"] = Json::array();  // the next visit brings new ones
    if (record["score"] > player["scoreMatchHistoryTopScore"]) {
        out.Change(player, {{"scoreMatchHistoryTopScore", record["score"]}});
    }
}

void Buy(Session& session, const Json&, Reply& out) {
    Json& arena = Arena(session);
    const std::int64_t bought = NumberOf(arena, "buyCount");
    // The count starts at 0 again with NewScoreArenaDay, which also takes the bought fights out of
    // Fight's limit.
    if (bought >= NumberSetting(session.world, "summitScoreMatchDailyBuyCount")) throw Refusal{DailyLimit};
    out.Take(session.Player(), Price(session.world, "summitScoreMatchBuyFightCountCost"));
    arena["buyCount"] = bought + 1;
    out.Push(NetCall::BUY_PEAK_GAME_SCORE_COUNT, {{"buyCount", bought + 1}});
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& arena = Arena(session);
    const std::int64_t id = Number(in, "id", 1, 1000);
    const auto row =
        Row<GameConfigSummitActiveReward>(session.world, [&](const auto& box) { return box.id() == id; });
    if (Holds(arena["boxes"], id)) throw Refusal{AlreadyReceived};
    // Activity is a threshold, not a price: opening a box doesn't lower it, so one amount can open
    // several boxes.
    if (arena["activity"] < row.score()) throw Refusal{BadRequest};
    arena["boxes"].push_back(id);
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void SendLog(Session& session, const Json& in, Reply& out) {
    const std::int64_t since = LastLogTime(session, in);
    Json news = Json::array();
    for (const Json& entry : Arena(session)["log"]) {
        // Strictly later, so an entry of exactly the time that the request names isn't sent again.
        if (entry["createAt"] > since) news.push_back(ShowEntry(entry));
    }
    out.Push(NetCall::ON_LOAD_SCORE_ARENA_RECORD, news);
}

}  // namespace

Json NewScoreArenaDay() {
    return {{"buyCount", 0},
            {"fightCount", 0},
            {"rivals", Json::object()},  // the day's fights against each rival
            {"activity", 0},
            {"boxes", Json::array()}};
}

// Rewards that were earned but not taken are gathered first, because the update at the end erases
// both the activity and the list of opened boxes.
void EndScoreArenaDay(Session& session) {
    EndPeakSeason(session);
    Json& arena = Arena(session);
    std::vector<Item> left;
    for (const auto& row : Rows<GameConfigSummitActiveReward>(session.world).root()) {
        if (Holds(arena["boxes"], row.id()) || arena["activity"] < row.score()) continue;
        AddItems(left, Price(row.rewardinfo()));
    }
    WriteLeft(session, WndType::ScoreArena, left);
    // Replaces just the keys of the day. The log, the fitted rivals and a battle still open
    // survive, which is why End asks whether a report is of today.
    arena.update(NewScoreArenaDay());
}

// The pointer leads into the log itself, so it must not be kept across AddToLog, which moves and
// erases entries. Null means that the log no longer has the battle.
const Json* ScoreBattle(Session& session, const std::string& id) {
    for (const Json& entry : Arena(session)["log"]) {
        if (entry["id"] == id && entry.contains("battle")) return &entry["battle"];
    }
    return nullptr;
}

void ChallengePlayer(Session& session, Reply& out) {
    constexpr std::int64_t pause = 900;
    Json& player = session.Player();
    Json& arena = Arena(session);
    const LineUp lineUp = SavedLineUp(player, play);
    if (lineUp.empty() || PeakNow(session.world).stage != ScorePhase) return;
    const std::int64_t now = session.world.Now();
    // 0 stands for a player who hasn't been visited yet: he gets a full pause of 900 before the
    // first attack.
    if (arena["nextGuest"] == 0) arena["nextGuest"] = now + pause;
    if (now < arena["nextGuest"]) return;
    // Counted from now, so a long absence brings one attack, not one for every pause missed.
    arena["nextGuest"] = now + pause;
    const Person& rival = session.world.OneOf(Rivals());
    if (!arena["met"].contains(rival.gpId)) MeetRivals(session);
    Json attackers = Teams(AsMet(arena, rival), session.world);
    Json defenders = Teams(player, lineUp, session.world);
    // Gives a factor between 0.80 and 1.25.
    const double luck = static_cast<double>(session.world.Draw(80, 125)) / 100;
    const bool isHeld = !HasWon(attackers, defenders, luck);
    Settle(attackers, defenders, !isHeld);
    Json battle = PvpBattle(play, attackers, defenders, true);
    battle["attack"]["areaId"] = AreaOf(rival);
    battle["defend"]["areaId"] = player["areaId"];
    // Type 1 marks a defence, where End writes 0 for the player's own fights. The change is 0, as
    // a defence moves no points.
    AddToLog(session, rival, 1, isHeld, 0, battle);
    out.Push(NetCall::SCORE_ARENA_DEFEND_TIP, ShowEntry(arena["log"][0]));
}

// Adds to the keys of the day those that EndScoreArenaDay leaves untouched.
static Json NewScoreArena() {
    Json arena = NewScoreArenaDay();
    arena.update({{"log", Json::array()}, {"battle", nullptr}, {"nextGuest", 0}});
    return arena;
}

const AtFirst atFirst{{"scoreMatchHistoryTopScore", 0}, {"scoreArena", NewScoreArena()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::LOAD_SCORE_ARENA_ENEMY_INFO) = Load;
    on(NetProtocol::UPDATE_SCORE_ARENA_ENEMY_INFO) = Renew;
    on(NetProtocol::PEAK_GAME_SCORE_START_BATTLE, "targetGpId:text", WndType::ScoreArena) = Fight;
    on(NetProtocol::BUY_SCORE_ARENA_COUNT) = Buy;
    on(NetProtocol::GET_PEAK_GAME_SCORE_ACTIVITY_REWARD, "id") = OpenBox;
    on(NetProtocol::ON_LOAD_SCORE_ARENA_RECORD, "lastLogTime") = SendLog;
    // End has no request of its own: it is called when a battle of this play ends.
    OnPvpBattleEnd(play, End);
});

}  // namespace lordward::server
