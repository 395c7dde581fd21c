/*
 * Runs the war in which guilds hold points on a map shared through War(session). A player either
 * watches a point of his own guild or attacks another one from a team room. The room carries the
 * point's id and later the battle, and when the first member reports the end, the result goes into
 * the point and into the logs of both guilds. The same checks run when a room opens and again when
 * its battle begins, since the point may have changed hands between. Limits on fights count per
 * day, and a watch ends after a fixed time or when the point is lost.
 */
#include "server/requests/guild/guild_war.h"

#include <algorithm>

#include "game_config_battle_total_function.pb.h"
#include "game_config_society_war_point.pb.h"
#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "server/team_battles.h"
#include "server/team_rooms.h"

namespace lordward::server {
namespace {

BattleTotalFunctionEntity Play(const World& world) {
    return Row<GameConfigBattleTotalFunction>(world, [](const auto& row) { return row.id() == warPlay; });
}

// Lets the request through on the days and in the hours that the table gives for this play.
void RefuseWhileClosed(const Session& session) {
    const World& world = session.world;
    const auto play = Play(world);
    const auto& days = play.unlockday();
    // The minute of the day, found from what is left of it: with 7200 seconds to go, 79200 have
    // passed, which is minute 1320, or 22:00.
    const std::int64_t minute = (day - (world.NextDay() - world.Now())) / 60;
    const bool isDay = std::find(days.begin(), days.end(), world.Weekday()) != days.end();
    // The four numbers are hour and minute of opening and closing, and the size is tested before
    // they are read. With 10, 30, 22, 0 the war is open from minute 630 up to and including 1319.
    if (!isDay || play.unlocktime_size() < 4 || minute < play.unlocktime(0) * 60 + play.unlocktime(1) ||
        minute >= play.unlocktime(2) * 60 + play.unlocktime(3)) {
        throw Refusal{NotAllowed};
    }
}

// The points are stored under text keys. Reading a number first keeps the range and gives each
// point a single spelling.
std::string PointId(const Json& in) { return std::to_string(Number(in, "pointId", 1, 1000)); }

// Joins three sources for the client: the table's row for the point, its current state in the war,
// and the guild that owns it. The power is the sum over all defenders.
Json Describe(const Session& session, Json& war, const std::string& id) {
    const Json& point = PointOf(war, id);
    const auto row = Row<GameConfigSocietyWarPoint>(
        session.world, [&](const auto& each) { return std::to_string(each.id()) == id; });
    const std::string owner = point["owner"];
    Json described = {{"pointId", row.id()},
                      {"level", row.level()},
                      {"societyId", owner},
                      {"ownerSociety", ""},
                      {"productivity", row.productivity()},
                      {"seizedTime", point["seized"]},
                      {"defenders", Json::array()},
                      {"defendBattleSword", 0}};
    std::int64_t power = 0;
    const std::vector<const Person*> members = MadeUpMembers(session, owner);
    for (const std::string& gpId : Defenders(session, point)) {
        const Json profile = DescribeOther(session, gpId);
        // A guard is a made-up fighter who isn't a member of the owning guild. Real players and
        // the guild's made-up members are sent with 0.
        const bool isGuard = IsMadeUp(gpId) && std::ranges::find(members, FindPerson(gpId)) == members.end();
        described["defenders"].push_back({{"gpId", gpId},
                                          {"icon", profile["icon"]},
                                          {"iconFrame", profile["iconFrame"]},
                                          {"isNpc", isGuard ? 1 : 0}});
        power += PowerOf(session, gpId);
    }
    described["defendBattleSword"] = power;
    // A point without an owner has no guild to look up, so it goes out with an empty name and
    // without the parts of a coat of arms.
    if (owner.empty()) return described;
    const Json guild = Standing(session, owner);
    described["ownerSociety"] = guild["name"];
    for (const char* layer : {"icon", "iconBg", "frame", "frameBg"}) described[layer] = guild[layer];
    return described;
}

// Ends the player's watch at a point when its time is over.
void Relieve(Session& session, Json& war, Reply& out) {
    Json& player = session.Player();
    const std::int64_t pointId = player.value("currentSocietyPointId", std::int64_t{0});
    // Point 0 means that he isn't on watch.
    if (pointId == 0) return;
    Json& point = PointOf(war, std::to_string(pointId));
    // If the point was lost, Decide has replaced its watch, and he isn't in it. The time is then
    // 0, which counts as long over, so he is set free too.
    const std::int64_t since = point["watch"].value(session.gpId, std::int64_t{0});
    if (since + watchSeconds > session.world.Now()) return;
    point["watch"].erase(session.gpId);
    out.Change(player, {{"currentSocietyPointId", 0}});
}

void SendPoints(Session& session, const Json&, Reply& out) {
    Json& war = War(session);
    // Comes before the points are described, so that the list and the player's own state agree.
    Relieve(session, war, out);
    Json points = Json::array();
    for (const auto& [id, point] : war["points"].items()) points.push_back(Describe(session, war, id));
    out.Push(NetCall::WAR_POINT_LIST, points);
    TellLineUp(session.Player(), warPlay, GuildFighters(session.Player(), warPlay, session.world), out);
}

void SendPoint(Session& session, const Json& in, Reply& out) {
    out.Push(NetCall::SOCIETY_WAR_POINT, Describe(session, War(session), PointId(in)));
}

// Puts the player on watch at a point of his guild. The time stored for him is the start, from
// which Relieve works out the end.
void Defend(Session& session, const Json& in, Reply& out) {
    RefuseWhileClosed(session);
    RefuseInTeam(session);
    Json& war = War(session);
    Json& point = PointOf(war, PointId(in));
    Json& player = session.Player();
    if (player.value("currentSocietyPointId", 0) != 0) throw Refusal{OnWatch};
    // The client may have an older map, so the owner is compared again at this moment.
    if (point["owner"] != MyGuild(session)) throw Refusal{PointChangedHands};
    const std::size_t watchers = Watchers(session, point, session.world.Now()).size();
    // The table's limit for a team also holds for a watch: with 3, a player is let in beside 2
    // watchers and refused beside 3. The std function compares the unsigned size with a signed
    // number correctly.
    if (std::cmp_greater_equal(watchers, Play(session.world).maxplayer())) throw Refusal{PointFull};
    point["watch"][session.gpId] = session.world.Now();
    out.Change(player, {{"currentSocietyPointId", Number(in, "pointId", 1, 1000)}});
    TellOthers(session, GuildOf(session), NetCall::SOCIETY_WAR_OCCUPY_POINT,
               Json::array({Describe(session, war, PointId(in))}));
}

// With 3 free fights, 1 bought and 2 fought, 2 are left. Both counts of the player start again
// each day.
std::int64_t FightsLeft(const Session& session) {
    const Json& player = session.Player();
    return NumberSetting(session.world, "societyBattleFreeCount") + player.value("societyBattleBuyCount", 0) -
           player.value("societyBattleCount", 0);
}

// Refuses the attack if the war is closed, the player is on watch, his guild holds the point, or he has no
// fights left.
void RefuseAttackOn(const Session& session, const Json& point) {
    RefuseWhileClosed(session);
    if (session.Player().value("currentSocietyPointId", 0) != 0) throw Refusal{OnWatch};
    if (point["owner"] == MyGuild(session)) throw Refusal{PointChangedHands};
    if (FightsLeft(session) < 1) throw Refusal{DailyLimit};
}

void Attack(Session& session, const Json& in, Reply& out) {
    RefuseInTeam(session);
    RefuseAttackOn(session, PointOf(War(session), PointId(in)));
    // No made-up captain is passed, so the player opens the room by himself.
    OpenWarRoom(session, PointId(in), nullptr, out);
}

// Stores the result of an attack, and adds it to the logs of both guilds.
void Decide(const Session& session, const Json& room, bool isWin, Reply& out) {
    const std::string id = std::to_string(NumberOf(room, "warPointId")), mine = MyGuild(session);
    Json& point = PointOf(War(session), id);
    // A copy, because the point is overwritten below while the former owner is still needed for
    // the news.
    const std::string owner = point["owner"];
    const Json film = {{"battle", room["battle"]}};
    WriteLog(session, mine, isWin ? Took : Failed, id, "", film);
    // The attackers' own line is written already, but the point stays as it is, and there is no
    // other guild to tell.
    if (owner == mine) return;  // another team of the guild was faster
    WriteLog(session, owner, isWin ? Lost : Held, id, mine, film);
    if (!isWin) return;
    // The empty watch dismisses the losers' defenders. Relieve clears their own records when they
    // next ask for the points.
    point = {{"owner", mine}, {"seized", session.world.Now()}, {"watch", Json::object()}};
    // The winners get the news as attackers, without a name. The losers get it with the attacking
    // guild's name.
    Json news = {{"pointId", room["warPointId"]}, {"attack", true}, {"attackSociety", ""}};
    TellGuild(session, NetCall::SOCIETY_WAR_POINT_MSG, news, out);
    news.update({{"attack", false}, {"attackSociety", GuildOf(session)["name"]}});
    // Without a shared record of the former owner, there are no players to tell.
    if (const Json* loser = FindSharedGuild(session, owner))
        TellOthers(session, *loser, NetCall::SOCIETY_WAR_POINT_MSG, news);
}

// Ends a fight for a member of a team. The first member who has seen the end decides it for all, and the
// team's room closes.
void EndFight(Session& session, const Json& battle, bool isWin, Reply& out) {
    Json& player = session.Player();
    // The count starts again each day, so a fight from an earlier day doesn't use up one of
    // today's.
    if (IsOfToday(battle)) {
        out.Change(player, {{"societyBattleCount", player.value("societyBattleCount", 0) + 1}});
    }
    // A copy, because the room is closed before Decide reads the point and the battle from it.
    const Json room = player["teamRoom"].is_null() ? Json::object() : RoomOf(session);
    // The ids are compared because the player may sit in a different room by now. That one must
    // not be closed by an old fight.
    if (room.contains("battle") && room["battle"]["battleId"] == battle["battleId"]) {
        CloseRoomForAll(session, out);
        if (IsInGuild(session)) Decide(session, room, isWin, out);
    }
    if (!IsInGuild(session)) return;  // expelled meanwhile
    // With a bonus of 10 percent, a victory gives 30 + 3 coins and a defeat 10 + 1. Each member
    // gets his own, whoever was first to report.
    const std::int64_t coins = isWin ? 30 : 10;
    out.Give(player, {{GuildCoins, coins + GuildBonus(session, warCoins, coins)}}, false);
}

// The variable exists for its initializer, which registers EndFight for this play when the program
// starts.
[[maybe_unused]] const bool knowsEnd = OnPvpBattleEnd(warPlay, EndFight);

void BuyFight(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    MustBeInGuild(session);
    const auto bought = player.value("societyBattleBuyCount", std::size_t{0});
    // The number already bought also picks the next price. With a limit of 2, the purchases at 0
    // and 1 pass and the one at 2 is refused.
    if (std::cmp_greater_equal(bought, NumberSetting(session.world, "societyBattleBuyCountLimit")))
        throw Refusal{DailyLimit};
    out.Take(player, {{Diamonds, NextPrice(session.world, "societyBattleBuyCost", bought)}});
    out.Change(player, {{"societyBattleBuyCount", bought + 1}});
}

// Made-up members of the player's guild who look for a team.
std::vector<const Person*> Captains(const Session& session) {
    // Keeps the first 3 in the order of the member list, so the same people lead teams as long as
    // nobody's state changes.
    constexpr std::size_t most = 3;
    std::vector<const Person*> captains = FreePeople(session);
    if (captains.size() > most) captains.resize(most);
    return captains;
}

// The state of a member: the id of the point that he defends, or whether he is in a team.
int StateOf(const Session& session, const std::string& gpId, const std::vector<const Person*>& captains) {
    // Negative, so that they can't be mistaken for the id of a point. The watch is looked up first
    // and wins over a team.
    constexpr int inTeam = -5, idle = -10;
    for (const auto& [id, point] : War(session)["points"].items()) {
        if (std::ranges::count(Watchers(session, point, session.world.Now()), gpId) > 0) return std::stoi(id);
    }
    // For a real player FindPerson gives null, which isn't among the captains, so the room decides
    // for him.
    const bool isCaptain = std::ranges::find(captains, FindPerson(gpId)) != captains.end();
    return isCaptain || SitsInRoom(session, gpId) ? inTeam : idle;
}

Json DescribeMember(const Session& session, const Json& member, const std::vector<const Person*>& captains) {
    constexpr std::size_t shown = 3;  // of the heroes with which the member fights
    const std::string gpId = member["gpId"];
    const Json fighter = Fighter(session, gpId);
    // Made-up members have as many fights left as the player.
    const Session owner = IsMadeUp(gpId) ? session : OtherPlayer(session, gpId);
    Json row = {{"gpName", member["name"]},
                {"gpId", gpId},
                {"icon", member["icon"]},
                {"iconFrame", member["iconFrame"]},
                {"level", fighter["level"]},
                {"battleSword", fighter["battleSword"]},
                {"status", StateOf(session, gpId, captains)},
                {"availableCount", FightsLeft(owner)},
                {"heroInfo", Json::array()}};
    for (const Json& hero : fighter["teamHeros"]) {
        if (row["heroInfo"].size() == shown) break;
        row["heroInfo"].push_back({{"heroId", hero["heroId"]},
                                   {"grade", hero["grade"]},
                                   {"level", hero["level"]},
                                   {"star", hero["starLevel"]}});
    }
    return row;
}

// Sends a page of the guild's members, real players first.
void SendMembers(Session& session, const Json& in, Reply& out) {
    // Pages count from 1: page 2 with a size of 20 begins at index 20.
    const std::int64_t size = Number(in, "pageSize", 1, 50),
                       first = (Number(in, "pageNo", 1, 100) - 1) * size;
    // A copy, so that sorting it leaves the guild's own order alone.
    std::vector<Json> members = GuildOf(session)["members"];
    // The stable form keeps the order inside both groups, so that the pages of successive requests
    // fit together.
    std::ranges::stable_partition(
        members, [&](const Json& member) { return session.world.Player(member["gpId"]) != nullptr; });
    const std::vector<const Person*> captains = Captains(session);
    Json rows = Json::array();
    // A page beyond the last member gives an empty list and no refusal.
    for (std::int64_t i = first; i < first + size && std::cmp_less(i, members.size()); ++i) {
        rows.push_back(DescribeMember(session, members[static_cast<std::size_t>(i)], captains));
    }
    out.Push(NetCall::SOCIETY_WAR_ACT_STATE, {{"membersInfo", rows}});
}

void SendLog(Session& session, const Json& in, Reply& out) {
    const std::int64_t since = Number(in, "fromTime", 0, std::int64_t{1} << 40);
    Json lines = Json::array();
    War(session);
    for (const Json& line : Chronicle(GuildOf(session))["log"]) {
        if (line["time"] < since) continue;
        lines.push_back(line);
        // Removes the fields from the copy that was just added. The guild's log keeps them, and
        // SendBattle reads the film from there.
        for (const char* forItsFilm : {"others", "watcher", "battle"}) lines.back().erase(forItsFilm);
    }
    out.Push(NetCall::SOCIETY_WAR_LOG, lines);
}

void SendBattle(Session& session, const Json& in, Reply& out) {
    for (Json& line : Chronicle(GuildOf(session))["log"]) {
        // The client's battleId is the id of a log line, not that of the battle itself.
        if (line["logId"] != in.at("battleId")) continue;
        // A reference into the log, so a battle that is worked out here stays in its line, and the
        // next request shows the same one.
        Json& battle = line["battle"];
        if (battle.is_null()) battle = SettledBattle(session, line);
        battle["isVideo"] = 1;
        return out.Push(NetCall::ON_ARENA_LOG, battle);
    }
    throw Refusal{BadRequest};
}

}  // namespace

std::int64_t PowerInWar(const Session& session) { return PowerOf(session, session.gpId); }

std::vector<const Person*> FreePeople(const Session& session) {
    std::vector<const Person*> people;
    for (const Json& member : GuildOf(session)["members"]) {
        const Person* person = FindPerson(member["gpId"]);
        // Real players have no Person and are left out, as are people who already sit in a room.
        if (person && !SitsInRoom(session, person->gpId)) people.push_back(person);
    }
    return people;
}

// The players who could join a team now: in no room, not on watch, with a fight left, and
// connected.
std::vector<std::string> FreePlayers(const Session& session) {
    std::vector<std::string> players;
    for (const Session& player : PlayersIn(session.world, GuildOf(session))) {
        const Json& his = player.Player();
        if (his["teamRoom"].is_null() && his.value("currentSocietyPointId", 0) == 0 &&
            FightsLeft(player) > 0 && session.world.isConnected(player.gpId))
            players.push_back(player.gpId);
    }
    return players;
}

// Offers rooms that made-up captains lead, one each, at points that the player's guild doesn't
// hold. They are put together anew in each call.
Json WarRooms(const Session& session) {
    Json rooms = Json::array();
    if (!IsInGuild(session)) return rooms;
    const Json& war = War(session);
    const std::vector<const Person*> captains = Captains(session);
    for (const auto& [id, point] : war["points"].items()) {
        // The number of rooms so far is also the index of the next captain, so this test has to
        // come before he is read. Points of the own guild use up no captain.
        if (rooms.size() == captains.size()) break;
        if (point["owner"] == MyGuild(session)) continue;
        const Person& captain = *captains[rooms.size()];
        rooms.push_back({{"roomId", std::to_string(warPlay) + "-" + id},
                         {"captainId", captain.gpId},
                         {"captainName", captain.name},
                         {"gamerCountLimit", Play(session.world).maxplayer()},
                         {"currentGamerCount", 1},
                         {"status", 0},
                         {"warPointId", std::stoi(id)},
                         {"societyId", MyGuild(session)},
                         {"isAttack", true}});
    }
    return rooms;
}

void RefuseAttack(const Session& session, const Json& room) {
    // The room belongs to the guild that opened it. Whoever has changed guilds since then can't
    // fight from it.
    if (room["societyId"] != MyGuild(session)) throw Refusal{NotAllowed};
    RefuseAttackOn(session, PointOf(War(session), std::to_string(NumberOf(room, "warPointId"))));
}

void OpenWarRoom(Session& session, const std::string& pointId, const Person* captain, Reply& out) {
    // The attackers' power is that of the player and, if there is one, of the made-up captain. The
    // defenders' power is the one at this moment, and WatchWarPoint keeps it current.
    OpenRoom(session,
             {{"playId", warPlay},
              {"warPointId", std::stoi(pointId)},
              {"societyId", MyGuild(session)},
              {"isAttack", true},
              {"attackBattleSword", PowerInWar(session) + (captain ? PowerOf(session, captain->gpId) : 0)},
              {"defendBattleSword", Describe(session, War(session), pointId)["defendBattleSword"]}},
             captain, out);
    WatchWarPoint(session.world, RoomOf(session));
}

void WatchWarPoint(World& world, const Json& room) {
    // With `hurries`, a short period would pass at once again and again, and the server would do nothing
    // else.
    const double period = world.options.hurries ? 30 : 5;
    LaterInRoom(world, room, period, [](World& later, Json& same, Reply& news) {
        // Arranges the next look before anything else, so the early return below doesn't end the
        // watching.
        WatchWarPoint(later, same);
        // Describing a point needs a session, and the first player in the room lends his.
        const Session player = PlayersIn(later, same)[0];
        const Json point = Describe(player, War(player), std::to_string(NumberOf(same, "warPointId")));
        // The room hears of it just when the number has changed, not at each look.
        if (same["defendBattleSword"] == point["defendBattleSword"]) return;
        same["defendBattleSword"] = point["defendBattleSword"];
        TellRoom(same, {"defendBattleSword"}, news);
    });
}

void LeaveWarRoom(Session& session, Reply& out) {
    // The first test guards RoomOf, which is asked for a room just when he has one. Rooms of other
    // plays are left alone.
    if (!session.Player()["teamRoom"].is_null() && RoomOf(session)["playId"] == warPlay)
        LeaveRoom(session, 1, out);
}

void BeginWarBattle(Session& session, Reply& out) {
    Json& room = RoomOf(session);
    // Time has passed since the room opened: the war may have closed, or the guild may hold the
    // point by now.
    RefuseAttack(session, room);
    const Json& point = PointOf(War(session), std::to_string(NumberOf(room, "warPointId")));
    const Json battle = Battle(session, room["position"], Defenders(session, point), point["owner"], true);
    // EndFight compares this battle's id with the reported one, so the battle has to be kept in
    // the room.
    room["battle"] = battle;
    SendTeamBattle(session.world, room, battle, out);
}

// A new player starts without a watch, as 0 is the id of no point.
const AtFirst atFirst{{"warPoint", nullptr}, {"currentSocietyPointId", 0}};
// Both counts go back to 0 each day, which restores the free fights and the first price.
const EachDay eachDay{{"societyBattleCount", 0}, {"societyBattleBuyCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::WAR_POINT_LIST) = SendPoints;
    on(NetProtocol::SOCIETY_WAR_POINT, "pointId") = SendPoint;
    on(NetProtocol::SOCIETY_WAR_DEF, "pointId") = Defend;
    on(NetProtocol::SOCIETY_WAR_FIGHT, "pointId") = Attack;
    on(NetProtocol::SOCIETY_WAR_ACT_STATE, "pageNo pageSize type") = SendMembers;
    on(NetProtocol::SOCIETY_WAR_BUY_ACT) = BuyFight;
    on(NetProtocol::SOCIETY_WAR_LOG, "fromTime") = SendLog;
    on(NetProtocol::SOCIETY_WAR_BATTLE_REC, "battleId") = SendBattle;
});

}  // namespace lordward::server
