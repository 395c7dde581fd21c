/*
 * Keeps the war of an area and builds its fighters, battles and logs. War makes the state on first
 * use, replays the attacks of made-up players in fixed steps, and then credits the scores up to
 * the present. The state lies in session.world.wars under the area's id, while the logs lie in the
 * shared guilds. Points bring their owner score by the second, so the score must be counted before
 * a point changes hands.
 */
#include <algorithm>

#include "game_config_society_war_point.pb.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/requests/guild/guild_war.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr std::int64_t pause = 420;  // between two attacks of made-up players
constexpr std::size_t fewestGuilds = 7;
constexpr std::size_t teamSize = 3;

// A new war from the beginning of its day, when no guild holds a point. If too few guilds have real players,
// others join them.
Json NewWar(const Session& session) {
    const std::int64_t ends = GuildOf(session)["dayEnds"], begin = ends - day;
    Json points = Json::object(), scores = {{MyGuild(session), 0}};
    for (const auto& [id, guild] : SharedGuilds(session)) {
        // One player heard from since the day before the war began is enough to count the guild
        // in.
        const bool isAlive = std::ranges::any_of(PlayersIn(session.world, guild), [&](const Session& player) {
            return player.Player()["lastHeard"] >= begin - day;
        });
        if (isAlive) scores[id] = 0;
    }
    // The guilds entered above count towards the seven. With two of them, up to five seeds join; a
    // seed that is already in the list doesn't make it longer.
    for (const GuildSeed& seed : Guilds()) {
        if (scores.size() < fewestGuilds) scores[seed.id] = 0;
    }
    for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        points[std::to_string(row.id())] = {{"owner", ""}, {"seized", begin}, {"watch", Json::object()}};
    }
    // Both clocks start at the beginning of the day, so the first look at the war replays
    // everything since then.
    return {{"points", points}, {"scores", scores}, {"ends", ends}, {"counted", begin}, {"moved", begin}};
}

// The present time, or the war's end if that is over: nothing happens after it, however late the players come
// back.
std::int64_t TimeOf(const Session& session, const Json& war) {
    return std::min(session.world.Now(), NumberOf(war, "ends"));
}

// The made-up players who attack for a guild. If all of them have left it, guards attack instead.
std::vector<const Person*> Attackers(const Session& session, const std::string& guild) {
    // The last guild of Guilds() supplies the guards. Callers take the last member of the result,
    // so it must not be empty.
    const std::vector<const Person*> people = MadeUpMembers(session, guild);
    return people.empty() ? MembersOf(Guilds().back()) : people;
}

// The made-up players who hold a guild's points. Guards hold free points, and those of a guild with fewer
// made-up members than there are guards.
std::vector<const Person*> Holders(const Session& session, const std::string& guild) {
    const std::vector<const Person*> people = MadeUpMembers(session, guild),
                                     guards = MembersOf(Guilds().back());
    // With three guards, a guild with two made-up members gets the guards, and one with three uses
    // its own people.
    return people.size() < guards.size() ? guards : people;
}

// The ids of the first players, as many as a team has.
std::vector<std::string> TeamOf(const std::vector<const Person*>& people) {
    std::vector<std::string> team;
    for (const Person* person : people) {
        if (team.size() < teamSize) team.push_back(person->gpId);
    }
    return team;
}

// Up to five heroes take the first of the fifteen places, and the other places keep their default.
LineUp Fighters(const Person& person) {
    LineUp lineUp(15);
    for (std::size_t i = 0; i < std::min<std::size_t>(person.heroes.size(), 5); ++i)
        lineUp[i] = person.heroes[i];
    return lineUp;
}

// Adds the points' scores up to a time to the guilds that hold them.
void CountScores(const Session& session, Json& war, std::int64_t time) {
    // Counting twice up to the same time adds nothing. A point with a productivity of 2 brings its
    // owner 840 for 420 seconds.
    const std::int64_t seconds = time - NumberOf(war, "counted");
    if (seconds <= 0) return;
    for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        const std::string owner = war["points"][std::to_string(row.id())].value("owner", "");
        if (!owner.empty())
            war["scores"][owner] = war["scores"].value(owner, std::int64_t{0}) + seconds * row.productivity();
    }
    war["counted"] = time;
}

// The list must be sorted with the strongest first and must not be empty.
std::int64_t PowerOfWeakest(const Session& session, const std::vector<const Person*>& people) {
    return PowerOf(session, people.back()->gpId);
}

// Whether the made-up members of a guild can attack another guild. In a guild with real players they only do
// so if there are any, and if they are strong enough.
bool CanFight(const Session& session, const std::string& guild, const std::string& others,
              std::int64_t time) {
    // A guild without a shared entry has only its made-up members, and needs no check of age or
    // strength.
    const Json* shared = FindSharedGuild(session, guild);
    if (!shared) return true;
    const std::vector<const Person*> people = MadeUpMembers(session, guild);
    // The guild must have existed before this step, which may lie well in the past. Its strongest
    // member must beat the weakest holder; equal power isn't enough.
    return !people.empty() && (*shared)["createTime"] < time &&
           PowerOf(session, people.front()->gpId) > PowerOfWeakest(session, Holders(session, others));
}

// Catches up on the attacks of made-up players. A point that a real player watches isn't lost: attackers that
// he could beat fight him in vain, and stronger ones stay away.
void MoveOthers(const Session& session, Json& war) {
    // With moved at 1000 and the present at 1900, steps run at 1420 and 1840. The remaining 60
    // seconds wait for the next call, since moved stays at 1840.
    while (NumberOf(war, "moved") + pause <= TimeOf(session, war)) {
        const std::int64_t time = NumberOf(war, "moved") + pause;
        // This must come before each continue below, or the loop would repeat the same step
        // forever.
        war["moved"] = time;
        // The old owner gets his score up to this moment, before the point can pass to another
        // guild.
        CountScores(session, war, time);
        // The number grows by one with each step, so the points take their turns. With four
        // points, time 4200 gives 10 and the third point, and 4620 gives 11 and the fourth.
        const auto chance = static_cast<std::size_t>(time / pause);
        auto point = war["points"].begin();
        std::advance(point, chance % war["points"].size());
        auto attacker = war["scores"].begin();
        // War enters the player's guild before it calls this, so there is at least one guild to
        // draw.
        std::advance(attacker, session.world.Draw(0, std::ssize(war["scores"]) - 1));
        Json& target = point.value();
        const std::string owner = target["owner"];
        if (owner == attacker.key() || !CanFight(session, attacker.key(), owner, time)) continue;
        // Watches are checked at the time of the step, not at the present, so a watch that has run
        // out since then still protects the point.
        if (const auto watchers = Watchers(session, target, time); !watchers.empty()) {
            // The weakest attacker sets the bar because SettledBattle sends him alone against the
            // watcher when the point was held.
            const std::int64_t power = PowerOfWeakest(session, Attackers(session, attacker.key()));
            if (PowerOf(session, watchers[0]) >= power)
                WriteLog(session, owner, Held, point.key(), attacker.key(),
                         {{"watcher", watchers[0]}, {"time", time}});
            continue;
        }
        WriteLog(session, owner, Lost, point.key(), attacker.key(), {{"time", time}});
        WriteLog(session, attacker.key(), Took, point.key(), owner, {{"time", time}});
        // The new owner starts with an empty watch list, as the old watchers belong to the guild
        // that lost.
        target = {{"owner", attacker.key()}, {"seized", time}, {"watch", Json::object()}};
    }
}

}  // namespace

std::string MyGuild(const Session& session) { return GuildOf(session)["id"]; }

Json* FindSharedGuild(const Session& session, const std::string& id) {
    auto& guilds = SharedGuilds(session);
    const auto found = guilds.find(id);
    return found == guilds.end() ? nullptr : &found->second;
}

Json Standing(const Session& session, const std::string& id) {
    Json guild = DescribeGuild(session, id);
    guild["societyId"] = id;
    return guild;
}

// The shared member list goes before the seed, so made-up players who are no longer in it don't
// count. An id known to neither gives an empty list.
std::vector<const Person*> MadeUpMembers(const Session& session, const std::string& guild) {
    const Json* shared = FindSharedGuild(session, guild);
    const GuildSeed* seed = FindGuild(guild);
    std::vector<const Person*> people;
    if (shared) {
        for (const Json& member : (*shared)["members"]) {
            // Real players aren't found here and are skipped.
            if (const Person* person = FindPerson(member["gpId"])) people.push_back(person);
        }
    } else if (seed) {
        people = MembersOf(*seed);
    }
    std::ranges::stable_sort(people, std::greater(),
                             [&](const Person* person) { return Grown(session, *person).battleSword; });
    return people;
}

Json Fighter(const Session& session, const std::string& gpId) {
    const World& world = session.world;
    if (const auto person = PersonNow(session, gpId))
        return InARow(PvpPlayer(*person, world, Fighters(*person)));
    const Json& player = OtherPlayer(session, gpId).Player();
    return InARow(PvpPlayer(player, GuildFighters(player, warPlay, world), world));
}

// For a real player this builds the whole fighter to read one number, so it costs far more than a
// lookup.
std::int64_t PowerOf(const Session& session, const std::string& gpId) {
    const auto person = PersonNow(session, gpId);
    return person ? FieldedPower(*person) : NumberOf(Fighter(session, gpId), "battleSword");
}

std::vector<std::string> Watchers(const Session& session, const Json& point, std::int64_t time) {
    std::vector<std::string> watchers;
    for (const auto& [gpId, since] : point["watch"].items()) {
        const Json* player = session.world.Player(gpId);
        // A watch ends by itself: one begun at 1000 still counts at 1599, but not at 1600. A
        // player who is now in another guild than the owner's doesn't count either.
        if (player && (*player)["societyId"] == point["owner"] &&
            since.get<std::int64_t>() + watchSeconds > time)
            watchers.push_back(gpId);
    }
    std::ranges::stable_sort(watchers, std::greater(),
                             [&](const std::string& gpId) { return PowerOf(session, gpId); });
    return watchers;
}

// Real players come first, and made-up ones only fill the places left. Two watchers get one
// helper; more than three watchers are all kept, as nothing is cut here.
std::vector<std::string> Defenders(const Session& session, const Json& point) {
    std::vector<std::string> team = Watchers(session, point, session.world.Now());
    for (const std::string& gpId : TeamOf(Holders(session, point["owner"]))) {
        if (team.size() < teamSize) team.push_back(gpId);
    }
    return team;
}

Json Battle(const Session& session, const std::vector<std::string>& members,
            const std::vector<std::string>& people, const std::string& others, bool isAttack) {
    Json own = Json::array(), enemies = Json::array();
    for (const std::string& gpId : members) own.push_back(Fighter(session, gpId));
    for (const std::string& gpId : people) enemies.push_back(Fighter(session, gpId));
    // PvpBattle takes the attackers first, so the two teams change places when the player's guild
    // defends.
    Json battle = PvpBattle(warPlay, isAttack ? own : enemies, isAttack ? enemies : own);
    battle[isAttack ? "attack" : "defend"]["societyInfo"] = Standing(session, MyGuild(session));
    // Guards of a free point belong to no guild, so their side gets no societyInfo.
    if (!others.empty()) battle[isAttack ? "defend" : "attack"]["societyInfo"] = Standing(session, others);
    return battle;
}

Json SettledBattle(const Session& session, const Json& line) {
    const LogResult result = line["result"];
    const std::string others = line.value("others", "");
    // Attackers who won send a full team, and any other side its last member. For Took, that is up
    // to three of the player's guild against one holder.
    const auto sent = [&](const std::string& guild, bool isAttack) {
        const auto people = isAttack ? Attackers(session, guild) : Holders(session, guild);
        const bool hasWon = isAttack && result != Held;
        return hasWon ? TeamOf(people) : std::vector<std::string>{people.back()->gpId};
    };
    std::vector<std::string> own = sent(MyGuild(session), result == Took);
    // The watcher named in the line takes the place of the made-up defender. A line without one
    // stands for the player who asks.
    if (result == Held) own = {line.value("watcher", session.gpId)};
    Json battle = Battle(session, own, sent(others, result != Took), others, result == Took);
    const char *winners = "attack", *losers = "defend";
    // Attackers win in the other cases, but lose when the point was held.
    if (result == Held) std::swap(winners, losers);
    std::int64_t power = 0;
    // Each loser is given the winners' total: powers of 300, 200 and 100 make 600.
    for (const Json& winner : battle[winners]["playerList"]) power += NumberOf(winner, "battleSword");
    for (Json& loser : battle[losers]["playerList"]) Lose(loser, power);
    return battle;
}

Json& Chronicle(Json& guild) {
    // Line numbers count up from 1000, so the first line of a guild gets 1001.
    if (guild["war"].is_null()) guild["war"] = {{"lines", 1000}, {"logged", 0}, {"log", Json::array()}};
    return guild["war"];
}

void WriteLog(const Session& session, const std::string& guild, LogResult result, const std::string& pointId,
              const std::string& others, const Json& details) {
    constexpr std::size_t mostLines = 20;
    Json* shared = FindSharedGuild(session, guild);
    if (!shared) return;
    Json& war = Chronicle(*shared);
    const std::int64_t id = NumberOf(war, "lines") + 1;
    war["lines"] = id;
    // Lines written in the same second still get different times: if the last was logged at 500
    // and it is still 500, this one gets 501.
    war["log"].push_back(
        {{"result", result},
         {"logId", id},
         {"against", others.empty() ? "" : Standing(session, others)["name"].get<std::string>()},
         {"time", std::max(session.world.Now(), NumberOf(war, "logged") + 1)},
         {"pointId", std::stoi(pointId)},
         {"others", others},
         {"battle", nullptr}});
    // Details replace the defaults above. Replayed attacks put in the time of their step, so
    // logged is read only afterwards.
    war["log"].back().update(details);
    war["logged"] = war["log"].back()["time"];
    // Each call adds one line, so dropping the oldest one is enough to keep twenty.
    if (war["log"].size() > mostLines) war["log"].erase(0);
}

Json& War(const Session& session) {
    const std::string mine = MyGuild(session);
    // LeaveWar must form the key in the same way, or it would miss this war.
    Json& war = session.world.wars[session.Player()["areaId"].dump()];
    if (war.is_null()) war = NewWar(session);
    if (!war["scores"].contains(mine)) war["scores"][mine] = 0;
    // The attacks must come before the final count. Otherwise counted would already stand at the
    // present, and the replayed steps could no longer split the score between old and new owners.
    MoveOthers(session, war);
    CountScores(session, war, TimeOf(session, war));
    return war;
}

Json& PointOf(Json& war, const std::string& id) {
    // Without this check, the access below would add an empty point under the unknown id.
    if (!war["points"].contains(id)) throw Refusal{BadRequest};
    return war["points"][id];
}

// Frees the guild's points as well as erasing its score, since CountScores would otherwise enter
// the guild again as an owner. It doesn't catch up on the war, and does nothing if none has begun.
void LeaveWar(const Session& session, const std::string& guild) {
    Json& war = session.world.wars[session.Player()["areaId"].dump()];
    if (war.is_null()) return;
    war["scores"].erase(guild);
    for (Json& point : war["points"]) {
        if (point["owner"] == guild) point["owner"] = "";
    }
}

}  // namespace lordward::server
