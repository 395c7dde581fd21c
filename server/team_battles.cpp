/*
 * Turns a room's teams into fighters, finds their opponents, sends the battle and pays each player
 * at its end. A copy is fought at once against a fixed keeper, while an arena room searches on a
 * timer until it meets another room or falls back on made-up players. SendTeamBattle stores a
 * snapshot of the room with each real player, and EndFight pays from this snapshot, not from the
 * room. A field that the payment needs must therefore be in the snapshot.
 */
#include "server/team_battles.h"

#include <algorithm>
#include <cmath>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "pvp/pvp_constants.h"
#include "server/challengers.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/table_rows.h"
#include "server/team_line_ups.h"
#include "server/team_rooms.h"

namespace lordward::server {
namespace {

// Keeps only the heroes that the fighter's team has put up, one behind the other in the order of their pits.
Json InTheirOrder(Json fighter, const Json& team) {
    // This has to come before the loop below, which dereferences FindBy for each hero left; for a
    // hero that the team hasn't put up, that would be null.
    std::erase_if(fighter["teamHeros"].get_ref<Json::array_t&>(),
                  [&](const Json& hero) { return !HasHero(team["heroInfo"], hero["heroId"]); });
    for (Json& hero : fighter["teamHeros"]) {
        hero["index"] = (*FindBy(team["heroInfo"], "heroId", hero["heroId"]))["index"];
    }
    return InARow(std::move(fighter));
}

// Adds up the powers that were copied when the heroes were placed, which may differ from what the
// heroes have now.
std::int64_t PowerOfTeam(const Json& team) {
    std::int64_t power = 0;
    for (const Json& hero : team["heroInfo"]) power += hero["battleSword"].get<std::int64_t>();
    return power;
}

LineUp HeroesOf(const Json& team) {
    LineUp heroes(15);
    // Pits count from 1 and slots from 0, so the hero of pit 3 goes to heroes[2]. An index must
    // lie between 1 and 15.
    for (const Json& hero : team["heroInfo"]) heroes[hero["index"].get<std::size_t>() - 1] = hero["heroId"];
    return heroes;
}

std::vector<Json> TeamsInOrder(const Json& room) {
    // Sorts a copy; the room's own list keeps its order.
    std::vector<Json> teams = room["teams"];
    std::ranges::stable_sort(teams, {}, [](const Json& team) { return team["order"].get<int>(); });
    return teams;
}

// Real players are described from their own data, made-up ones from a Person. A team whose id is
// neither is left out, so there can be fewer fighters than teams.
Json Fighters(World& world, const Json& room) {
    Json fighters = Json::array();
    for (const Json& team : TeamsInOrder(room)) {
        if (const Json* player = world.Player(team["gpId"])) {
            fighters.push_back(InTheirOrder(PvpPlayer(*player, HeroesOf(team), world), team));
        } else if (IsMadeUp(team["gpId"])) {
            const Person person = PersonIn(world, room, team["gpId"]);
            fighters.push_back(InTheirOrder(PvpPlayer(person, world, person.heroes), team));
            fighters.back()["battleSword"] = PowerOfTeam(team);
        }
    }
    return fighters;
}

Json RowOf(const Person& person, const World& world) {
    // InTheirOrder needs a team to compare with, so one is built here with the person's heroes in
    // pits 1, 2, 3 and so on.
    Json team = {{"heroInfo", Json::array()}};
    for (std::size_t i = 0; i < person.heroes.size(); ++i) {
        team["heroInfo"].push_back({{"heroId", person.heroes[i]}, {"index", i + 1}});
    }
    return InTheirOrder(PvpPlayer(person, world), team);
}

int LevelOf(const Json& heroes) {
    int levels = 0;
    for (const Json& hero : heroes) levels += hero["level"].get<int>();
    // The average, rounded down: levels 10, 11, 12 and 14 give 47 / 4 = 11. An empty list counts
    // as level 1, which also avoids a division by zero.
    return heroes.empty() ? 1 : levels / int(heroes.size());
}

// Draws a made-up player whose level and number of heroes are close to those of `heroes`; seldom the same one
// twice.
Person TakeEqual(World& world, std::vector<Person>& people, const Json& heroes) {
    constexpr std::int64_t choice = 12;
    const int level = LevelOf(heroes);
    std::ranges::stable_sort(people, {}, [&](const Person& person) {
        // Having enough heroes comes before a close level, as false sorts before true. For 3
        // heroes of level 20, a person with 3 heroes and level 30 (false, 10) precedes one with 2
        // heroes and level 20 (true, 0).
        return std::pair(person.heroes.size() < heroes.size(), std::abs(person.level - level));
    });
    // Draws among the 12 best matches, so `people` must hold at least that many. Each call takes
    // one away, which keeps two teams of a room from drawing the same entry.
    const auto drawn = people.begin() + world.Draw(0, choice - 1);
    Person person = *drawn;
    people.erase(drawn);
    person.level = level;
    // The min only lets the list shrink; a plain resize could pad it with zeros in place of hero
    // ids.
    person.heroes.resize(std::min(person.heroes.size(), heroes.size()));
    return person;
}

// The opponent as a fighter. If the heroes of the player's team have gear, his get some, too, but it
// strengthens them a little less.
Json Equipped(Person person, const World& world, const Json& team) {
    // Both candidates have gear 1 and differ only in battleSword, which in the copy is the power
    // of the player's team. The copy is used only if its fielded power exceeds the power of the
    // plain person.
    person.gear = 1;
    Person equipped = person;
    equipped.battleSword = int(PowerOfTeam(team));
    return RowOf(FieldedPower(equipped) > PowerOf(person, world) ? equipped : person, world);
}

// The opponents: the keeper of a copy, or as many made-up players as the room's team has.
Json Opponents(World& world, const Json& room) {
    if (IsCopy(room)) {
        const int difficulty = room["level"];
        Person keeper = {"keeper", "Grak", 70024, 0, 5 * difficulty, 0, 0, "", true, {}};
        keeper.heroes = {70005, 70006, 70002, 70020};
        // Difficulty 1 gives the keeper 2 heroes, difficulty 2 gives 3, and from 3 on he has all
        // 4.
        keeper.heroes.resize(std::min<std::size_t>(keeper.heroes.size(), std::size_t(difficulty) + 1));
        return Json::array({RowOf(keeper, world)});
    }
    std::vector<Person> people = Challengers();
    // Made-up players can also be members of the room; without this, one could end up fighting
    // himself.
    std::erase_if(people, [&](const Person& person) { return FindBy(room["members"], "gpId", person.gpId); });
    // The banned hero goes before the draw, so that TakeEqual compares the numbers of heroes that
    // are really left.
    for (Person& person : people) std::erase(person.heroes, room.value("banned", 0));
    Json opponents = Json::array();
    for (const Json& team : TeamsInOrder(room)) {
        opponents.push_back(Equipped(TakeEqual(world, people, team["heroInfo"]), world, team));
    }
    return opponents;
}

// Raises the rewards by a percentage for each player beside the captain. In the arenas, a player of the
// captain's guild counts twice.
void AddTeamBonus(const World& world, const Json& player, const Json& room, std::vector<Item>& items) {
    const Json& members = room["members"];
    const Json* captain = FindBy(members, "gpId", room["captainId"]);
    const bool isOwnGuild =
        captain && (*captain)["societyId"] != "" && (*captain)["societyId"] == player["societyId"];
    int count = 0;
    for (const Json& member : members) {
        // The captain and members with gamerType 1 add nothing. Say that in an arena the captain
        // and the player share a guild, and the others are one guild member and one outsider: the
        // count is 2 + 1 = 3. With a ratio of 0.1, 100 of an item then become 130.
        if (member["gpId"] == room["captainId"] || member["gamerType"] == 1) continue;
        ++count;
        if (!IsCopy(room) && isOwnGuild && member["societyId"] == player["societyId"]) ++count;
    }
    const Json ratio =
        Setting(world, IsCopy(room)                                ? "teamChapterGamerAddRatio"
                       : room["playId"] == PvpPlayId::TeamArena5V5 ? "teamArena5v5GamerAddRatio"
                                                                   : "teamArena3v3GamerAddRatio");
    // Without a ratio in the settings, the rewards stay as they are.
    if (!ratio.is_number()) return;
    for (Item& item : items) item.num += std::llround(double(item.num) * ratio.get<double>() * count);
}

// Whether a victory in this copy still brings the player a reward today.
bool IsPaid(const World& world, const Json& player, const Json& room) {
    const Json* paid = FindBy(player["teamChapterAwardCountInfo"], "chapterId", room["instanceId"]);
    // No entry means no rewarded victory yet. With a limit of 3, counts 0, 1 and 2 still pay, and
    // the fourth victory doesn't.
    return !paid || (*paid)["count"] < CopyOf(world, room).awardcountlimit();
}

void CountVictory(Json& player, const Json& room, Reply& out) {
    Json counts = player["teamChapterAwardCountInfo"];
    AddTo(EntryOf(counts, {{"chapterId", room["instanceId"]}}, {{"count", 0}})["count"], 1);
    out.Change(player, {{"teamChapterAwardCountInfo", counts}});
}

// Whether it is between two times of day, given as [hour, minute, hour, minute].
bool IsBetween(const World& world, const Json& times) {
    // Seconds since the day began, found from what is left of it. With 4 hours left, this is
    // 72000; the times [19, 30, 21, 0] span 70200 to 75600, so the answer is yes.
    const std::int64_t now = day - (world.NextDay() - world.Now());
    const auto at = [&](std::size_t i) { return times[i].get<int>() * 3600 + times[i + 1].get<int>() * 60; };
    // The size is checked first because `at` reads up to the fourth entry. A missing setting has
    // size 0 and gives false. The start must come before the end on the same day.
    return times.size() >= 4 && at(0) <= now && now < at(2);
}

void CountArenaFight(Json& player, const Json& playId, Reply& out) {
    const char* count = playId == PvpPlayId::TeamArena5V5 ? "arena5v5BattleCount" : "arena3v3BattleCount";
    out.Change(player, {{count, player[count].get<int>() + 1}});
}

std::vector<Item> RewardsOfArena(const World& world, Json& player, const Json& playId, bool isWin) {
    constexpr int defeat = -8;
    const bool isOfFive = playId == PvpPlayId::TeamArena5V5;
    const Json doubleTime =
        Setting(world, isOfFive ? "teamArena5v5DoubleScoreTime" : "teamArena3v3DoubleScoreTime");
    const int victory = IsBetween(world, doubleTime) ? 40 : 20;
    // Only a victory is doubled. The score stops at 0: a defeat takes a player from 5 to 0, not to
    // -3.
    player["teamArenaScore"] = std::max<std::int64_t>(
        player.value("teamArenaScore", std::int64_t{0}) + (isWin ? victory : defeat), 0);
    if (!isWin) return {};
    return ItemsIn(Setting(world, isOfFive ? "teamArena5v5WinReward" : "teamArena3v3WinReward"));
}

// Whether a player has closed his game before the fight was over: he gets nothing.
bool HasLeft(World& world, const std::string& gpId) {
    Json* player = world.Player(gpId);
    // A made-up member has no player data and so doesn't count as having left.
    return player && !(*player)["pvpBattle"].is_null() && !world.isConnected(gpId);
}

// Ends a copy's battle for one player. Returns the rewards of all members, which each of them sees.
Json EndCopy(Session& session, const Json& before, bool isWin, Reply& out) {
    World& world = session.world;
    Json& player = session.Player();
    std::vector<Item> items;
    if (isWin) items = Price(CopyOf(world, before).dropreward());
    // Worked out even if this player is no longer paid, because the list below needs the items for
    // the other members. After a defeat there are no items to raise.
    AddTeamBonus(world, player, before, items);
    // IsPaid has to be asked before CountVictory raises the count, or the last victory within the
    // limit would go unpaid.
    if (isWin && IsPaid(world, player, before)) {
        CountVictory(player, before, out);
        out.Give(player, items, false);
    }
    Json list = Json::array();
    for (const Json& member : before["members"]) {
        if (HasLeft(world, member["gpId"])) continue;
        // In a copy, guilds don't affect the bonus, so the items worked out for this player hold
        // for each member. Whether they are shown depends on isPaid from the snapshot; made-up
        // members lack it and count as paid.
        list.push_back({{"gpId", member["gpId"]},
                        {"gpName", member["gpName"]},
                        {"icon", member["icon"]},
                        {"iconFrame", member["iconFrame"]},
                        {"level", member["level"]},
                        {"rewardInfo", member.value("isPaid", true) ? RewardList(items) : Json::array()}});
    }
    return list;
}

std::vector<Item> EndArena(Session& session, const Json& before, bool isWin, Reply& out) {
    Json& player = session.Player();
    std::vector<Item> items = RewardsOfArena(session.world, player, before["playId"], isWin);
    AddTeamBonus(session.world, player, before, items);
    // A defeat still changes the score in RewardsOfArena, but leaves no items to give.
    if (!items.empty()) out.Give(player, items, false);
    return items;
}

// Pays the player for the battle, and takes him back to his room.
void EndFight(Session& session, const Json& battle, bool isWin, Reply& out) {
    const Json& before = battle.at("room");
    Json rewards = {{"battleId", battle["battleId"]}};
    if (IsCopy(before)) {
        rewards["teamRewardInfo"] = EndCopy(session, before, isWin, out);
    } else {
        // An arena battle that isn't of today is still paid, but doesn't add to the count of
        // fights.
        if (IsOfToday(battle)) CountArenaFight(session.Player(), before["playId"], out);
        rewards["rewardInfo"] = RewardList(EndArena(session, before, isWin, out));
    }
    out.Push(NetCall::ON_BATTLE_END_REWARD, rewards);
    // A player who no longer has a room gets his rewards all the same and just isn't taken back.
    if (!session.Player()["teamRoom"].is_null()) ReturnToRoom(session, out);
}

// Another team for the same arena with as many players, whose room is at this step.
Json* FindRivals(World& world, const Json& room, RoomStatus status) {
    // The room's first real player determines the area, so the room must have at least one.
    for (Json* other : RoomsOfArea(PlayersIn(world, room)[0])) {
        if ((*other)["roomId"] != room["roomId"] && (*other)["playId"] == room["playId"] &&
            (*other)["roomStatus"] == status && (*other)["members"].size() == room["members"].size())
            return other;
    }
    return nullptr;
}

void EndMatch(Json& room, Reply& out) {
    room["isMatch"] = 0;
    TellRoom(room, {"isMatch"}, out);
}

// The value is never used; initializing it registers EndFight for the three plays. As && stops at
// the first false, each call must return true for the next one to run.
[[maybe_unused]] const bool ends = OnPvpBattleEnd(PvpPlayId::TeamStory, EndFight) &&
                                   OnPvpBattleEnd(PvpPlayId::TeamArena5V5, EndFight) &&
                                   OnPvpBattleEnd(PvpPlayId::TeamArena3V3, EndFight);

}  // namespace

void SendTeamBattle(World& world, Json& room, const Json& battle, Reply& out) {
    room["roomStatus"] = Fighting;
    // Made-up members count as ready at once; real players start again at 0.
    for (Json& member : room["members"]) member["ready"] = world.Player(member["gpId"]) ? 0 : 1;
    // The snapshot is taken once the status and the ready marks are set. isPaid is fixed now
    // because the members report the end one by one, and each report can raise that member's count
    // of victories.
    Json before = DescribeRoom(room);
    for (Json& member : before["members"]) {
        const Json* player = world.Player(member["gpId"]);
        if (IsCopy(room) && player) member["isPaid"] = IsPaid(world, *player, room);
    }
    for (const Session& session : PlayersIn(world, room)) {
        session.Player()["pvpBattle"] = {
            {"battleId", battle["battleId"]}, {"id", battle["id"]}, {"room", before}};
    }
    out.Push(NetCall::ON_LOAD_PVP_BATTLE_INFO, battle);
}

void BeginTeamBattle(World& world, Json& room, Reply& out) {
    SendTeamBattle(world, room, PvpBattle(room["playId"], Fighters(world, room), Opponents(world, room)),
                   out);
}

static void Search(World& world, const Json& room) {
    constexpr double period = 4;
    LaterInRoom(world, room, period, [](World& later, Json& same, Reply& news) {
        // The room may have moved on by now, for instance if another room's search has picked it
        // as rivals. Its status is then no longer Matching, and this timer ends without effect.
        if (same["roomStatus"] == Matching) EndSearch(later, same, news);
    });
}

void BeginSearch(World& world, Json& room, Reply& out) {
    // In seconds. A search begun at 100 is looked at about every 4 seconds from 104 on. While
    // rivals are coming it may wait, but from 120 on it takes made-up opponents.
    constexpr std::int64_t patience = 20;
    room.update({{"roomStatus", Matching}, {"isMatch", 1}, {"searchesUntil", world.Now() + patience}});
    TellRoom(room, {"roomStatus", "isMatch"}, out);
    Search(world, room);
}

// If another team will soon look for opponents, too, this one waits for it.
void EndSearch(World& world, Json& room, Reply& out) {
    Json* rivals = FindRivals(world, room, Matching);
    const bool areComing = FindRivals(world, room, BanHeroes) || FindRivals(world, room, LiningUp);
    // Waiting sets the timer again and leaves the status at Matching, so other rooms can still
    // find this one in the meantime.
    if (!rivals && areComing && world.Now() < NumberOf(room, "searchesUntil")) return Search(world, room);
    EndMatch(room, out);
    if (!rivals) return BeginTeamBattle(world, room, out);
    // Each team has to give up the hero that the other side has banned. This must be done before
    // Fighters reads the teams.
    ReplaceHero(world, room, rivals->value("banned", 0));
    ReplaceHero(world, *rivals, room.value("banned", 0));
    const Json battle = PvpBattle(room["playId"], Fighters(world, room), Fighters(world, *rivals));
    SendTeamBattle(world, room, battle, out);
    // `out` belongs to this room, so the rivals get a reply of their own, which has to be
    // delivered separately. Both rooms receive the same battle.
    Reply news;
    EndMatch(*rivals, news);
    SendTeamBattle(world, *rivals, battle, news);
    TellPlayers(world, *rivals, news);
}

}  // namespace lordward::server
