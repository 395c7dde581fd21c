/*
 * Makes guilds and keeps them as JSON objects. Guilds() holds the made-up ones as seeds and
 * GuildPeople() their people, both built at first use and then left unchanged, so pointers into
 * them stay valid. OpenGuild() turns a seed into a full guild, DescribeGuild() makes a short row
 * from a guild or straight from a seed, and WriteGuildLog() adds to a guild's log. ShareGuilds()
 * turns the copies in old players' data into guilds that belong to an area.
 */
#include "server/guilds.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>
#include <deque>
#include <map>

#include "game_config_society_gift.pb.h"
#include "game_config_society_level.pb.h"
#include "server/profile.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

const char* const names[] = {
    "Ansel",  "Berit",  "Corvin", "Dalia",  "Edmund", "Freya", "Gareth",  "Hilde",    "Ivo",     "Jorun",
    "Kester", "Liv",    "Magnus", "Nessa",  "Orrin",  "Petra", "Quill",   "Runa",     "Stellan", "Thora",
    "Ulric",  "Vesna",  "Willem", "Ysolde", "Zoran",  "Alba",  "Bastian", "Cressida", "Dorian",  "Elin",
    "Faolan", "Greta",  "Hakon",  "Isolde", "Jasper", "Kaia",  "Lennart", "Maren",    "Njal",    "Odile",
    "Piers",  "Rhea",   "Sigurd", "Tilda",  "Urs",    "Viola", "Wenzel",  "Yrsa",     "苏晚",    "陈默",
    "白露",   "秦川",   "叶知秋", "顾北",   "南星",   "沈舟",  "云归",    "江离",     "洛尘",    "温言",
    "Arvid",  "Brida",  "Cato",   "Disa",   "Emrik",  "Fenna", "Gisle",   "Hanno",    "Ingrid",  "Joss",
    "Kolja",  "Linnea", "Mathis", "Nora",   "Oskar",  "Pelle", "Rasmus",  "Signe",    "Torben",  "Ylva",
};

// Everything about a person follows from the running number n, so each start of the program makes
// the same people. Another number of strangers in a guild, or a new guild before others, shifts
// the ids of everyone who comes later, the homeless included.
std::vector<Person> MakeUp() {
    // A deque doesn't move its strings when it grows; in a vector the pointers from c_str() could
    // become invalid.
    static std::deque<std::string> ids;  // Person::gpId points to these
    constexpr int icons[] = {1, 2, 70002, 70003, 70005, 70006, 70007, 70009, 70015, 70018};
    std::vector<Person> people;
    std::size_t next = 0;
    const auto add = [&](const char* guild, int level) {
        const std::size_t n = next++;
        std::vector<int> heroes;
        // Five different heroes out of the eight icons after the first two, as steps of 3 modulo 8
        // don't repeat that soon. For n = 0 the indices are 2, 5, 8, 3 and 6.
        for (std::size_t i = 0; i < 5; ++i) heroes.push_back(icons[2 + (n + 3 * i) % 8]);
        ids.push_back("m" + std::to_string(n + 1));
        // Steps of 7 go through all ten icons before one comes again. The product with the level
        // is 900 to 1299 per level: n = 11 and level 20 give 20 * (900 + 407 % 400) = 18140.
        people.push_back({ids.back().c_str(), names[n % std::size(names)], icons[n * 7 % std::size(icons)],
                          80000 + static_cast<int>(n % 3), level, static_cast<int>(n % 5),
                          level * (900 + static_cast<int>(n * 37 % 400)), guild, n % 3 != 0,
                          std::move(heroes)});
    };
    for (const GuildSeed& guild : Guilds()) {
        for (int i = 0; i < guild.strangers; ++i) {
            // Levels lie 0 to 13 above the guild's limit, or above 8 if the limit is lower, so
            // strangers meet what their guild asks for. A limit of 10 and next = 3 give 10 + 15 %
            // 14 = 11.
            add(guild.name, std::max(guild.levelLimit, 8) + static_cast<int>(next * 5 % 14));
        }
    }
    constexpr int homeless = 20;
    for (int i = 0; i < homeless; ++i) add("", 10 + i % 8 * 3);
    return people;
}

// The first contents of a guild's warehouse: what its boss has left in the last days.
Json Stock() {
    Json stock = Json::array();
    for (const auto& [type, num] : std::map<int, int>{{7003, 12},
                                                      {10045, 6},
                                                      {11002, 20},
                                                      {30303, 1},
                                                      {31204, 1},
                                                      {60011, 4},
                                                      {60022, 3},
                                                      {60023, 1}}) {
        stock.push_back({{"type", type}, {"num", num}});
    }
    return stock;
}

// Makes a shared guild of the copy in an old player's data.
Json Shared(const World& world, const Json& player, Json guild) {
    // A new guild serves as the pattern: keys that the old copy lacks get its values, so other
    // code can count on finding them.
    const Json fresh = NewGuild(world, guild["id"], guild["name"]);
    for (const auto& [key, value] : fresh.items()) {
        if (!guild.contains(key)) guild[key] = value;
    }
    const std::string gpId = player["gpId"];
    // What belonged to the one player now stands under his gpId: his gift score, and an entry in
    // the takers of each gift he had received. The guild's day ends when his would have.
    guild["dayEnds"] = player["nextResetTime"];
    guild["giftScores"][gpId] = guild.value("giftScore", 0);
    guild["lots"] = nullptr;  // old lots weren't paid for
    for (Json& gift : guild["gifts"]) {
        gift["takers"] = Json::object();
        if (gift.value("received", false)) gift["takers"][gpId] = false;
        gift.erase("received");
    }
    guild.erase("giftScore");
    return guild;
}

// Gives the guild another id and name if these are taken: older servers had a copy of the same guild for each
// player.
void Distinguish(Json& guild, const std::map<std::string, Json>& others, const std::string& gpId) {
    const std::string id = guild["id"], name = guild["name"];
    if (others.contains(id)) {
        // The id also stands deeper in the guild, as in its log lines, so it's replaced in the
        // whole text. The quotes limit this to complete strings: for id g1 and player p7, "g1"
        // becomes "g1-p7" and "g10" stays.
        std::string text = guild.dump();
        boost::replace_all(text, '"' + id + '"', '"' + id + "-" + gpId + '"');
        guild = Json::parse(text);
    }
    const auto isTaken = [&](const Json& wanted) {
        return std::ranges::any_of(others, [&](const auto& other) { return other.second["name"] == wanted; });
    };
    // Each try starts from the old name: Lanterns becomes Lanterns 2, then Lanterns 3. The guild
    // mustn't be among the others yet, or its own name would count as taken.
    for (int number = 2; isTaken(guild["name"]); ++number)
        guild["name"] = name + " " + std::to_string(number);
}

// Fills the log with the last days, so that the guild doesn't look empty to its first player.
void TellHistory(const World& world, Json& guild) {
    // The guild needs its bag and at least one member by now, as by() divides by their number. The
    // events before the sign-ins are written oldest first, because WriteGuildLog() numbers lines
    // in the order of its calls.
    const std::int64_t now = world.Now();
    const Json& members = guild["members"];
    const auto by = [&](std::size_t i) {
        const Json& member = members[i % members.size()];
        return Json{{"gpId", member["gpId"]}, {"name", member["name"]}};
    };
    if (const int level = GuildLevel(world, guild); level > 1)
        WriteGuildLog(guild, ReachedLevel, now - 3 * day - 5 * hour, {{"level", level}});
    WriteGuildLog(guild, Notice, now - 2 * day - 2 * hour, by(0));
    WriteGuildLog(guild, Joined, now - day - 3 * hour, by(members.size() - 1));
    if (members.size() > 1) {
        Json promoted = by(0);
        promoted.update(
            {{"targetGpId", members[1]["gpId"]}, {"targetName", members[1]["name"]}, {"duty", 1}});
        WriteGuildLog(guild, Promoted, now - day, promoted);
    }
    // A donationStatus of 0 means not signed in. The times lie 600 apart, the first member's being
    // the latest; the third member's is now - 1800.
    for (std::size_t i = 0; i < members.size(); ++i) {
        if (members[i]["donationStatus"] == 0) continue;
        Json signedIn = by(i);
        signedIn["status"] = members[i]["donationStatus"];
        WriteGuildLog(guild, SignedIn, now - 600 * static_cast<std::int64_t>(i + 1), signedIn);
    }
}

}  // namespace

std::int64_t TotalSword(const Json& guild) {
    std::int64_t sum = 0;
    for (const Json& member : guild["members"]) sum += member["battleSword"].get<std::int64_t>();
    return sum;
}

// The order counts, as MakeUp() numbers people along this list. A new guild at the end leaves the
// members of the others as they are, but the homeless still get other ids.
const std::vector<GuildSeed>& Guilds() {
    static const std::vector<GuildSeed> guilds = {
        {"g1", "Northwatch", "We keep the northern wall. Sign in, bring a box, and never walk alone.", 1, 3,
         1, 1, 2600, 1, 10, 0, 8},
        {"g2", "Lanterns", "A light in every window. Beginners are welcome!", 2, 5, 2, 3, 1100, 0, 5, 0, 7},
        {"g3", "青岚", "每日签到，一起成长。周末公会战请准时集合！", 3, 4, 3, 2, 4300, 1, 15, 20000, 7},
        {"g4", "The Copper Kettle", "Tea first, towers later.", 4, 7, 4, 1, 700, 0, 1, 0, 5},
        {"g5", "Ravens' Rest", "", 5, 10, 5, 6, 1500, 1, 20, 30000, 4},
        {"g6", "Full House", "No room left, sorry. Try again when somebody leaves.", 6, 2, 6, 5, 120, 0, 1, 0,
         12},
        {"g7", "Moss & Stone", "Slow and steady.", 7, 4, 1, 8, 350, 0, 1, 0, 3},
        {"g8", "星火", "星星之火，可以燎原。", 8, 5, 2, 2, 900, 1, 12, 0, 3},
        {"g9", "Gatekeepers", "We take those who have seen the third chapter.", 1, 1, 3, 10, 620, 1, 18,
         15000, 3},
        {"g10", "Silent Mill", "", 2, 8, 4, 7, 40, 2, 0, 0, 2},
        {"g11", "Iron Choir", "Sing loud, strike hard.", 3, 10, 5, 5, 2100, 1, 40, 90000, 3},
        {"g12", "Little Owls", "For lords who play in the evening.", 4, 1, 6, 3, 60, 0, 1, 0, 2},
    };
    return guilds;
}

// Null for a guild that isn't made up, and also for one whose id Distinguish() has made longer.
const GuildSeed* FindGuild(const std::string& id) {
    const auto found = std::ranges::find_if(Guilds(), [&](const GuildSeed& guild) { return id == guild.id; });
    return found == Guilds().end() ? nullptr : &*found;
}

const std::vector<Person>& GuildPeople() {
    static const std::vector<Person> people = MakeUp();
    return people;
}

// People belong to a guild by its name, not its id. The strongest comes first and becomes lord in
// OpenGuild(). The stable sort keeps equals in the order found, People() before GuildPeople(), so
// the ranks are the same each time.
std::vector<const Person*> MembersOf(const GuildSeed& guild) {
    std::vector<const Person*> members;
    for (const auto* people : {&People(), &GuildPeople()}) {
        for (const Person& person : *people) {
            if (person.guild == std::string_view(guild.name)) members.push_back(&person);
        }
    }
    std::ranges::stable_sort(members, std::greater(), &Person::battleSword);
    return members;
}

const std::vector<const Person*>& Homeless() {
    static const std::vector<const Person*> people = [] {
        std::vector<const Person*> found;
        for (const Person& person : GuildPeople()) {
            if (std::string_view(person.guild).empty()) found.push_back(&person);
        }
        return found;
    }();
    return people;
}

// Experience is an item in the guild's bag, and 0 if there is none. The last row it reaches wins,
// so the table has to be sorted by rising exp. With rows for 0, 1000 and 3000, an experience of
// 2600 gives the second row's level.
int GuildLevel(const World& world, const Json& guild) {
    std::int64_t exp = 0;
    for (const Json& item : guild["bagInfo"]) {
        if (item["type"] == GuildExperience) exp = item["num"];
    }
    int level = 1;
    for (const auto& row : Rows<GameConfigSocietyLevel>(world).root()) {
        if (exp >= row.exp()) level = row.level();
    }
    return level;
}

// Adds a guild's own data to the description of a person and overwrites keys of the same name.
// OpenGuild() gives duty 2 to the lord, 1 to his deputies and 0 to the rest.
Json NewMember(Json member, int duty, std::int64_t joinTime) {
    member.update({{"societyDuty", duty},
                   {"updatedAt", joinTime},
                   {"joinTime", joinTime},
                   {"arenaRank", 0},
                   {"contribution", 0},
                   {"donationStatus", 0},
                   {"signIns", {0, 0, 0}}});
    return member;
}

// Shared() fills gaps in old copies from this, so a key added here reaches them, too. There are no
// members yet; DescribeGuild() needs at least one, since it may fall back on the first.
Json NewGuild(const World& world, const std::string& id, const std::string& name) {
    const Json none = Json::array();
    return {{"id", id},
            {"name", name},
            {"icon", 1},
            {"iconBg", 1},
            {"frame", 1},
            {"frameBg", 2},
            {"lord", ""},
            {"lordName", ""},
            {"viceLord", none},
            {"notice", ""},
            {"inNotice", ""},
            {"joinStatus", 0},
            {"swordLimit", 0},
            {"levelLimit", 0},
            {"societyRank", 0},
            {"createTime", world.Now()},
            {"totalSword", 0},
            {"societyActiveValue", 0},
            {"signInCount", 0},
            {"signInStatus", 0},
            {"members", none},
            {"applyInfo", none},
            {"refused", none},
            {"bagInfo", none},
            {"log", none},
            {"lines", 0},
            {"gifts", none},
            {"giftScores", Json::object()},
            {"giftCount", 0},
            {"warehouse", none},
            {"lots", nullptr},
            {"boss", nullptr},
            {"keyBoxes", nullptr},
            {"war", nullptr},
            {"technology", none},
            {"dayEnds", world.NextDay()},
            {"nextTalk", 0},
            {"newcomerAt", world.Now()},
            {"livedUntil", world.Now()}};
}

Json OpenGuild(const World& world, const GuildSeed& seed) {
    const std::int64_t now = world.Now();
    Json members = Json::array();
    int signedIn = 0;
    for (const Person* person : MembersOf(seed)) {
        const auto n = static_cast<std::int64_t>(members.size());
        // Here n is the rank by strength, from 0: the lord, two deputies, then the rest. Rank n
        // joined 60 - 3n days ago, so rank 4 has been there for 48 days. The formulas suit ranks
        // up to 20; beyond that the time would lie in the future.
        Json member = NewMember(Describe(*person), n == 0 ? 2 : n < 3 ? 1 : 0, now - (60 - 3 * n) * day);
        member["updatedAt"] = now - (person->isOnline ? 0 : (n + 1) * 5 * hour);
        member["contribution"] = 40 * (40 - 2 * n);
        member["donationStatus"] = person->isOnline ? 1 + n % 3 : 0;
        member["signIns"] = {20 - n, 10, n % 4};
        signedIn += person->isOnline;
        members.push_back(member);
    }
    Json guild = NewGuild(world, seed.id, seed.name);
    // Replaces the empty values of NewGuild(). The guild is 90 days old, so it existed before its
    // first member joined 60 days ago. The extra braces in bagInfo make a list of one item, as
    // GuildLevel() goes through a list.
    guild.update({{"icon", seed.icon},
                  {"iconBg", seed.iconBg},
                  {"frame", seed.frame},
                  {"frameBg", seed.frameBg},
                  {"lord", members[0]["gpId"]},
                  {"lordName", members[0]["name"]},
                  {"notice", seed.notice},
                  {"inNotice", seed.notice},
                  {"joinStatus", seed.joinStatus},
                  {"swordLimit", seed.swordLimit},
                  {"levelLimit", seed.levelLimit},
                  {"createTime", now - 90 * day},
                  {"livedUntil", now - hour / 12},  // the made-up members do something soon
                  {"societyActiveValue", 10 * signedIn},
                  {"signInCount", signedIn},
                  {"members", members},
                  {"bagInfo", {{{"type", GuildExperience}, {"num", seed.exp}}}},
                  {"warehouse", Stock()}});
    // These are the ranks that got duty 1 above; the two places have to agree.
    for (std::size_t i = 1; i < members.size() && i < 3; ++i) guild["viceLord"].push_back(members[i]["gpId"]);
    // This and TellHistory() read the members from the guild, so they come after the update.
    guild["totalSword"] = TotalSword(guild);
    TellHistory(world, guild);
    return guild;
}

Json DescribeGuild(const World& world, const Json& guild) {
    Json row;
    for (const char* key :
         {"id", "name", "icon", "iconBg", "frame", "frameBg", "joinStatus", "swordLimit", "levelLimit"}) {
        row[key] = guild[key];
    }
    const Json& members = guild["members"];
    const Json* lord = FindBy(members, "gpId", guild["lord"]);
    // A real player's own data is newer than the guild's entry about him.
    const auto player = world.players.find(guild["lord"]);
    // Falls back from the player's own data to the lord's entry among the members, and to the
    // first member if the lord isn't there.
    const Json& head = player != world.players.end() ? player->second : lord ? *lord : members[0];
    // The praise comes from the length of the name in bytes, so it stays the same from call to
    // call: Lanterns has 8, and 8 * 7 % 40 is 16. Other guilds get 0.
    const GuildSeed* seed = FindGuild(guild["id"]);  // praise by the made-up players
    row.update({{"lordName", head["name"]},
                {"lordIcon", head["icon"]},
                {"qqAccountInfo", head.value("qqAccountInfo", Json::object())},
                {"memberCount", members.size()},
                {"totalSword", TotalSword(guild)},
                {"level", GuildLevel(world, guild)},
                {"notify", guild["notice"]},
                {"praiseCount", seed ? std::string_view(seed->name).size() * 7 % 40 : 0}});
    return row;
}

// Describes a seed without opening it. The members' figures are what Grown() gives for this
// session, but their order comes from the seed. The temporary guild has just the keys that the
// other DescribeGuild() reads; a key that is newly read there must be added here.
Json DescribeGuild(const Session& session, const GuildSeed& seed) {
    Json members = Json::array();
    for (const Person* person : MembersOf(seed)) members.push_back(Describe(Grown(session, *person)));
    return DescribeGuild(session.world, {{"id", seed.id},
                                         {"name", seed.name},
                                         {"icon", seed.icon},
                                         {"iconBg", seed.iconBg},
                                         {"frame", seed.frame},
                                         {"frameBg", seed.frameBg},
                                         {"lord", members[0]["gpId"]},
                                         {"lordName", members[0]["name"]},
                                         {"joinStatus", seed.joinStatus},
                                         {"swordLimit", seed.swordLimit},
                                         {"levelLimit", seed.levelLimit},
                                         {"notice", seed.notice},
                                         {"members", members},
                                         {"bagInfo", {{{"type", GuildExperience}, {"num", seed.exp}}}}});
}

// Clients show three lists: who has signed in, what officers have given away, and all else. None pushes out
// the others.
void WriteGuildLog(Json& guild, int type, std::int64_t time, Json details) {
    // Only lines of the new line's own list are counted and dropped, oldest first. The 51st
    // sign-in removes the first one and leaves the other lists alone, so the log holds up to 150
    // lines.
    constexpr std::ptrdiff_t mostLines = 50;  // of each list
    const auto listOf = [](int line) { return line == SignedIn || line == Allotted ? line : 0; };
    const auto isInList = [&](const Json& line) { return listOf(line["type"]) == listOf(type); };
    // The counter only grows, so a number isn't given out again after old lines were dropped, as
    // it would be with the size of the log.
    const std::int64_t number = guild["lines"].get<std::int64_t>() + 1;
    guild["lines"] = number;
    Json& log = guild["log"];
    log.push_back({{"id", std::to_string(number)},
                   {"societyId", guild["id"]},
                   {"type", type},
                   {"time", time},
                   {"logInfo", std::move(details)}});
    while (std::ranges::count_if(log, isInList) > mostLines) log.erase(std::ranges::find_if(log, isInList));
}

// The first pass shares the guilds that players are in now; the second adds those they have left,
// only where the id is still free. In a single pass a left copy could take the id and the current
// guild would be renamed. The old keys are erased at the end, so a second call finds nothing to
// convert.
void ShareGuilds(World& world) {
    for (auto& [gpId, player] : world.players) {
        if (!player.contains("guild") || player["guild"].is_null()) continue;
        auto& guilds = world.guilds[player["areaId"].dump()];
        Json guild = Shared(world, player, player["guild"]);
        guild["technology"] = player["technologyInfo"];
        // Has to come before the id is used, as the player and the map both need the final one.
        Distinguish(guild, guilds, gpId);
        player["societyId"] = guild["id"];
        guilds[guild["id"]] = guild;
    }
    for (auto& [gpId, player] : world.players) {
        auto& guilds = world.guilds[player["areaId"].dump()];
        // A named copy, since items() only refers to its object and the result of value() would be
        // gone before the loop runs.
        const Json allLeft = player.value("leftGuilds", Json::object());
        for (const auto& [id, left] : allLeft.items()) {
            if (!guilds.contains(id)) guilds[id] = Shared(world, player, left);
        }
        player.erase("guild");
        player.erase("leftGuilds");
    }
}

}  // namespace lordward::server
