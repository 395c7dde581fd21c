// Guilds: their lists and ranking, founding one, and its settings.
#include "server/requests/guild/guild.h"

#include <algorithm>

#include "game_config_society_level.pb.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The guild's record without the keys that only the server uses.
Json Told(const Json& guild) {
    // Erases from a copy, since the shared record must keep these keys. A new key that is meant
    // for the server alone has to be added to this list, or clients will receive it.
    Json told = guild;
    for (const char* key :
         {"log", "gifts", "giftScores", "giftCount", "livedUntil", "lines", "warehouse", "lots", "boss",
          "keyBoxes", "war", "refused", "newcomerAt", "technology", "dayEnds", "nextTalk"}) {
        told.erase(key);
    }
    return told;
}

// Null covers both a player without a societyId and one whose guild is no longer in the area's
// map. The pointer leads into the map itself, so changes through it reach all members, and it
// stays valid while other guilds are added.
Json* FindOwnGuild(const Session& session) {
    auto& guilds = SharedGuilds(session);
    const auto found = guilds.find(session.Player().value("societyId", ""));
    return found == guilds.end() ? nullptr : &found->second;
}

// A guild's entry in lists, with its made-up members at their present levels.
Json DescribeGrown(const Session& session, Json guild) {
    // The guild came by value, so the present levels appear in the list entry only and the shared
    // record stays as it is.
    for (Json& member : guild["members"]) ShowGrown(session, member);
    return DescribeGuild(session.world, guild);
}

// Joins two sources: the guilds that real players share, and the made-up ones that nobody has
// touched. A made-up guild that has become shared is skipped in the second loop, as it would
// otherwise appear twice, once with outdated members.
std::vector<Json> List(const Session& session) {
    const auto& guilds = SharedGuilds(session);
    std::vector<Json> rows;
    for (const auto& [id, guild] : guilds) rows.push_back(DescribeGrown(session, guild));
    for (const GuildSeed& guild : Guilds()) {
        if (!guilds.contains(guild.id)) rows.push_back(DescribeGuild(session, guild));
    }
    for (Json& row : rows) {
        row["applyStatus"] =
            session.Player()["guildApplications"].contains(row["id"].get<std::string>()) ? 1 : 0;
    }
    // A stable sort keeps guilds of equal power in the same order from one request to the next, so
    // that pages neither repeat nor lose them.
    std::ranges::stable_sort(rows,
                             [](const Json& a, const Json& b) { return a["totalSword"] > b["totalSword"]; });
    return rows;
}

void SendList(Session& session, const Json& in, Reply& out) {
    Json page = Json::array();
    // A search by name sends all matches at once and ignores the page.
    if (in.contains("name")) {
        const std::string name = Text(in, "name");
        for (const Json& row : List(session)) {
            if (HoldsWords(row["name"], name)) page.push_back(row);
        }
    } else {
        // Pages count from 1: page 2 with a size of 20 begins at index 20 and ends at 39. A page
        // past the end of the list is sent empty.
        const auto size = Number(in, "pageNum", 1, 50), first = (Number(in, "page", 1, 100) - 1) * size;
        const std::vector<Json> all = List(session);
        for (auto i = first; i < first + size && i < std::int64_t(all.size()); ++i)
            page.push_back(all[std::size_t(i)]);
    }
    out.Push(NetCall::ON_LOAD_SOCIETY_LIST, page);
}

// All guilds, ranked by their battle power.
std::vector<Json> Ranking(const Session& session) {
    std::vector<Json> rows = List(session);
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // Praise is added after List has sorted the rows, so it never moves a guild in the
        // ranking.
        const int praise = rows[i]["praiseCount"].get<int>() + PraiseFor(session.world, rows[i]["id"]);
        rows[i].update({{"rank", i + 1}, {"praiseCount", praise}});
    }
    return rows;
}

// {"rank", "level"} of the player's guild; both 0 without one.
Json OwnPlace(const Session& session, const std::vector<Json>& ranking) {
    for (const Json& row : ranking) {
        // IsInGuild has to be asked first, because GuildOf refuses a player without a guild, and
        // the whole ranking would be refused with it.
        if (IsInGuild(session) && row["id"] == GuildOf(session)["id"]) {
            return {{"rank", row["rank"]}, {"level", row["level"]}};
        }
    }
    return {{"rank", 0}, {"level", 0}};
}

// The guild must already be among the shared guilds of the session's area: the ranking is built
// from them, and the row found there is used without a test for null.
void UpdateRank(const Session& session, Json& guild) {
    const std::vector<Json> ranking = Ranking(session);
    guild["societyRank"] = (*FindBy(ranking, "id", guild["id"]))["rank"];
}

void SendRanking(Session& session, const Json& in, Reply& out) {
    // The player's own place is looked up in the full ranking and not in the page, so he sees it
    // even if his guild is on another page.
    const std::vector<Json> ranking = Ranking(session);
    const Json page = PageOf(ranking, Number(in, "page", 1, 100), Number(in, "pageNum", 1, 50));
    out.Push(NetCall::SOCIETY_RANK, {{"mySocietyRank", OwnPlace(session, ranking)}, {"rankInfo", page}});
}

// Updates the guild's entries about its real players. All of them see who is online now.
void MeetPlayers(const Session& session, Reply& out) {
    World& world = session.world;
    Json& guild = GuildOf(session);
    for (const Session& player : PlayersIn(world, guild)) {
        // The player who asks counts as present whatever isConnected says, since his request is
        // being answered right now.
        const bool isHere = player.gpId == session.gpId || world.isConnected(player.gpId);
        Json& member = MemberOf(guild, player.gpId);
        // Has to be read before the updates below overwrite the entry. Only a change between
        // online and offline is pushed to the guild; other new data of the player wait for the
        // next full record.
        const bool wasHere = member["isOnline"] == 1;
        member.update(DescribePlayer(player));
        member.update({{"isOnline", isHere ? 1 : 0},
                       {"updatedAt", isHere ? Json(world.Now()) : player.Player()["lastHeard"]}});
        if (isHere != wasHere) TellGuild(session, NetCall::ON_ADD_SOCIETY_MENBER, member, out);
    }
}

void ShowGuild(const Session& session, Reply& out) {
    MeetPlayers(session, out);
    Json& guild = GuildOf(session);
    // Unlike DescribeGrown, this changes the shared record. The members come first, so that the
    // total power and then the rank are worked out after their levels are up to date.
    for (Json& member : guild["members"]) ShowGrown(session, member);
    guild["lordName"] = MemberOf(guild, guild["lord"])["name"];
    guild["totalSword"] = TotalSword(guild);
    UpdateRank(session, guild);
    out.Push(NetCall::ON_LOAD_SOCIETY_INFO, Told(guild));
}

void SendGuild(Session& session, const Json&, Reply& out) {
    // Catches up on the made-up members before the record is sent, so that it already shows what
    // they did.
    LiveInGuild(session, out);
    ShowGuild(session, out);
}

// The new name of a guild; refuses one that another guild has. The guild may change the capitals of its own
// name.
std::string NewName(const Session& session, const Json& in) {
    const std::string name = Text(in, "name", 64);
    if (name.empty()) throw Refusal{BadRequest};
    // Two tests with different reach: an identical name is refused even if it is the player's own
    // guild's, while a name that only counts as the same is refused just for other guilds. So
    // "Wolves" may become "WOLVES", but not "Wolves" again. Guilds of other areas aren't compared.
    const bool isTaken = std::ranges::any_of(List(session), [&](const Json& guild) {
        return guild["name"] == name ||
               (guild["id"] != session.Player()["societyId"] && IsSameName(guild["name"], name));
    });
    if (isTaken) throw Refusal{NameTaken};
    return name;
}

// The settings that a request contains; refuses values out of their limits.
Json Settings(const Json& in) {
    // Holds just the keys that the request has, so that updating a guild with it leaves the other
    // settings alone, and ChangeSettings can push it as the list of changes.
    Json settings = Json::object();
    for (const char* layer : {"icon", "iconBg", "frame", "frameBg"}) {
        if (in.contains(layer)) settings[layer] = Number(in, layer, 1, 100);
    }
    if (in.contains("joinStatus")) settings["joinStatus"] = Number(in, "joinStatus", 0, 2);
    if (in.contains("levelLimit")) settings["levelLimit"] = Number(in, "levelLimit", 0, 1000);
    if (in.contains("swordLimit")) settings["swordLimit"] = Number(in, "swordLimit", 0, 1LL << 40);
    for (const char* notice : {"notice", "inNotice"}) {
        if (in.contains(notice)) settings[notice] = Text(in, notice, 2000);
    }
    return settings;
}

void Found(Session& session, const Json& in, Reply& out) {
    // The right to join and the name are checked before the price is taken, so a refusal for
    // either costs nothing.
    RefuseWhoMayNotJoin(session);
    Json& player = session.Player();
    const std::string name = NewName(session, in);
    out.Take(player, Price(session.world, "societyCreateCost"));
    EndDay(session);
    // The time in the id keeps a player's later guild apart from his earlier one: founder 42 at
    // time 1000 gets "own42-1000", and at time 5000 "own42-5000".
    Json guild =
        NewGuild(session.world, "own" + session.gpId + "-" + std::to_string(session.world.Now()), name);
    // The founder is the lord, and the guild's power begins as his own.
    guild.update(
        {{"lord", session.gpId}, {"lordName", player["name"]}, {"totalSword", player["battleSword"]}});
    guild.update(Settings(in));
    out.Change(player, JoinGuild(session, guild, Lord));
}

void ChangeSettings(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json settings = Settings(in);
    // Compares with the guild's present text, so this must run before the guild is updated.
    // Sending the same notice again writes no line in the log, and changing both notices at once
    // writes a single one.
    const auto isNew = [&](const char* notice) {
        return settings.contains(notice) && settings[notice] != guild[notice];
    };
    if (isNew("notice") || isNew("inNotice")) {
        WriteGuildLog(guild, Notice, session.world.Now(), Actor(session));
    }
    guild.update(settings);
    TellGuild(session, NetCall::ON_SOCIETY_INFO_CHANGE, settings, out);
}

void Rename(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    // The name is settled before the officer pays, so a taken name costs nothing. Renaming has the
    // same price as founding.
    const std::string name = NewName(session, in);
    out.Take(session.Player(), Price(session.world, "societyCreateCost"));
    guild["name"] = name;
    TellOthers(session, guild, NetCall::ON_LOAD_SOCIETY_INFO, Told(guild));
}

}  // namespace

void ChangeOther(const Session& other, const Json& changes) {
    // Replaces whole values at the top level: a nested object in the changes must be complete, as
    // it isn't merged with the old one.
    other.Player().update(changes);
    Tell(other.world, other.gpId, NetCall::ON_PLAYER_ADD, changes);
}

std::map<std::string, Json>& SharedGuilds(const Session& session) {
    // The key is the area id as JSON text, so the number 3 gives "3", while a string would keep
    // its quotes. The first access to an area creates its empty map.
    return session.world.guilds[session.Player()["areaId"].dump()];
}

bool HasGuild(const Session& session, const Person& person) {
    return std::ranges::any_of(SharedGuilds(session), [&](const auto& each) {
        const Json& guild = each.second;
        // A lord is bound to his guild even if it has no real players; an ordinary member is bound
        // only if it has some.
        if (guild["lord"] == person.gpId) return true;
        return FindBy(guild["members"], "gpId", person.gpId) && !PlayersIn(session.world, guild).empty();
    });
}

bool IsInGuild(const Session& session) { return FindOwnGuild(session) != nullptr; }

Json& GuildOf(const Session& session) {
    Json* guild = FindOwnGuild(session);
    if (!guild) throw Refusal{NoGuild};
    return *guild;
}

// Calls GuildOf for its refusal alone.
void MustBeInGuild(const Session& session) { GuildOf(session); }

void TellOthers(const Session& session, const Json& guild, int code, const Json& data) {
    for (const Session& player : OthersIn(session, guild)) Tell(session.world, player.gpId, code, data);
}

void TellGuild(const Session& session, int code, const Json& data, Reply& out) {
    out.Push(code, data);
    TellOthers(session, GuildOf(session), code, data);
}

Json DescribeGuild(const Session& session, const std::string& id) {
    const auto& guilds = SharedGuilds(session);
    // The shared record goes first, because the seed no longer describes a guild that real players
    // have changed. An id that is in neither source is refused.
    if (const auto guild = guilds.find(id); guild != guilds.end())
        return DescribeGrown(session, guild->second);
    const GuildSeed* seed = FindGuild(id);
    if (!seed) throw Refusal{BadRequest};
    return DescribeGuild(session, *seed);
}

std::string GuildNow(const Session& session, const Person& person) {
    const auto& guilds = SharedGuilds(session);
    const Json* own = FindOwnGuild(session);
    // Membership in a shared guild outweighs the name that the person was made up with, since he
    // may have moved.
    if (own && FindBy((*own)["members"], "gpId", person.gpId)) return (*own)["name"];
    for (const auto& [id, guild] : guilds) {
        if (FindBy(guild["members"], "gpId", person.gpId)) return guild["name"];
    }
    const auto first = std::ranges::find(Guilds(), std::string_view(person.guild), &GuildSeed::name);
    // Many made-up arena players name a guild that never had them as members: that name stays.
    const bool hasLeft =
        first != Guilds().end() && guilds.contains(first->id) &&
        std::ranges::count(MembersOf(*first), std::string_view(person.gpId), &Person::gpId) > 0;
    // No shared guild lists him at this point. If his original guild is shared now and once had
    // him as a member, he must have left it, so he has no guild. If that guild isn't shared,
    // nothing has changed and its name holds.
    return hasLeft ? "" : person.guild;
}

Json& GuildOfOfficer(const Session& session, int lowest) {
    Json& guild = GuildOf(session);
    // Compares duties as numbers, so it relies on the order Member 0, ViceLord 1, Lord 2: by
    // default both 1 and 2 pass. The guild is looked up first, so a player without one gets
    // NoGuild and not NotAllowed.
    if (session.Player()["societyDuty"] < lowest) throw Refusal{NotAllowed};
    return guild;
}

void MustBeOfficer(const Session& session) { GuildOfOfficer(session); }

// The reference points into the member list, so it must not be kept while members are added or
// removed.
Json& MemberOf(Json& guild, const std::string& gpId) {
    Json* member = FindBy(guild["members"], "gpId", gpId);
    if (!member) throw Refusal{MemberGone};
    return *member;
}

Json& MemberOf(const Session& session) { return MemberOf(GuildOf(session), session.gpId); }

Json Actor(const Session& session) { return {{"gpId", session.gpId}, {"name", session.Player()["name"]}}; }

std::size_t MostMembers(const World& world, const Json& guild) {
    const int level = GuildLevel(world, guild);
    const auto* row =
        FindRow<GameConfigSocietyLevel>(world, [&](const auto& each) { return each.level() == level; });
    // A level without a row in the table gives 0 places.
    return row ? static_cast<std::size_t>(row->maxmembercount()) : 0;
}

void TellRank(const Session& session, Json& guild) {
    UpdateRank(session, guild);
    // Goes to the player himself by Tell as well, because there is no reply at hand here to carry
    // his copy.
    for (const Session& player : PlayersIn(session.world, guild)) {
        Tell(session.world, player.gpId, NetCall::ON_SOCIETY_INFO_CHANGE,
             {{"societyRank", guild["societyRank"]}});
    }
}

void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out) {
    Json& guild = GuildOf(session);
    // The level is taken before and after the items are added, as they may raise it. A jump from 3
    // to 5 writes one line, with level 5.
    const int level = GuildLevel(session.world, guild);
    for (const Item& item : items) {
        AddTo(EntryOf(guild["bagInfo"], {{"type", item.type}}, {{"num", 0}})["num"], item.num);
    }
    TellGuild(session, NetCall::ON_SOCIETY_ASSETS_ADD, RewardList(items), out);
    if (const int reached = GuildLevel(session.world, guild); reached > level) {
        WriteGuildLog(guild, ReachedLevel, session.world.Now(), {{"level", reached}});
    }
}

void TellGuildDay(const Session& session, Reply& out) {
    // ShowGuild would refuse a player without a guild; here he is passed over silently.
    if (IsInGuild(session)) ShowGuild(session, out);
}

void AwaitGuild(Session& session, Reply& out) {
    if (!IsInGuild(session)) return AnswerApplications(session, out);
    // Skipped unless isAtLogin is exactly false, so a missing value skips it too.
    if (session.Player()["isAtLogin"] == false) MeetPlayers(session, out);
    LiveInGuild(session, out);
}

// Founding names every setting, while a change may bring any part of them, hence the question mark
// behind each of its keys. Settings serves both, as it tests for each key.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_CREATE,
       "name:text icon iconBg frame frameBg joinStatus swordLimit levelLimit notice:text inNotice:text",
       WndType::Guild) = Found;
    on(NetProtocol::ON_SOCIETY_LOAD) = SendGuild;
    on(NetProtocol::ON_SOCIETY_LIST, "page? pageNum? name:text?") = SendList;
    on(NetProtocol::SOCIETY_RANK, "page pageNum") = SendRanking;
    on(NetProtocol::ON_SOCIETY_CHANGE,
       "notice:text? inNotice:text? joinStatus? swordLimit? levelLimit? icon? iconBg? frame? frameBg?") =
        ChangeSettings;
    on(NetProtocol::CHANGE_SOCIETY_NAME, "name:text") = Rename;
});

}  // namespace lordward::server
