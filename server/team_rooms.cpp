#include "server/team_rooms.h"

#include <algorithm>
#include <cmath>
#include <string_view>

#include "game_config_pvp_battle_function.pb.h"
#include "game_config_team_chapter.pb.h"
#include "game_config_team_embattle.pb.h"
#include "pvp/pvp_constants.h"
#include "server/challengers.h"
#include "server/guilds.h"
#include "server/line_codec.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int pits = 5;
constexpr int teamTalk = 5;

bool IsCopy(const Json& room) { return room["playId"] == PvpPlayId::TeamStory; }

Json Member(const std::string& gpId, const std::string& name) {
    return {{"gpId", gpId}, {"gpName", name},  {"vipScore", 0},
            {"ready", 0},   {"societyId", ""}, {"gamerType", 0}};
}

Json AsMember(const Session& session) {
    const Json& player = session.Player();
    Json member = Member(player["gpId"], player["name"]);
    member.update({{"icon", player["icon"]},
                   {"iconFrame", player["iconFrame"]},
                   {"level", PlayerLevel(session)},
                   {"vipScore", player["vipScore"]},
                   {"battleSword", player["battleSword"]},
                   {"societyId", player["societyId"]}});
    return member;
}

Json AsMember(const World& world, const Json& room, const Person& person, bool isRobot) {
    Json member = Member(person.gpId, person.name);
    const auto guild = std::ranges::find(Guilds(), std::string_view(person.guild), &GuildSeed::name);
    if (guild != Guilds().end()) member["societyId"] = guild->id;
    member.update({{"icon", person.icon},
                   {"iconFrame", person.frame},
                   {"level", person.level},
                   {"battleSword", PowerInRoom(world, room, person)},
                   {"ready", 1},
                   {"gamerType", isRobot ? 1 : 0}});
    return member;
}

void Say(const World& world, const Person& person, const char* text, Reply& out) {
    Json line = Describe(person);
    line.update({{"type", teamTalk}, {"message", ToBase64(text)}, {"time", world.Now() * 1000}});
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({line}));
}

// In a copy, all share one row.
bool IsFree(int pit, const Json& room, const Json& own) {
    const auto stands = [&](const Json& team) {
        return std::any_of(team["heroInfo"].begin(), team["heroInfo"].end(),
                           [&](const Json& hero) { return hero["index"] == pit; });
    };
    return IsCopy(room) ? std::none_of(room["teams"].begin(), room["teams"].end(), stands) : !stands(own);
}

int FreePit(const Json& room, const Json& own) {
    for (int pit = 1; pit <= pits; ++pit) {
        if (IsFree(pit, room, own)) return pit;
    }
    return 0;
}

void PutUpHeroes(const World& world, Json& room, const Person& person, Reply& out) {
    Json& team = TeamOf(room, person.gpId);
    const int limit = HeroLimit(world, room, person.gpId);
    const Json fighter = PvpPlayer(person, world, person.heroes);
    for (Json hero : fighter["teamHeros"]) {
        const int pit = FreePit(room, team);
        if (pit == 0 || int(team["heroInfo"].size()) >= limit) break;
        if (hero["heroId"] == room.value("banned", 0)) continue;
        hero["battleSword"] = PowerOfFighter(hero);
        team["heroInfo"].push_back(PlacedHero(hero, pit));
    }
    team["status"] = 1;
    TellTeams(room, true, out);
}

bool Holds(const Json& heroes, const Json& heroId) {
    return std::ranges::any_of(heroes, [&](const Json& hero) { return hero["heroId"] == heroId; });
}

std::string PlayOf(const Json& room) { return std::to_string(room["playId"].get<int>()); }

// Those of the player's last fight of this play, or the line-up that he has saved for it since.
Json UsualHeroes(const Json& player, const Json& room) {
    const Json& last = player["lastTeams"];
    if (last.contains(PlayOf(room))) return last[PlayOf(room)];
    const LineUp saved = SavedLineUp(player, room["playId"]);
    Json heroes = Json::array();
    for (int pit = 1; pit <= std::min(pits, int(saved.size())); ++pit) {
        const int id = saved[std::size_t(pit) - 1];
        if (id != 0) heroes.push_back({{"heroId", id}, {"index", pit}});
    }
    return heroes;
}

// Those who were left out follow: they may be banned, or find no room in a larger team.
void RememberHeroes(Json& player, const Json& room, const Json& placed) {
    Json heroes = placed;
    for (const Json& hero : UsualHeroes(player, room)) {
        if (heroes.size() < pits && !Holds(heroes, hero["heroId"])) heroes.push_back(hero);
    }
    player["lastTeams"][PlayOf(room)] = heroes;
}

// Where somebody else's hero stands, the player's own stands beside him.
void PutUpUsualHeroes(const World& world, const Json& player, Json& room) {
    Json& team = TeamOf(room, player["gpId"]);
    Json& placed = team["heroInfo"];
    const auto most = std::size_t(HeroLimit(world, room, player["gpId"]));
    for (const Json& usual : UsualHeroes(player, room)) {
        if (placed.size() >= most || usual["heroId"] == room.value("banned", 0)) continue;
        for (const Json& hero : player["heroInfo"]) {
            if (hero["heroId"] != usual["heroId"]) continue;
            const int pit = usual["index"];
            placed.push_back(PlacedHero(hero, IsFree(pit, room, team) ? pit : FreePit(room, team)));
        }
    }
}

// Those who have been put up stand in a row, in the order of their pits.
Json InTheirOrder(Json fighter, const Json& team) {
    constexpr int firstInARow = 15;
    std::erase_if(fighter["teamHeros"].get_ref<Json::array_t&>(),
                  [&](const Json& hero) { return !Holds(team["heroInfo"], hero["heroId"]); });
    for (Json& hero : fighter["teamHeros"]) {
        for (const Json& placed : team["heroInfo"]) {
            if (placed["heroId"] == hero["heroId"])
                hero["index"] = firstInARow + placed["index"].get<int>() - 1;
        }
    }
    fighter.erase("mainHero");
    return fighter;
}

std::int64_t PowerOfTeam(const Json& team) {
    std::int64_t power = 0;
    for (const Json& hero : team["heroInfo"]) power += hero["battleSword"].get<std::int64_t>();
    return power;
}

LineUp HeroesOf(const Json& team) {
    LineUp heroes(15);
    for (const Json& hero : team["heroInfo"]) heroes[hero["index"].get<std::size_t>() - 1] = hero["heroId"];
    return heroes;
}

std::vector<Json> TeamsInOrder(const Json& room) {
    std::vector<Json> teams = room["teams"];
    std::ranges::stable_sort(teams, {}, [](const Json& team) { return team["order"].get<int>(); });
    return teams;
}

Json Fighters(World& world, const Json& room) {
    Json fighters = Json::array();
    for (const Json& team : TeamsInOrder(room)) {
        if (const Json* player = world.Player(team["gpId"])) {
            fighters.push_back(InTheirOrder(PvpPlayer(*player, HeroesOf(team), world), team));
        } else if (const Person* person = FindPerson(team["gpId"])) {
            fighters.push_back(InTheirOrder(PvpPlayer(*person, world, person->heroes), team));
            fighters.back()["battleSword"] = PowerOfTeam(team);
        }
    }
    return fighters;
}

Json RowOf(const Person& person, const World& world) {
    Json team = {{"heroInfo", Json::array()}};
    for (std::size_t i = 0; i < person.heroes.size(); ++i) {
        team["heroInfo"].push_back({{"heroId", person.heroes[i]}, {"index", i + 1}});
    }
    return InTheirOrder(PvpPlayer(person, world), team);
}

// Somebody of the level of those whom he meets. What they wear makes him stronger, too, but not quite as
// much.
Json EqualOf(Person person, const World& world, const Json& team, int banned) {
    const Json& heroes = team["heroInfo"];
    std::erase(person.heroes, banned);
    int levels = 0;
    for (const Json& hero : heroes) levels += hero["level"].get<int>();
    if (!heroes.empty()) person.level = levels / int(heroes.size());
    person.heroes.resize(std::min(person.heroes.size(), heroes.size()));
    Person equipped = person;
    equipped.battleSword = int(PowerOfTeam(team));
    return RowOf(FieldedPower(equipped) > PowerOf(person, world) ? equipped : person, world);
}

// The keeper of a copy, or as many players as the own side has.
Json Opponents(const World& world, const Json& room) {
    if (IsCopy(room)) {
        const int difficulty = room["level"];
        Person keeper = {"keeper", "Grak", 70024, 0, 5 * difficulty, 0, 0, "", true, {}};
        keeper.heroes = {70005, 70006, 70002, 70020};
        keeper.heroes.resize(std::min<std::size_t>(keeper.heroes.size(), std::size_t(difficulty) + 1));
        return Json::array({RowOf(keeper, world)});
    }
    const std::vector<Json> teams = TeamsInOrder(room);
    Json opponents = Json::array();
    for (std::size_t i = 0; i < teams.size(); ++i) {
        opponents.push_back(EqualOf(Challengers()[i], world, teams[i], room.value("banned", 0)));
    }
    return opponents;
}

// The same battle for all players. Each of them reports its end, whatever has become of the room by then.
void Fight(World& world, Json& room, Reply& out) {
    room["roomStatus"] = Fighting;
    for (Json& member : room["members"]) member["ready"] = world.Player(member["gpId"]) ? 0 : 1;
    const Json battle = PvpBattle(room["playId"], Fighters(world, room), Opponents(world, room));
    for (const Session& session : PlayersIn(world, room)) {
        session.Player()["pvpBattle"] = {
            {"battleId", battle["battleId"]}, {"id", battle["id"]}, {"room", DescribeRoom(room)}};
    }
    out.Push(NetCall::ON_LOAD_PVP_BATTLE_INFO, battle);
}

void EndSearch(World& world, Json& room, Reply& out) {
    room["isMatch"] = 0;
    TellRoom(room, {"isMatch"}, out);
    Fight(world, room, out);
}

void TellMembers(Json& room, Reply& out) {
    std::int64_t power = 0;
    for (const Json& member : room["members"]) power += member["battleSword"].get<std::int64_t>();
    room.update({{"allowBattle", IsFull(room) ? 1 : 0}, {"attackBattleSword", power}, {"beginsAt", 0}});
    TellRoom(room, {"members", "position", "allowBattle", "attackBattleSword"}, out);
}

// A full team of a copy begins by itself before long, unless all but one are robots.
void AwaitBegin(World& world, Json& room) {
    const auto isPlayer = [](const Json& member) { return member["gamerType"] == 0; };
    if (!IsCopy(room) || !IsFull(room) || std::ranges::count_if(room["members"], isPlayer) < 2) return;
    const std::int64_t seconds = NumberSetting(world, "autoBeginCountDown"), time = world.Now() + seconds;
    room["beginsAt"] = time;
    LaterInRoom(world, room, double(seconds), [time](World& later, Json& same, Reply& news) {
        if (same["roomStatus"] == Gathering && same["beginsAt"] == time) BeginLineUp(later, same, news);
    });
}

// Per cent for each player beside the captain. In the arenas, one of the captain's guild counts twice.
void AddTeamBonus(const World& world, const Json& player, const Json& room, std::vector<Item>& items) {
    const Json& members = room["members"];
    const auto captain = std::ranges::find_if(
        members, [&](const Json& member) { return member["gpId"] == room["captainId"]; });
    const bool isOwnGuild = captain != members.end() && (*captain)["societyId"] != "" &&
                            (*captain)["societyId"] == player["societyId"];
    int count = 0;
    for (const Json& member : members) {
        if (member["gpId"] == room["captainId"] || member["gamerType"] == 1) continue;
        ++count;
        if (!IsCopy(room) && isOwnGuild && member["societyId"] == player["societyId"]) ++count;
    }
    const Json ratio =
        Setting(world, IsCopy(room)                                ? "teamChapterGamerAddRatio"
                       : room["playId"] == PvpPlayId::TeamArena5V5 ? "teamArena5v5GamerAddRatio"
                                                                   : "teamArena3v3GamerAddRatio");
    if (!ratio.is_number()) return;
    for (Item& item : items) item.num += std::llround(double(item.num) * ratio.get<double>() * count);
}

std::vector<Item> RewardsOfCopy(const World& world, Json& player, const Json& room, Reply& out) {
    const auto* row = FindRow<GameConfigTeamChapter>(world, [&](const auto& chapter) {
        return chapter.id() == room["instanceId"] && chapter.difficulty() == room["level"];
    });
    if (!row) return {};
    Json counts = player["teamChapterAwardCountInfo"];
    auto count = std::find_if(counts.begin(), counts.end(),
                              [&](const Json& entry) { return entry["chapterId"] == room["instanceId"]; });
    if (count == counts.end()) {
        counts.push_back({{"chapterId", room["instanceId"]}, {"count", 0}});
        count = counts.end() - 1;
    }
    if ((*count)["count"] >= row->awardcountlimit()) return {};
    (*count)["count"] = (*count)["count"].get<int>() + 1;
    out.Change(player, {{"teamChapterAwardCountInfo", counts}});
    return Price(row->dropreward());
}

// Between two times of the day, given by their hours and minutes.
bool IsBetween(const World& world, const Json& times) {
    constexpr std::int64_t day = 24 * 60 * 60;
    const std::int64_t now = day - (world.NextDay() - world.Now());
    const auto at = [&](std::size_t i) { return times[i].get<int>() * 3600 + times[i + 1].get<int>() * 60; };
    return times.size() >= 4 && at(0) <= now && now < at(2);
}

std::vector<Item> RewardsOfArena(const World& world, Json& player, const Json& playId, bool isWin,
                                 Reply& out) {
    constexpr int defeat = -8;
    const bool isOfFive = playId == PvpPlayId::TeamArena5V5;
    const Json doubleTime =
        Setting(world, isOfFive ? "teamArena5v5DoubleScoreTime" : "teamArena3v3DoubleScoreTime");
    const int victory = IsBetween(world, doubleTime) ? 40 : 20;
    const char* count = isOfFive ? "arena5v5BattleCount" : "arena3v3BattleCount";
    out.Change(player, {{count, player[count].get<int>() + 1}});
    player["teamArenaScore"] = std::max<std::int64_t>(
        player.value("teamArenaScore", std::int64_t{0}) + (isWin ? victory : defeat), 0);
    std::vector<Item> items;
    if (!isWin) return items;
    for (const Json& item : Setting(world, isOfFive ? "teamArena5v5WinReward" : "teamArena3v3WinReward")) {
        items.push_back({item["type"], item["num"]});
    }
    return items;
}

// Nobody waits for ever for those who are missing; after a fight he waits anew.
void AwaitOthers(World& world, const Json& room, const std::string& gpId) {
    constexpr double patience = 90;
    const auto fightsOf = [](const Json& any) { return any.value("fights", 0); };
    LaterInRoom(world, room, patience,
                [gpId, fightsOf, fights = fightsOf(room)](World& later, Json& same, Reply& news) {
                    const bool isWaiting = same["roomStatus"] == Gathering && fightsOf(same) == fights;
                    if (isWaiting && !IsFull(same) && FindMember(same, gpId))
                        Leave(later, same, gpId, 1, news);
                });
}

// The others may still be looking at the battle: the captain says when the next one begins.
void ReturnToRoom(Session& session, Reply& out) {
    Json& room = RoomOf(session);
    if (room["roomStatus"] == Fighting) {
        room.update({{"roomStatus", Gathering},
                     {"allowBattle", 0},
                     {"beginsAt", 0},
                     {"fights", room.value("fights", 0) + 1}});
        for (const Json& member : room["members"]) {
            const std::string gpId = member["gpId"];
            if (FindPerson(gpId) && member["gamerType"] == 0) AwaitOthers(session.world, room, gpId);
        }
    }
    TellRoom(room, {"roomStatus", "members", "allowBattle"}, out);
}

// Everybody gets the same; then they are back in their room.
void EndFight(Session& session, const Json& battle, bool isWin, Reply& out) {
    World& world = session.world;
    Json& player = session.Player();
    Json before = battle.at("room");
    std::vector<Item> items;
    if (!IsCopy(before)) {
        items = RewardsOfArena(world, player, before["playId"], isWin, out);
    } else if (isWin) {
        items = RewardsOfCopy(world, player, before, out);
    }
    AddTeamBonus(world, player, before, items);
    if (!items.empty()) out.Give(player, items, false);
    Json list = Json::array();
    for (Json& member : before["members"]) {
        list.push_back({{"gpId", member["gpId"]},
                        {"gpName", member["gpName"]},
                        {"icon", member["icon"]},
                        {"iconFrame", member["iconFrame"]},
                        {"level", member["level"]},
                        {"rewardInfo", RewardList(items)}});
    }
    Json rewards = {{"battleId", battle["battleId"]}};
    IsCopy(before) ? rewards["teamRewardInfo"] = list : rewards["rewardInfo"] = RewardList(items);
    out.Push(NetCall::ON_BATTLE_END_REWARD, rewards);
    if (!player["teamRoom"].is_null()) ReturnToRoom(session, out);
}

[[maybe_unused]] const bool ends = OnPvpBattleEnd(PvpPlayId::TeamStory, EndFight) &&
                                   OnPvpBattleEnd(PvpPlayId::TeamArena5V5, EndFight) &&
                                   OnPvpBattleEnd(PvpPlayId::TeamArena3V3, EndFight);

// A room lies with the first of its players.
void Keep(World& world, const Json& room) {
    const std::vector<Session> players = PlayersIn(world, room);
    for (const Session& player : players) player.Player()["teamRoom"] = players[0].gpId;
    players[0].Player()["teamRoom"] = room;
}

// Who closes his game has left soon after, if others play on.
void WatchPlayers(World& world, const Json& room) {
    constexpr double period = 30, patience = 60;
    LaterInRoom(world, room, period, [](World& later, Json& same, Reply&) {
        const std::vector<Session> players = PlayersIn(later, same);
        if (players.size() < 2) return;
        WatchPlayers(later, same);
        for (const Session& player : players) {
            if (later.isConnected(player.gpId)) continue;
            LaterInRoom(later, same, patience, [gpId = player.gpId](World& now, Json& still, Reply&) {
                if (now.isConnected(gpId) || still["roomStatus"] != Gathering || !FindMember(still, gpId))
                    return;
                Session gone{now, gpId, ""};
                Reply unheard;
                LeaveRoom(gone, 1, unheard);
            });
        }
    });
}

void SitDown(Json& room, const Json& member, Reply& out) {
    room["members"].push_back(member);
    room["position"].push_back(member["gpId"]);
    TellMembers(room, out);
    out.Push(NetCall::ON_TEAM_HAS_MEMBER_LEAVE,
             Json::array({{{"operator", 0}, {"quitGpName", member["gpName"]}}}));
}

}  // namespace

Json& RoomOf(const Session& session) {
    Json& room = session.Player()["teamRoom"];
    if (room.is_null()) throw Refusal{BadRequest};
    return room.is_string() ? Session{session.world, room, ""}.Player()["teamRoom"] : room;
}

void TellPlayers(World& world, const Json& room, const Reply& news, const std::string& butFor) {
    if (!news.json.contains("notifyList")) return;
    for (const Session& player : PlayersIn(world, room)) {
        if (player.gpId != butFor) world.news.push_back({player.gpId, news.json});
    }
}

void RefuseInTeam(const Session& session) {
    constexpr int inTeamAlready = 8809;
    if (!session.Player()["teamRoom"].is_null()) throw Refusal{inTeamAlready};
}

void OpenRoom(Session& session, const Json& play, const Person* captain, Reply& out) {
    Json& player = session.Player();
    Json& room = player["teamRoom"];
    room = {{"roomId", RandomHex(6)},
            {"captainId", captain ? Json(captain->gpId) : player["gpId"]},
            {"createdTime", session.world.Now()},
            {"roomStatus", Gathering},
            {"isMatch", 0},
            {"allowBattle", 0},
            {"unlockRobot", captain ? 1 : 0},
            {"members", Json::array()},
            {"position", Json::array()}};
    room.update(play);
    if (captain) {
        room["members"].push_back(AsMember(session.world, room, *captain, false));
        room["position"].push_back(captain->gpId);
    }
    Json own = AsMember(session);
    own["battleSword"] = room.value("ownPower", own["battleSword"]);
    room["members"].push_back(own);
    room["position"].push_back(player["gpId"]);
    out.Change(player, {{"currentTeamRoomId", room["roomId"]}});
    out.Push(NetCall::ON_TEAM_INFO, DescribeRoom(room));
}

void CloseRoom(Session& session, Reply& out) {
    session.Player()["teamRoom"] = nullptr;
    out.Push(NetCall::ON_TEAM_UPDATE, nullptr);
    out.Change(session.Player(), {{"currentTeamRoomId", ""}});
}

Json* FindRoom(World& world, const Json& roomId) {
    for (const auto& [gpId, player] : world.players) {
        const Json& room = player["teamRoom"];
        if (room.is_object() && room["roomId"] == roomId) return &(*world.Player(gpId))["teamRoom"];
    }
    return nullptr;
}

void EnterRoom(Session& session, const std::string& roomId, Reply& out) {
    World& world = session.world;
    const Json* found = FindRoom(world, roomId);
    if (!found) throw Refusal{TeamGone};
    if (IsFull(*found)) throw Refusal{TeamFull};
    if ((*found)["roomStatus"] != Gathering) throw Refusal{TeamHasBegun};
    Json room = *found;
    Reply news;
    SitDown(room, AsMember(session), news);
    Keep(world, room);
    TellPlayers(world, room, news, session.gpId);
    out.Change(session.Player(), {{"currentTeamRoomId", roomId}});
    out.Push(NetCall::ON_TEAM_INFO, DescribeRoom(room));
    AwaitBegin(world, RoomOf(session));
    if (PlayersIn(world, room).size() == 2) WatchPlayers(world, room);
}

void LeaveRoom(Session& session, int how, Reply& out) {
    World& world = session.world;
    Json room = RoomOf(session);
    if (PlayersIn(world, room).size() > 1) {
        Reply news;
        Leave(world, room, session.gpId, how, news);
        Keep(world, room);
        TellPlayers(world, room, news);
        AwaitReady(world, room);
    }
    CloseRoom(session, out);
}

Json DescribeRoom(const Json& room) {
    Json described = room;
    for (const char* ours : {"teams", "banned", "beginsAt", "fights", "ownPower", "battle", "asked"}) {
        described.erase(ours);
    }
    return described;
}

void TellRoom(const Json& room, std::initializer_list<const char*> keys, Reply& out) {
    Json told = Json::object();
    for (const char* key : keys) told[key] = room[key];
    out.Push(NetCall::ON_TEAM_UPDATE, told);
}

std::size_t Seats(const Json& room) {
    return room["playId"] == PvpPlayId::TeamArena5V5 || room["playId"] == PvpPlayId::SocietyWar ? 5 : 3;
}
bool IsFull(const Json& room) { return room["members"].size() >= Seats(room); }

Json* FindMember(Json& room, const std::string& gpId) {
    const auto member = std::find_if(room["members"].begin(), room["members"].end(),
                                     [&](const Json& entry) { return entry["gpId"] == gpId; });
    return member == room["members"].end() ? nullptr : &*member;
}

void Join(World& world, Json& room, const Person& person, bool isRobot, Reply& out) {
    if (IsFull(room) || FindMember(room, person.gpId) || room["roomStatus"] != Gathering) return;
    SitDown(room, AsMember(world, room, person, isRobot), out);
    AwaitBegin(world, room);
    if (isRobot) return;
    Say(world, person, "[15]", out);
    AwaitOthers(world, room, person.gpId);
}

void Leave(World& world, Json& room, const std::string& gpId, int how, Reply& out) {
    const Json* member = FindMember(room, gpId);
    if (!member) throw Refusal{BadRequest};
    const Json name = (*member)["gpName"];
    const auto isHis = [&](const Json& entry) { return entry["gpId"] == gpId; };
    std::erase_if(room["members"].get_ref<Json::array_t&>(), isHis);
    if (room.contains("teams")) std::erase_if(room["teams"].get_ref<Json::array_t&>(), isHis);
    std::erase(room["position"].get_ref<Json::array_t&>(), Json(gpId));
    if (room["captainId"] == gpId) {
        room["captainId"] = PlayersIn(world, room)[0].gpId;
        TellRoom(room, {"captainId"}, out);
    }
    TellMembers(room, out);
    out.Push(NetCall::ON_TEAM_HAS_MEMBER_LEAVE, Json::array({{{"operator", how}, {"quitGpName", name}}}));
}

void LaterInRoom(World& world, const Json& room, double seconds,
                 std::function<void(World& world, Json& room, Reply& news)> happen) {
    world.later.push_back({seconds, [id = room["roomId"], happen = std::move(happen)](World& later) {
                               Json* same = FindRoom(later, id);
                               if (!same) return;
                               Reply news;
                               try {
                                   happen(later, *same, news);
                               } catch (const Refusal&) {
                                   return;  // it has become impossible meanwhile
                               }
                               // It may lie with somebody else by now.
                               if (const Json* still = FindRoom(later, id)) TellPlayers(later, *still, news);
                           }});
}

int HeroLimit(const World& world, const Json& room, const std::string& gpId) {
    if (!IsCopy(room)) {
        return Row<GameConfigPvpBattleFunction>(world,
                                                [&](const auto& play) { return play.id() == room["playId"]; })
            .maxheronum();
    }
    const auto* row = FindRow<GameConfigTeamEmbattle>(world, [&](const auto& entry) {
        return entry.playid() == room["playId"] && entry.gamercount() == int(room["members"].size());
    });
    if (!row) return 1;
    return room["captainId"] == gpId ? row->captainherocount() : row->memberherocount();
}

std::int64_t PowerInRoom(const World& world, const Json& room, const Person& person) {
    if (person.battleSword == 0) return PowerOf(person, world);
    return room["playId"] == PvpPlayId::SocietyWar ? FieldedPower(person) : person.battleSword;
}

Json& TeamOf(Json& room, const std::string& gpId) {
    for (Json& team : room["teams"]) {
        if (team["gpId"] == gpId) return team;
    }
    throw Refusal{BadRequest};
}

void TellTeams(const Json& room, bool isUpdate, Reply& out) {
    out.Push(isUpdate ? NetCall::ON_TEAM_ARRAY_UPDATE : NetCall::ON_TEAM_ARRAY_INFO, room["teams"]);
}

bool ArePlayersReady(World& world, const Json& room) {
    return std::ranges::all_of(room["members"], [&](const Json& member) {
        return member["gpId"] == room["captainId"] || member["ready"] == 1 || !world.Player(member["gpId"]);
    });
}

void AwaitReady(World& world, const Json& room) {
    if (world.Player(room["captainId"])) return;
    LaterInRoom(world, room, 2, [](World& later, Json& same, Reply& news) {
        const bool isOwn = later.Player(same["captainId"]);
        if (!isOwn && same["roomStatus"] == Gathering && ArePlayersReady(later, same))
            Begin(later, same, news);
    });
}

void Begin(World& world, Json& room, Reply& out) {
    if (room["playId"] == PvpPlayId::SocietyWar) {
        Session player = PlayersIn(world, room)[0];
        return BeginWarBattle(player, out);
    }
    if (IsCopy(room)) return BeginLineUp(world, room, out);
    for (const char* ofTheLastFight : {"teams", "banned"}) room.erase(ofTheLastFight);
    room.update({{"roomStatus", BanHeroes}, {"beginBanHeroTime", world.Now()}});
    TellRoom(room, {"roomStatus", "beginBanHeroTime"}, out);
    const bool isOwn = world.Player(room["captainId"]);
    const double seconds = isOwn ? double(NumberSetting(world, "teamBanHeroTimeLimit")) : 3;
    LaterInRoom(world, room, seconds,
                [time = room["beginBanHeroTime"]](World& later, Json& same, Reply& news) {
                    if (same["roomStatus"] == BanHeroes && same["beginBanHeroTime"] == time)
                        BeginLineUp(later, same, news);
                });
}

void BeginLineUp(World& world, Json& room, Reply& out) {
    room.update({{"roomStatus", LiningUp}, {"beginEmbattleTime", world.Now()}, {"isMatch", 0}});
    room["teams"] = Json::array();
    for (const Json& gpId : room["position"]) {
        room["teams"].push_back(
            {{"gpId", gpId}, {"status", 0}, {"order", room["teams"].size()}, {"heroInfo", Json::array()}});
    }
    for (const Session& player : PlayersIn(world, room)) PutUpUsualHeroes(world, player.Player(), room);
    TellRoom(room, {"roomStatus", "beginEmbattleTime", "isMatch"}, out);
    TellTeams(room, false, out);
    double seconds = 1;
    for (const Json& gpId : room["position"]) {
        const Person* person = FindPerson(gpId);
        if (!person) continue;
        LaterInRoom(world, room, seconds++, [person](World& later, Json& same, Reply& news) {
            PutUpHeroes(later, same, *person, news);
        });
    }
    LaterInRoom(world, room, double(NumberSetting(world, "teamEmbattleTimeLimit")),
                [time = room["beginEmbattleTime"]](World& later, Json& same, Reply& news) {
                    if (same["roomStatus"] == LiningUp && same["beginEmbattleTime"] == time)
                        EndLineUp(later, same, news);
                });
}

void EndLineUp(World& world, Json& room, Reply& out) {
    for (const Session& session : PlayersIn(world, room)) {
        Json& team = TeamOf(room, session.gpId);
        const std::size_t most =
            team["heroInfo"].empty() ? std::size_t(HeroLimit(world, room, session.gpId)) : 0;
        for (const Json& hero : session.Player()["heroInfo"]) {
            const int pit = FreePit(room, team);
            if (pit == 0 || team["heroInfo"].size() >= most) break;
            if (hero["heroId"] != room.value("banned", 0)) team["heroInfo"].push_back(PlacedHero(hero, pit));
        }
        team["status"] = 1;
    }
    for (const Session& session : PlayersIn(world, room)) {
        RememberHeroes(session.Player(), room, TeamOf(room, session.gpId)["heroInfo"]);
    }
    TellTeams(room, true, out);
    if (IsCopy(room)) return Fight(world, room, out);
    constexpr double search = 4;
    room.update({{"roomStatus", Matching}, {"isMatch", 1}});
    TellRoom(room, {"roomStatus", "isMatch"}, out);
    LaterInRoom(world, room, search, [](World& later, Json& same, Reply& news) {
        if (same["roomStatus"] == Matching) EndSearch(later, same, news);
    });
}

Json PlacedHero(const Json& owned, std::int64_t pit) {
    return {{"heroId", owned["heroId"]},
            {"index", pit},
            {"battleSword", owned["battleSword"]},
            {"level", owned["level"]},
            {"grade", owned["grade"]},
            {"starLevel", owned["starLevel"]}};
}

void ResumeRooms(World& world) {
    constexpr double reconnecting = 15;
    for (auto& [gpId, player] : world.players) {
        const Json& room = player["teamRoom"];
        if (!room.is_object()) continue;
        WatchPlayers(world, room);
        LaterInRoom(world, room, reconnecting,
                    [status = room["roomStatus"]](World& later, Json& same, Reply& news) {
                        if (same["roomStatus"] != status) return;
                        if (status == BanHeroes) BeginLineUp(later, same, news);
                        if (status == LiningUp) EndLineUp(later, same, news);
                        if (status == Matching) EndSearch(later, same, news);
                    });
    }
}

}  // namespace lordward::server
