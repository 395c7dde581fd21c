// The guild war of an area: guilds take points from one another, and score as long as they hold them.
#include <algorithm>

#include "game_config_battle_total_function.pb.h"
#include "game_config_rank_reward.pb.h"
#include "game_config_society_war_point.pb.h"
#include "game_config_society_war_point_reward.pb.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "server/team_battles.h"
#include "server/team_rooms.h"

namespace lordward::server {
namespace {

constexpr int warPlay = 170110101;
constexpr int rankReward = 8, joinReward = 9;
constexpr int claimable = 10, claimed = 20;
constexpr int guildCoins = 10007, diamonds = 10000;
constexpr int warCoins = 3;          // what a technology of the guild adds to
constexpr std::int64_t watch = 600;  // how long a member defends a point, as the game tells him
constexpr std::int64_t pause = 420;  // between the moves of the other guilds
constexpr std::int64_t day = 24 * 3600;
constexpr std::size_t fewestGuilds = 7;
constexpr std::size_t teamSize = 3;
enum LogResult { Took = 10, Failed = 11, Held = 30, Lost = 31 };

std::int64_t NumberOf(const Json& object, const char* key) { return object.at(key).get<std::int64_t>(); }

std::string MyGuild(const Session& session) { return GuildOf(session)["id"]; }

BattleTotalFunctionEntity Play(const World& world) {
    return Row<GameConfigBattleTotalFunction>(world, [](const auto& row) { return row.id() == warPlay; });
}

void RefuseWhileClosed(const Session& session) {
    const World& world = session.world;
    const auto play = Play(world);
    const auto& days = play.unlockday();
    const std::int64_t minute = (day - (world.NextDay() - world.Now())) / 60;
    const bool isDay = std::find(days.begin(), days.end(), world.Weekday()) != days.end();
    if (!isDay || play.unlocktime_size() < 4 || minute < play.unlocktime(0) * 60 + play.unlocktime(1) ||
        minute >= play.unlocktime(2) * 60 + play.unlocktime(3)) {
        throw Refusal{NotAllowed};
    }
}

// What lists tell of a guild of the war.
Json Standing(const Session& session, const std::string& id) {
    Json guild = DescribeGuild(session, id);
    guild["societyId"] = id;
    return guild;
}

// Null where nobody who really plays has ever been.
Json* FindSharedGuild(const Session& session, const std::string& id) {
    auto& guilds = SharedGuilds(session);
    const auto found = guilds.find(id);
    return found == guilds.end() ? nullptr : &found->second;
}

// The war of a day, from its beginning on: nobody holds anything yet. Where few guilds have players, made-up
// ones join them.
// {"points": by id {"owner", "seized", "watch" by member}, "scores" by guild, "ends", "counted", "moved"}
Json NewWar(const Session& session) {
    const std::int64_t ends = GuildOf(session)["dayEnds"], begin = ends - day;
    Json points = Json::object(), scores = {{MyGuild(session), 0}};
    for (const auto& [id, guild] : SharedGuilds(session)) {
        const bool isAlive = std::ranges::any_of(PlayersIn(session.world, guild), [&](const Session& player) {
            return player.Player()["lastHeard"] >= begin - day;
        });
        if (isAlive) scores[id] = 0;
    }
    for (const GuildSeed& seed : Guilds()) {
        if (scores.size() < fewestGuilds) scores[seed.id] = 0;
    }
    for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        points[std::to_string(row.id())] = {{"owner", ""}, {"seized", begin}, {"watch", Json::object()}};
    }
    return {{"points", points}, {"scores", scores}, {"ends", ends}, {"counted", begin}, {"moved", begin}};
}

// Nothing happens after the war's end, however late the players come back.
std::int64_t TimeOf(const Session& session, const Json& war) {
    return std::min(session.world.Now(), NumberOf(war, "ends"));
}

// Those of a guild who are made up, the strongest first.
std::vector<const Person*> MadeUpMembers(const Session& session, const std::string& guild) {
    const Json* shared = FindSharedGuild(session, guild);
    const GuildSeed* seed = FindGuild(guild);
    if (!shared) return seed ? MembersOf(*seed) : std::vector<const Person*>();
    std::vector<const Person*> people;
    for (const Json& member : (*shared)["members"]) {
        if (const Person* person = FindPerson(member["gpId"])) people.push_back(person);
    }
    std::ranges::stable_sort(people, std::greater(), &Person::battleSword);
    return people;
}

// Free points have guards, and so have those of a guild without anybody else.
std::vector<const Person*> PeopleOf(const Session& session, const std::string& guild) {
    const std::vector<const Person*> people = MadeUpMembers(session, guild);
    return people.empty() ? MembersOf(Guilds().back()) : people;
}

// A team of them, by their ids.
std::vector<std::string> TeamOf(const Session& session, const std::string& guild) {
    std::vector<std::string> team;
    for (const Person* person : PeopleOf(session, guild)) {
        if (team.size() < teamSize) team.push_back(person->gpId);
    }
    return team;
}

LineUp Fighters(const Person& person) {
    LineUp lineUp(15);
    for (std::size_t i = 0; i < std::min<std::size_t>(person.heroes.size(), 5); ++i)
        lineUp[i] = person.heroes[i];
    return lineUp;
}

Json Fighter(const Session& session, const std::string& gpId) {
    const World& world = session.world;
    if (const Person* person = FindPerson(gpId)) return PvpPlayer(*person, world, Fighters(*person));
    const Json& player = OtherPlayer(session, gpId).Player();
    return PvpPlayer(player, GuildFighters(player, warPlay, world), world);
}

// Of the heroes who fight.
std::int64_t PowerOf(const Session& session, const std::string& gpId) {
    const Person* person = FindPerson(gpId);
    return person ? FieldedPower(*person) : NumberOf(Fighter(session, gpId), "battleSword");
}

// Members of the player's guild against those of another one, or against those who hold a free point.
Json Battle(const Session& session, const std::vector<std::string>& members,
            const std::vector<std::string>& people, const std::string& others, bool isAttack) {
    Json own = Json::array(), enemies = Json::array();
    for (const std::string& gpId : members) own.push_back(Fighter(session, gpId));
    for (const std::string& gpId : people) enemies.push_back(Fighter(session, gpId));
    Json battle = PvpBattle(warPlay, isAttack ? own : enemies, isAttack ? enemies : own);
    battle[isAttack ? "attack" : "defend"]["societyInfo"] = Standing(session, MyGuild(session));
    if (!others.empty()) battle[isAttack ? "defend" : "attack"]["societyInfo"] = Standing(session, others);
    return battle;
}

// What was fought out without a player's own hand. It ends as it did, since the guild that lost had sent its
// weakest member alone. Whoever was on watch was alone, too.
Json SettledBattle(const Session& session, const Json& line) {
    const LogResult result = line["result"];
    const std::string others = line.value("others", "");
    const auto sent = [&](const std::string& guild, bool hasWon) {
        if (hasWon) return TeamOf(session, guild);
        return std::vector<std::string>{PeopleOf(session, guild).back()->gpId};
    };
    std::vector<std::string> own = sent(MyGuild(session), result == Took);
    if (result == Held) own = {line.value("watcher", session.gpId)};
    Json battle = Battle(session, own, sent(others, result == Lost), others, result == Took);
    const char *winners = "attack", *losers = "defend";
    if (result == Held) std::swap(winners, losers);
    std::int64_t power = 0;
    for (const Json& winner : battle[winners]["playerList"]) power += NumberOf(winner, "battleSword");
    for (Json& loser : battle[losers]["playerList"]) Lose(loser, power);
    return battle;
}

// What a guild reads of its wars: {"lines", "logged", "log"}.
Json& Chronicle(Json& guild) {
    if (guild["war"].is_null()) guild["war"] = {{"lines", 1000}, {"logged", 0}, {"log", Json::array()}};
    return guild["war"];
}

// For a guild that has players; nobody reads what the others did.
void WriteLog(const Session& session, const std::string& guild, LogResult result, const std::string& pointId,
              const std::string& others, const Json& details = Json::object()) {
    constexpr std::size_t mostLines = 20;
    Json* shared = FindSharedGuild(session, guild);
    if (!shared) return;
    Json& war = Chronicle(*shared);
    const std::int64_t id = NumberOf(war, "lines") + 1;
    war["lines"] = id;
    war["log"].push_back(
        {{"result", result},
         {"logId", id},
         {"against", others.empty() ? "" : Standing(session, others)["name"].get<std::string>()},
         {"time", std::max(session.world.Now(), NumberOf(war, "logged") + 1)},
         {"pointId", std::stoi(pointId)},
         {"others", others},
         {"battle", nullptr}});
    war["log"].back().update(details);
    war["logged"] = war["log"].back()["time"];
    if (war["log"].size() > mostLines) war["log"].erase(0);
}

// For those who hold the points until then.
void CountScores(const Session& session, Json& war, std::int64_t time) {
    const std::int64_t seconds = time - NumberOf(war, "counted");
    if (seconds <= 0) return;
    for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        const std::string owner = war["points"][std::to_string(row.id())].value("owner", "");
        if (!owner.empty())
            war["scores"][owner] = war["scores"].value(owner, std::int64_t{0}) + seconds * row.productivity();
    }
    war["counted"] = time;
}

std::int64_t PowerOfWeakest(const Session& session, const std::string& guild) {
    return FieldedPower(*PeopleOf(session, guild).back());
}

// In a guild with players, the others fight as soon as there are any, but not against one that is too strong.
bool CanFight(const Session& session, const std::string& guild, const std::string& others,
              std::int64_t time) {
    const Json* shared = FindSharedGuild(session, guild);
    if (!shared) return true;
    const std::vector<const Person*> people = MadeUpMembers(session, guild);
    return !people.empty() && (*shared)["createTime"] < time &&
           FieldedPower(*people.front()) > PowerOfWeakest(session, others);
}

// The players who are on watch at a point, the strongest first.
std::vector<std::string> Watchers(const Session& session, const Json& point, std::int64_t time) {
    std::vector<std::string> watchers;
    for (const auto& [gpId, since] : point["watch"].items()) {
        const Json* player = session.world.Player(gpId);
        if (player && (*player)["societyId"] == point["owner"] && since.get<std::int64_t>() + watch > time)
            watchers.push_back(gpId);
    }
    std::ranges::stable_sort(watchers, std::greater(),
                             [&](const std::string& gpId) { return PowerOf(session, gpId); });
    return watchers;
}

// They, and so many others that it's a team.
std::vector<std::string> Defenders(const Session& session, const Json& point) {
    std::vector<std::string> team = Watchers(session, point, session.world.Now());
    for (const std::string& gpId : TeamOf(session, point["owner"])) {
        if (team.size() < teamSize) team.push_back(gpId);
    }
    return team;
}

// The made-up people of all guilds take points. Whoever watches one holds it; those whom he couldn't beat
// stay away.
void MoveOthers(const Session& session, Json& war) {
    while (NumberOf(war, "moved") + pause <= TimeOf(session, war)) {
        const std::int64_t time = NumberOf(war, "moved") + pause;
        war["moved"] = time;
        CountScores(session, war, time);
        const auto chance = static_cast<std::size_t>(time / pause);
        auto point = war["points"].begin();
        std::advance(point, chance % war["points"].size());
        auto attacker = war["scores"].begin();
        std::advance(attacker, session.world.Draw(0, std::ssize(war["scores"]) - 1));
        Json& target = point.value();
        const std::string owner = target["owner"];
        if (owner == attacker.key() || !CanFight(session, attacker.key(), owner, time)) continue;
        if (const auto watchers = Watchers(session, target, time); !watchers.empty()) {
            if (PowerOf(session, watchers[0]) >= PowerOfWeakest(session, attacker.key()))
                WriteLog(session, owner, Held, point.key(), attacker.key(), {{"watcher", watchers[0]}});
            continue;
        }
        WriteLog(session, owner, Lost, point.key(), attacker.key());
        WriteLog(session, attacker.key(), Took, point.key(), owner);
        target = {{"owner", attacker.key()}, {"seized", time}, {"watch", Json::object()}};
    }
}

// As it stands now. A guild takes part as soon as one of its players looks.
Json& War(const Session& session) {
    const std::string mine = MyGuild(session);
    Json& war = session.world.wars[session.Player()["areaId"].dump()];
    if (war.is_null()) war = NewWar(session);
    if (!war["scores"].contains(mine)) war["scores"][mine] = 0;
    MoveOthers(session, war);
    CountScores(session, war, TimeOf(session, war));
    return war;
}

std::string PointId(const Json& in) { return std::to_string(Number(in, "pointId", 1, 1000)); }

Json& PointOf(Json& war, const std::string& id) {
    if (!war["points"].contains(id)) throw Refusal{BadRequest};
    return war["points"][id];
}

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
    const bool hasGuards = MadeUpMembers(session, owner).empty();
    for (const std::string& gpId : Defenders(session, point)) {
        const Json profile = DescribeOther(session, gpId);
        described["defenders"].push_back({{"gpId", gpId},
                                          {"icon", profile["icon"]},
                                          {"iconFrame", profile["iconFrame"]},
                                          {"isNpc", hasGuards && FindPerson(gpId) ? 1 : 0}});
        power += PowerOf(session, gpId);
    }
    described["defendBattleSword"] = power;
    if (owner.empty()) return described;
    const Json guild = Standing(session, owner);
    described["ownerSociety"] = guild["name"];
    for (const char* layer : {"icon", "iconBg", "frame", "frameBg"}) described[layer] = guild[layer];
    return described;
}

// His watch ends by itself.
void Relieve(Session& session, Json& war, Reply& out) {
    Json& player = session.Player();
    const std::int64_t pointId = player.value("currentSocietyPointId", std::int64_t{0});
    if (pointId == 0) return;
    Json& point = PointOf(war, std::to_string(pointId));
    const std::int64_t since = point["watch"].value(session.gpId, std::int64_t{0});
    if (since + watch > session.world.Now()) return;
    point["watch"].erase(session.gpId);
    out.Change(player, {{"currentSocietyPointId", 0}});
}

void SendPoints(Session& session, const Json&, Reply& out) {
    Json& war = War(session);
    Relieve(session, war, out);
    Json points = Json::array();
    for (const auto& [id, point] : war["points"].items()) points.push_back(Describe(session, war, id));
    out.Push(NetCall::WAR_POINT_LIST, points);
    TellLineUp(session.Player(), warPlay, GuildFighters(session.Player(), warPlay, session.world), out);
}

void SendPoint(Session& session, const Json& in, Reply& out) {
    out.Push(NetCall::SOCIETY_WAR_POINT, Describe(session, War(session), PointId(in)));
}

void Defend(Session& session, const Json& in, Reply& out) {
    RefuseWhileClosed(session);
    RefuseInTeam(session);
    Json& war = War(session);
    Json& point = PointOf(war, PointId(in));
    Json& player = session.Player();
    if (point["owner"] != MyGuild(session) || player.value("currentSocietyPointId", 0) != 0)
        throw Refusal{BadRequest};
    if (std::cmp_greater_equal(point["watch"].size(), Play(session.world).maxplayer()))
        throw Refusal{NotAllowed};
    point["watch"][session.gpId] = session.world.Now();
    out.Change(player, {{"currentSocietyPointId", Number(in, "pointId", 1, 1000)}});
}

std::int64_t FightsLeft(const Session& session) {
    const Json& player = session.Player();
    return NumberSetting(session.world, "societyBattleFreeCount") + player.value("societyBattleBuyCount", 0) -
           player.value("societyBattleCount", 0);
}

// Refuses what can't be attacked now.
void RefuseAttackOn(const Session& session, const Json& point) {
    RefuseWhileClosed(session);
    constexpr int onWatch = 5208;
    if (session.Player().value("currentSocietyPointId", 0) != 0) throw Refusal{onWatch};
    if (point["owner"] == MyGuild(session)) throw Refusal{NotAllowed};
    if (FightsLeft(session) < 1) throw Refusal{DailyLimit};
}

void Attack(Session& session, const Json& in, Reply& out) {
    RefuseInTeam(session);
    RefuseAttackOn(session, PointOf(War(session), PointId(in)));
    OpenWarRoom(session, PointId(in), nullptr, out);
}

// Both guilds read of it.
void Decide(const Session& session, const Json& room, bool isWin, Reply& out) {
    const std::string id = std::to_string(NumberOf(room, "warPointId")), mine = MyGuild(session);
    Json& point = PointOf(War(session), id);
    const std::string owner = point["owner"];
    const Json film = {{"battle", room["battle"]}};
    WriteLog(session, mine, isWin ? Took : Failed, id, "", film);
    if (owner == mine) return;  // somebody else was faster
    WriteLog(session, owner, isWin ? Lost : Held, id, mine, film);
    if (!isWin) return;
    point = {{"owner", mine}, {"seized", session.world.Now()}, {"watch", Json::object()}};
    Json news = {{"pointId", room["warPointId"]}, {"attack", true}, {"attackSociety", ""}};
    TellGuild(session, NetCall::SOCIETY_WAR_POINT_MSG, news, out);
    news.update({{"attack", false}, {"attackSociety", GuildOf(session)["name"]}});
    if (const Json* loser = FindSharedGuild(session, owner))
        TellOthers(session, *loser, NetCall::SOCIETY_WAR_POINT_MSG, news);
}

// The first of a team who has seen its fight decides it for all, and the team parts.
void EndFight(Session& session, const Json& battle, bool isWin, Reply& out) {
    Json& player = session.Player();
    out.Change(player, {{"societyBattleCount", player.value("societyBattleCount", 0) + 1}});
    const Json room = player["teamRoom"].is_null() ? Json::object() : RoomOf(session);
    if (room.contains("battle") && room["battle"]["battleId"] == battle["battleId"]) {
        CloseRoomForAll(session, out);
        if (IsInGuild(session)) Decide(session, room, isWin, out);
    }
    if (!IsInGuild(session)) return;  // he was expelled meanwhile
    const std::int64_t coins = isWin ? 30 : 10;
    out.Give(player, {{guildCoins, coins + GuildBonus(session, warCoins, coins)}}, false);
}

[[maybe_unused]] const bool knowsEnd = OnPvpBattleEnd(warPlay, EndFight);

void BuyFight(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    GuildOf(session);
    const Json prices = Setting(session.world, "societyBattleBuyCost");
    const auto bought = player.value("societyBattleBuyCount", std::size_t{0});
    if (std::cmp_greater_equal(bought, NumberSetting(session.world, "societyBattleBuyCountLimit")))
        throw Refusal{DailyLimit};
    if (!prices.is_array() || prices.empty()) throw Refusal{BadRequest};
    out.Take(player, {{diamonds, prices[std::min(bought, prices.size() - 1)].get<std::int64_t>()}});
    out.Change(player, {{"societyBattleBuyCount", bought + 1}});
}

// All guilds of the war, the best first.
Json Ranking(const Session& session) {
    const Json& war = War(session);
    Json rows = Json::array();
    for (const auto& [id, score] : war["scores"].items()) {
        std::int64_t speed = 0;
        for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
            if (war["points"][std::to_string(row.id())]["owner"] == id) speed += row.productivity();
        }
        Json guild = Standing(session, id);
        guild.update({{"credit", score}, {"productivity", speed}});
        rows.push_back(guild);
    }
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["credit"] > b["credit"]; });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    return rows;
}

Json MyStanding(const Session& session) {
    const std::string mine = MyGuild(session);
    for (const Json& row : Ranking(session)) {
        if (row["societyId"] == mine) return row;
    }
    return {{"rank", -1}};
}

bool IsPaymentDue(const Json& player) {
    return player.value("societyBattleRankReward", 0) == claimable ||
           player.value("joinSocietyBattleReward", 0) == claimable;
}

// Who looks at the rewards asks for all guilds, and then for his own. Both tell of the last war as long as
// it has something to pay.
void SendAllRanks(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const Json last = player.value("lastWar", Json::array());
    const bool isLast = IsPaymentDue(player) && !last.empty();
    player["looksAtLastWar"] = isLast;
    out.Push(NetCall::SOCIETY_WAR_RANK, isLast ? last : Ranking(session));
}

void SendMyRank(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json standing = MyStanding(session);
    if (player.value("looksAtLastWar", false)) standing["rank"] = player["lastWarRank"];
    player["looksAtLastWar"] = false;
    out.Push(NetCall::SOCIETY_WAR_RANK, standing);
}

// Members of the player's guild who look for a team.
std::vector<const Person*> Captains(const Session& session) {
    constexpr std::size_t most = 3;
    std::vector<const Person*> captains;
    for (const Json& member : GuildOf(session)["members"]) {
        const Person* person = FindPerson(member["gpId"]);
        if (person && captains.size() < most) captains.push_back(person);
    }
    return captains;
}

void SendMembers(Session& session, const Json& in, Reply& out) {
    constexpr int inTeam = -5, idle = -10;
    constexpr std::size_t shown = 3;  // of the heroes who fight
    const std::int64_t size = Number(in, "pageSize", 1, 50),
                       first = (Number(in, "pageNo", 1, 100) - 1) * size;
    const Json& war = War(session);
    Json rows = Json::array();
    std::vector<Json> members = GuildOf(session)["members"];
    std::ranges::stable_partition(
        members, [&](const Json& member) { return session.world.Player(member["gpId"]) != nullptr; });
    const std::vector<const Person*> captains = Captains(session);
    for (std::int64_t i = first; i < first + size && std::cmp_less(i, members.size()); ++i) {
        const Json& member = members[static_cast<std::size_t>(i)];
        const std::string gpId = member["gpId"];
        const Json fighter = Fighter(session, gpId);
        const Person* person = FindPerson(gpId);  // who is made up fights beside the player
        const bool isCaptain =
            std::ranges::any_of(captains, [&](const Person* captain) { return captain->gpId == gpId; });
        const bool isInRoom = !person && !OtherPlayer(session, gpId).Player()["teamRoom"].is_null();
        Json row = {{"gpName", member["name"]},
                    {"gpId", gpId},
                    {"icon", member["icon"]},
                    {"iconFrame", member["iconFrame"]},
                    {"level", member["level"]},
                    {"battleSword", fighter["battleSword"]},
                    {"status", isCaptain || isInRoom ? inTeam : idle},
                    {"availableCount", FightsLeft(person ? session : OtherPlayer(session, gpId))},
                    {"heroInfo", Json::array()}};
        for (const auto& [id, point] : war["points"].items()) {
            if (point["watch"].contains(gpId)) row["status"] = std::stoi(id);
        }
        for (const Json& hero : fighter["teamHeros"]) {
            if (row["heroInfo"].size() == shown) break;
            row["heroInfo"].push_back({{"heroId", hero["heroId"]},
                                       {"grade", hero["grade"]},
                                       {"level", hero["level"]},
                                       {"star", hero["starLevel"]}});
        }
        rows.push_back(row);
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
        for (const char* forItsFilm : {"others", "watcher", "battle"}) lines.back().erase(forItsFilm);
    }
    out.Push(NetCall::SOCIETY_WAR_LOG, lines);
}

void SendBattle(Session& session, const Json& in, Reply& out) {
    for (Json& line : Chronicle(GuildOf(session))["log"]) {
        if (line["logId"] != in.at("battleId")) continue;
        Json& battle = line["battle"];
        if (battle.is_null()) battle = SettledBattle(session, line);
        battle["isVideo"] = 1;
        return out.Push(NetCall::ON_ARENA_LOG, battle);
    }
    throw Refusal{BadRequest};
}

std::vector<Item> WithBonus(const Session& session, std::vector<Item> rewards) {
    for (Item& reward : rewards) {
        if (reward.type == guildCoins) reward.num += GuildBonus(session, warCoins, reward.num);
    }
    return rewards;
}

std::vector<Item> RankReward(Session& session, int type) {
    const int rank = session.Player().value("lastWarRank", 0);
    const auto row = Row<GameConfigRankReward>(session.world, [&](const auto& band) {
        return band.type() == type && band.rankstart() <= rank && rank <= band.rankend();
    });
    return WithBonus(session, Price(row.rewardinfo()));
}

void Claim(Session& session, const char* key, int type, Reply& out) {
    Json& player = session.Player();
    if (player.value(key, 0) != claimable) throw Refusal{AlreadyReceived};
    out.Give(player, RankReward(session, type));
    out.Change(player, {{key, claimed}});
}

// What nobody has claimed comes by letter, since the next day's reward takes its place.
void PayUnclaimed(Session& session, const char* key, int type, const std::string& title) {
    if (session.Player().value(key, 0) != claimable) return;
    Write(session, "ranking", RankReward(session, type), "[mail:function_name_50]: [mail:" + title + "]");
}

// For each point that the guild holds at the end.
void PayPoints(Session& session) {
    const Json& war = War(session);
    std::vector<Item> rewards;
    for (const auto& point : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        if (war["points"][std::to_string(point.id())]["owner"] != MyGuild(session)) continue;
        const auto* row = FindRow<GameConfigSocietyWarPointReward>(
            session.world, [&](const auto& each) { return each.level() == point.level(); });
        if (!row) continue;
        for (const Item& item : Price(row->rewardinfo())) AddItem(rewards, item);
    }
    if (!rewards.empty()) Write(session, "war", WithBonus(session, rewards));
}

}  // namespace

void LeaveWar(const Session& session, const std::string& guild) {
    Json& war = session.world.wars[session.Player()["areaId"].dump()];
    if (war.is_null()) return;
    war["scores"].erase(guild);
    for (Json& point : war["points"]) {
        if (point["owner"] == guild) point["owner"] = "";
    }
}

std::int64_t PowerInWar(const Session& session) { return PowerOf(session, session.gpId); }

Json WarRooms(const Session& session) {
    Json rooms = Json::array();
    if (!IsInGuild(session)) return rooms;
    const Json& war = War(session);
    const std::vector<const Person*> captains = Captains(session);
    for (const auto& [id, point] : war["points"].items()) {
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
    if (room["societyId"] != MyGuild(session)) throw Refusal{NotAllowed};
    RefuseAttackOn(session, PointOf(War(session), std::to_string(NumberOf(room, "warPointId"))));
}

void OpenWarRoom(Session& session, const std::string& pointId, const Person* captain, Reply& out) {
    OpenRoom(session,
             {{"playId", warPlay},
              {"warPointId", std::stoi(pointId)},
              {"societyId", MyGuild(session)},
              {"isAttack", true},
              {"attackBattleSword", PowerInWar(session) + (captain ? FieldedPower(*captain) : 0)},
              {"defendBattleSword", Describe(session, War(session), pointId)["defendBattleSword"]}},
             captain, out);
}

void BeginWarBattle(Session& session, Reply& out) {
    Json& room = RoomOf(session);
    RefuseAttack(session, room);
    const Json& point = PointOf(War(session), std::to_string(NumberOf(room, "warPointId")));
    const Json battle = Battle(session, room["position"], Defenders(session, point), point["owner"], true);
    room["battle"] = battle;
    SendTeamBattle(session.world, room, battle, out);
}

void PayWar(std::vector<Session>& players) {
    if (players.empty()) return;
    const Json ranking = Ranking(players[0]), rank = MyStanding(players[0])["rank"];
    for (Session& session : players) {
        Json& player = session.Player();
        PayUnclaimed(session, "societyBattleRankReward", rankReward, "society_rank_reward");
        PayUnclaimed(session, "joinSocietyBattleReward", joinReward, "society_join_reward");
        player["lastWar"] = ranking;
        player["lastWarRank"] = rank;
        PayPoints(session);
        player.update({{"societyBattleRankReward", claimable},
                       {"joinSocietyBattleReward", player["societyBattleCount"] > 0 ? claimable : 0},
                       {"currentSocietyPointId", 0}});
    }
}

const Requests requests([](RequestTable& on) {
    on[NetProtocol::WAR_POINT_LIST] = SendPoints;
    on[NetProtocol::SOCIETY_WAR_POINT] = SendPoint;
    on[NetProtocol::SOCIETY_WAR_DEF] = Defend;
    on[NetProtocol::SOCIETY_WAR_FIGHT] = Attack;
    on[NetProtocol::SOCIETY_WAR_ACT_STATE] = SendMembers;
    on[NetProtocol::SOCIETY_WAR_BUY_ACT] = BuyFight;
    on[NetProtocol::SOCIETY_WAR_LOG] = SendLog;
    on[NetProtocol::JOIN_SOCIETY_BATTL_EREWARD] = [](Session& session, const Json&, Reply& out) {
        Claim(session, "joinSocietyBattleReward", joinReward, out);
    };
    on[NetProtocol::SOCIETY_BATTLE_RANK_REWARD] = [](Session& session, const Json&, Reply& out) {
        Claim(session, "societyBattleRankReward", rankReward, out);
    };
    on[NetProtocol::SOCIETY_WAR_TIME_RANK] = [](Session& session, const Json&, Reply& out) {
        constexpr std::size_t topCount = 4;
        Json top = Ranking(session);
        while (top.size() > topCount) top.erase(top.size() - 1);
        out.Push(NetCall::SOCIETY_WAR_RANK, top);
    };
    on[NetProtocol::SOCIETY_WAR_RANK] = SendAllRanks;
    on[NetProtocol::SOCIETY_WAR_MY_RANK] = SendMyRank;
    on[NetProtocol::SOCIETY_WAR_BATTLE_REC] = SendBattle;
});

}  // namespace lordward::server
