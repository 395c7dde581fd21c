// Guilds: finding, founding and leaving one, its settings, and what officers decide about members.
#include "server/requests/guild/guild.h"

#include <algorithm>

#include "game_config_society_level.pb.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/guild/guild_features.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int mostOfficers = 4;

// The guild's record without the keys that only the server uses.
Json Told(const Json& guild) {
    Json told = guild;
    for (const char* key :
         {"log", "gifts", "giftScores", "giftCount", "livedUntil", "lines", "warehouse", "lots", "boss",
          "keyBoxes", "war", "refused", "newcomerAt", "technology", "dayEnds", "nextTalk"}) {
        told.erase(key);
    }
    return told;
}

Json* FindOwnGuild(const Session& session) {
    auto& guilds = SharedGuilds(session);
    const auto found = guilds.find(session.Player().value("societyId", ""));
    return found == guilds.end() ? nullptr : &found->second;
}

// Changes another real player's data, here and in his client.
void Change(const Session& other, const Json& changes) {
    other.Player().update(changes);
    Tell(other.world, other.gpId, NetCall::ON_PLAYER_ADD, changes);
}

// For players without a guild

Json& Applications(const Session& session) { return session.Player()["guildApplications"]; }

// A guild with the members and the log that the player would find there; null if it doesn't exist.
Json FindOpenGuild(const Session& session, const std::string& id) {
    EndDay(session);
    const auto& guilds = SharedGuilds(session);
    if (const auto found = guilds.find(id); found != guilds.end()) return found->second;
    const GuildSeed* seed = FindGuild(id);
    return seed ? OpenGuild(session.world, *seed) : Json();
}

// A guild's entry in lists, with its made-up members at their present levels.
Json DescribeGrown(const Session& session, Json guild) {
    for (Json& member : guild["members"]) ShowGrown(session, member);
    return DescribeGuild(session.world, guild);
}

std::vector<Json> List(const Session& session) {
    const auto& guilds = SharedGuilds(session);
    std::vector<Json> rows;
    for (const auto& [id, guild] : guilds) rows.push_back(DescribeGrown(session, guild));
    for (const GuildSeed& guild : Guilds()) {
        if (!guilds.contains(guild.id)) rows.push_back(DescribeGuild(session, guild));
    }
    for (Json& row : rows) {
        row["applyStatus"] = Applications(session).contains(row["id"].get<std::string>()) ? 1 : 0;
    }
    std::ranges::stable_sort(rows,
                             [](const Json& a, const Json& b) { return a["totalSword"] > b["totalSword"]; });
    return rows;
}

void SendList(Session& session, const Json& in, Reply& out) {
    Json page = Json::array();
    if (in.contains("name")) {
        const std::string name = Text(in, "name");
        for (const Json& row : List(session)) {
            if (HoldsWords(row["name"], name)) page.push_back(row);
        }
    } else {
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
        const int praise = rows[i]["praiseCount"].get<int>() + PraiseFor(session.world, rows[i]["id"]);
        rows[i].update({{"rank", i + 1}, {"praiseCount", praise}});
    }
    return rows;
}

// {"rank", "level"} of the player's guild; both 0 without one.
Json OwnPlace(const Session& session, const std::vector<Json>& ranking) {
    for (const Json& row : ranking) {
        if (IsInGuild(session) && row["id"] == GuildOf(session)["id"]) {
            return {{"rank", row["rank"]}, {"level", row["level"]}};
        }
    }
    return {{"rank", 0}, {"level", 0}};
}

void UpdateRank(const Session& session, Json& guild) {
    const std::vector<Json> ranking = Ranking(session);
    guild["societyRank"] = (*FindBy(ranking, "id", guild["id"]))["rank"];
}

// Tells the guild's rank anew after a member has come or gone, which changes the guild's battle power.
void TellRank(const Session& session, Json& guild) {
    UpdateRank(session, guild);
    for (const Session& player : PlayersIn(session.world, guild)) {
        Tell(session.world, player.gpId, NetCall::ON_SOCIETY_INFO_CHANGE,
             {{"societyRank", guild["societyRank"]}});
    }
}

void SendRanking(Session& session, const Json& in, Reply& out) {
    const std::vector<Json> ranking = Ranking(session);
    const Json page = PageOf(ranking, Number(in, "page", 1, 100), Number(in, "pageNum", 1, 50));
    out.Push(NetCall::SOCIETY_RANK, {{"mySocietyRank", OwnPlace(session, ranking)}, {"rankInfo", page}});
}

// Updates the guild's entries about its real players. All of them see who is online now.
void MeetPlayers(const Session& session, Reply& out) {
    World& world = session.world;
    Json& guild = GuildOf(session);
    for (const Session& player : PlayersIn(world, guild)) {
        const bool isHere = player.gpId == session.gpId || world.isConnected(player.gpId);
        Json& member = MemberOf(guild, player.gpId);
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
    for (Json& member : guild["members"]) ShowGrown(session, member);
    guild["lordName"] = MemberOf(guild, guild["lord"])["name"];
    guild["totalSword"] = TotalSword(guild);
    UpdateRank(session, guild);
    out.Push(NetCall::ON_LOAD_SOCIETY_INFO, Told(guild));
}

void SendGuild(Session& session, const Json&, Reply& out) {
    LiveInGuild(session, out);
    ShowGuild(session, out);
}

bool IsFull(const World& world, const Json& guild) {
    return guild["members"].size() >= MostMembers(world, guild);
}

bool MeetsLimits(const Session& session, const Json& guild) {
    return guild["levelLimit"] <= PlayerLevel(session) &&
           guild["swordLimit"] <= session.Player()["battleSword"];
}

// Refuses a player who is in a guild by now, as one may have accepted him meanwhile, or who has just left
// one.
void RefuseWhoMayNotJoin(const Session& session) {
    const Json& player = session.Player();
    if (IsInGuild(session)) throw Refusal{InGuildAlready};
    const std::int64_t pause = NumberSetting(session.world, "societyExitCoolingTime") * hour;
    if (session.world.Now() < player["leftGuild"].get<std::int64_t>() + pause) throw Refusal{JustLeft};
}

// Adds the player to the applicants of a guild, and tells its real players.
void AskOfficers(const Session& session, const std::string& id) {
    const auto guild = SharedGuilds(session).find(id);
    if (guild == SharedGuilds(session).end()) return;
    if (std::ssize(guild->second["applyInfo"]) >= NumberSetting(session.world, "societyMaxApplyCount"))
        throw Refusal{HasManyApplicants};
    Json applicant = DescribePlayer(session);
    applicant["updateAt"] = session.world.Now();
    guild->second["applyInfo"].push_back(applicant);
    TellOthers(session, guild->second, NetCall::ON_ADD_SOCIETY_APPLY, applicant);
}

void RemoveApplicant(const Session& session, Json& guild, const std::string& gpId) {
    const std::size_t removed = std::erase_if(guild["applyInfo"].get_ref<Json::array_t&>(),
                                              [&](const Json& each) { return each["gpId"] == gpId; });
    if (removed > 0) TellOthers(session, guild, NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}));
}

// Removes a player from the applicants of all guilds.
void RemoveApplicant(const Session& session, const std::string& gpId) {
    for (auto& [id, guild] : SharedGuilds(session)) RemoveApplicant(session, guild, gpId);
}

void Apply(Session& session, const Json& in, Reply& out) {
    RefuseWhoMayNotJoin(session);
    const std::string id = Text(in, "societyId");
    const Json guild = FindOpenGuild(session, id);
    if (guild.is_null()) throw Refusal{GuildGone};
    if (guild["joinStatus"] > 1) throw Refusal{NotAllowed};
    if (IsFull(session.world, guild)) throw Refusal{GuildFull};
    if (guild["joinStatus"] == 0 && MeetsLimits(session, guild)) {
        return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
    Json& asked = Applications(session);
    if (asked.contains(id)) return;
    if (int(asked.size()) >= NumberSetting(session.world, "societyGpApplyCount")) throw Refusal{TooManyAsked};
    asked[id] = session.world.Now();
    AskOfficers(session, id);
}

void TakeBack(const Session& session, const std::string& id) {
    Applications(session).erase(id);  // an officer may have refused the player meanwhile
    auto& guilds = SharedGuilds(session);
    if (const auto guild = guilds.find(id); guild != guilds.end())
        RemoveApplicant(session, guild->second, session.gpId);
}

void Withdraw(Session& session, const Json& in, Reply&) { TakeBack(session, Text(in, "societyId")); }

void WriteAnswer(Session& session, const Json& guild, const std::string& letter) {
    Write(session, letter.c_str(), {},
          "[mail:mail_title_" + letter + "]: " + guild["name"].get<std::string>());
}

// Accepts the player into a guild, and tells him so by mail.
Json TakeIn(Session& session, const Json& guild) {
    WriteAnswer(session, guild, "accepted");
    return JoinGuild(session, guild, Member);
}

// Tells the player by mail that the guild has refused him. In his list of guilds he can then ask it again.
void TurnDown(Session& session, const Json& guild) {
    WriteAnswer(session, guild, "declined");
    Json row = DescribeGrown(session, guild);
    row["applyStatus"] = 0;
    Tell(session.world, session.gpId, NetCall::ON_LOAD_SOCIETY_LIST, Json::array({row}));
}

// Answers the player's applications after a while, as a made-up officer would. Guilds of a real lord with
// active officers answer themselves.
void Answer(Session& session, Reply& out) {
    constexpr std::int64_t readAfter = 40;
    for (const auto& [id, asked] : Applications(session).items()) {
        if (session.world.Now() < asked.get<std::int64_t>() + readAfter) continue;
        const Json guild = FindOpenGuild(session, id);
        if (guild.is_null() || (session.world.Player(guild["lord"]) && HasOfficer(session.world, guild)))
            continue;
        if (!MeetsLimits(session, guild)) {
            TakeBack(session, guild["id"]);
            return TurnDown(session, guild);
        }
        if (IsFull(session.world, guild)) continue;
        return out.Change(session.Player(), TakeIn(session, guild));
    }
}

// The new name of a guild; refuses one that another guild has. The guild may change the capitals of its own
// name.
std::string NewName(const Session& session, const Json& in) {
    const std::string name = Text(in, "name", 64);
    if (name.empty()) throw Refusal{BadRequest};
    const bool isTaken = std::ranges::any_of(List(session), [&](const Json& guild) {
        return guild["name"] == name ||
               (guild["id"] != session.Player()["societyId"] && IsSameName(guild["name"], name));
    });
    if (isTaken) throw Refusal{NameTaken};
    return name;
}

// The settings that a request contains; refuses values out of their limits.
Json Settings(const Json& in) {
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
    RefuseWhoMayNotJoin(session);
    Json& player = session.Player();
    const std::string name = NewName(session, in);
    out.Take(player, Price(session.world, "societyCreateCost"));
    EndDay(session);
    Json guild =
        NewGuild(session.world, "own" + session.gpId + "-" + std::to_string(session.world.Now()), name);
    guild.update(
        {{"lord", session.gpId}, {"lordName", player["name"]}, {"totalSword", player["battleSword"]}});
    guild.update(Settings(in));
    out.Change(player, JoinGuild(session, guild, Lord));
}

// For members

void CountOfficers(Json& guild) {
    Json& officers = guild["viceLord"] = Json::array();
    for (const Json& member : guild["members"]) {
        if (member["societyDuty"] == ViceLord) officers.push_back(member["gpId"]);
    }
}

// Takes a member out of the guild, and tells the others. The player himself has his reply.
void RemoveMember(const Session& session, Json& guild, const std::string& gpId) {
    std::erase_if(guild["members"].get_ref<Json::array_t&>(),
                  [&](const Json& each) { return each["gpId"] == gpId; });
    CountOfficers(guild);
    TellOthers(session, guild, NetCall::ON_SOCIETY_MEMBER_DEL, gpId);
    TellOthers(session, guild, NetCall::ON_SOCIETY_INFO_CHANGE, {{"viceLord", guild["viceLord"]}});
    TellRank(session, guild);
}

// Takes a made-up player out of his old guild, unless he is its lord.
void LeaveOldGuild(const Session& session, const Person& person) {
    for (auto& [id, guild] : SharedGuilds(session)) {
        if (guild["lord"] == person.gpId || !FindBy(guild["members"], "gpId", person.gpId)) continue;
        WriteGuildLog(guild, Left, session.world.Now(), {{"gpId", person.gpId}, {"name", person.name}});
        RemoveMember(session, guild, person.gpId);
    }
}

// Ends the player's membership: pays what he has earned, and resets his data.
void EndMembership(Session& session, Reply& out) {
    Json& player = session.Player();
    PayBoxes(session);
    PayWarRewardsLeft(session);
    player["leftGuild"] = session.world.Now();
    player["unheardInGuild"] = Json::array();
    LeaveWarRoom(session, out);
    out.Change(player, {{"societyId", ""},
                        {"societyDuty", Member},
                        {"technologyInfo", Json::array()},
                        {"societyBattleRankReward", 0},
                        {"joinSocietyBattleReward", 0},
                        {"dailyTaskBoxIds", player["dailyTaskBoxIds"]},
                        {"societyBossDailyBoxes", player["societyBossDailyBoxes"]}});
}

// Ends a guild without members. The last one gets the contents of its warehouse.
void Dissolve(Session& session, Json& guild) {
    WriteLeft(session, WndType::Guild, ItemsIn(Warehouse(guild)));
    const std::string id = guild["id"];
    for (const Json& applicant : guild["applyInfo"]) {
        if (Json* player = session.world.Player(applicant["gpId"])) (*player)["guildApplications"].erase(id);
    }
    SharedGuilds(session).erase(id);
    LeaveWar(session, id);
}

void Leave(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& guild = GuildOf(session);
    const bool isAlone = guild["members"].size() == 1;
    if (player["societyDuty"] == Lord && !isAlone) throw Refusal{NotAllowed};
    if (!isAlone) {
        WriteGuildLog(guild, Left, session.world.Now(), Actor(session));
        RemoveMember(session, guild, session.gpId);
        if (PlayersIn(session.world, guild).empty()) guild["applyInfo"] = Json::array();
    }
    EndMembership(session, out);
    if (isAlone) Dissolve(session, guild);
}

void ChangeSettings(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json settings = Settings(in);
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
    const std::string name = NewName(session, in);
    out.Take(session.Player(), Price(session.world, "societyCreateCost"));
    guild["name"] = name;
    TellOthers(session, guild, NetCall::ON_LOAD_SOCIETY_INFO, Told(guild));
}

// Applicants

// An applicant of the guild; refuses the request if another officer has answered him, or he has found another
// guild.
Json::iterator ApplicantOf(Json& guild, const std::string& gpId) {
    Json& asking = guild["applyInfo"];
    const auto found =
        std::find_if(asking.begin(), asking.end(), [&](const Json& each) { return each["gpId"] == gpId; });
    if (found == asking.end()) throw Refusal{AsksNoMore};
    return found;
}

void Admit(const Session& session, const std::string& gpId, Reply& out) {
    Json& guild = GuildOf(session);
    const auto applicant = ApplicantOf(guild, gpId);
    if (IsFull(session.world, guild)) throw Refusal{GuildFull};
    guild["applyInfo"].erase(applicant);
    TellGuild(session, NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}), out);
    if (const Person* person = FindPerson(gpId)) return AddMember(session, guild, *person, out);
    Session player = OtherPlayer(session, gpId);
    Change(player, TakeIn(player, guild));
}

void Accept(Session& session, const Json& in, Reply& out) {
    GuildOfOfficer(session);
    Admit(session, Text(in, "targetGpId"), out);
}

void AcceptAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::size_t room = MostMembers(session.world, guild) - guild["members"].size();
    if (room == 0) throw Refusal{GuildFull};
    for (std::size_t i = 0; i < room && !guild["applyInfo"].empty(); ++i) {
        Admit(session, guild["applyInfo"][0]["gpId"], out);
    }
}

// Refuses an applicant. Made-up ones don't ask again on the same day.
void Refuse(const Session& session, Json& guild, const Json& applicant) {
    const std::string gpId = applicant["gpId"];
    if (!session.world.Player(gpId)) return guild["refused"].push_back(applicant);
    Session player = OtherPlayer(session, gpId);
    Applications(player).erase(guild["id"].get<std::string>());
    TurnDown(player, guild);
}

void Decline(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::string gpId = Text(in, "targetGpId");
    const auto applicant = ApplicantOf(guild, gpId);
    Refuse(session, guild, *applicant);
    guild["applyInfo"].erase(applicant);
    TellGuild(session, NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}), out);
}

void DeclineAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    for (const Json& applicant : guild["applyInfo"]) Refuse(session, guild, applicant);
    guild["applyInfo"] = Json::array();
    TellGuild(session, NetCall::ON_SOCIETY_APPLY_ALL_DEL, nullptr, out);
}

// Duties

// A member whose duty is below the player's; refuses the request for any other.
Json& Subordinate(const Session& session, Json& guild, const Json& in) {
    Json& member = MemberOf(guild, Text(in, "targetGpId"));
    if (member["societyDuty"] >= session.Player()["societyDuty"]) throw Refusal{NotAllowed};
    return member;
}

void LogDuty(const Session& session, Json& guild, int type, const Json& member, int duty) {
    Json line = Actor(session);
    line.update({{"targetGpId", member["gpId"]}, {"targetName", member["name"]}, {"duty", duty}});
    WriteGuildLog(guild, type, session.world.Now(), line);
}

// Sets a member's duty. A real player's own data has it, too.
void SetDuty(const Session& session, Json& member, int duty) {
    member["societyDuty"] = duty;
    if (session.world.Player(member["gpId"])) {
        Change(OtherPlayer(session, member["gpId"]), {{"societyDuty", duty}});
    }
}

void SendOfficers(const Session& session, const Json& duties, Reply& out) {
    Json& guild = GuildOf(session);
    CountOfficers(guild);
    TellGuild(session, NetCall::ON_SOCIETY_INFO_CHANGE,
              {{"lord", guild["lord"]}, {"viceLord", guild["viceLord"]}}, out);
    TellGuild(session, NetCall::ON_SOCIETY_MEMBER_DUTY_CHANGE, duties, out);
}

void Promote(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& member = Subordinate(session, guild, in);
    if (member["societyDuty"] != Member) throw Refusal{NotAllowed};
    if (guild["viceLord"].size() >= mostOfficers) throw Refusal{TooManyOfficers};
    SetDuty(session, member, ViceLord);
    LogDuty(session, guild, Promoted, member, ViceLord);
    SendOfficers(session, {{{"gpId", member["gpId"]}, {"dutyType", ViceLord}}}, out);
}

void Demote(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& member = Subordinate(session, guild, in);
    if (member["societyDuty"] != ViceLord) throw Refusal{NotAllowed};
    SetDuty(session, member, Member);
    LogDuty(session, guild, Dismissed, member, ViceLord);
    SendOfficers(session, {{{"gpId", member["gpId"]}, {"dutyType", Member}}}, out);
}

void HandOver(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& heir = Subordinate(session, guild, in);
    if (heir["societyDuty"] != ViceLord) throw Refusal{NotAllowed};
    SetDuty(session, heir, Lord);
    MemberOf(session)["societyDuty"] = ViceLord;
    guild["lord"] = heir["gpId"];
    guild["lordName"] = heir["name"];
    LogDuty(session, guild, LordChanged, heir, Lord);
    out.Change(session.Player(), {{"societyDuty", ViceLord}});
    SendOfficers(
        session,
        {{{"gpId", heir["gpId"]}, {"dutyType", Lord}}, {{"gpId", session.gpId}, {"dutyType", ViceLord}}},
        out);
}

void Expel(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json member = Subordinate(session, guild, in);
    LogDuty(session, guild, Expelled, member, member["societyDuty"]);
    RemoveMember(session, guild, member["gpId"]);
    out.Push(NetCall::ON_SOCIETY_MEMBER_DEL, member["gpId"]);
    if (!session.world.Player(member["gpId"])) return;
    Session player = OtherPlayer(session, member["gpId"]);
    Reply news;
    EndMembership(player, news);
    news.Push(NetCall::ON_SOCIETY_MEMBER_DEL, player.gpId);
    Write(player, "expelled", {});
    Tell(session.world, player.gpId, news);
}

}  // namespace

std::map<std::string, Json>& SharedGuilds(const Session& session) {
    return session.world.guilds[session.Player()["areaId"].dump()];
}

bool HasGuild(const Session& session, const Person& person) {
    return std::ranges::any_of(SharedGuilds(session), [&](const auto& each) {
        const Json& guild = each.second;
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

void TellOthers(const Session& session, const Json& guild, int code, const Json& data) {
    for (const Session& player : OthersIn(session, guild)) Tell(session.world, player.gpId, code, data);
}

void TellGuild(const Session& session, int code, const Json& data, Reply& out) {
    out.Push(code, data);
    TellOthers(session, GuildOf(session), code, data);
}

Json DescribeGuild(const Session& session, const std::string& id) {
    const auto& guilds = SharedGuilds(session);
    if (const auto guild = guilds.find(id); guild != guilds.end())
        return DescribeGrown(session, guild->second);
    const GuildSeed* seed = FindGuild(id);
    if (!seed) throw Refusal{BadRequest};
    return DescribeGuild(session, *seed);
}

std::string GuildNow(const Session& session, const Person& person) {
    const auto& guilds = SharedGuilds(session);
    const Json* own = FindOwnGuild(session);
    if (own && FindBy((*own)["members"], "gpId", person.gpId)) return (*own)["name"];
    for (const auto& [id, guild] : guilds) {
        if (FindBy(guild["members"], "gpId", person.gpId)) return guild["name"];
    }
    const auto first = std::ranges::find(Guilds(), std::string_view(person.guild), &GuildSeed::name);
    // Many made-up arena players name a guild that never had them as members: that name stays.
    const bool hasLeft =
        first != Guilds().end() && guilds.contains(first->id) &&
        std::ranges::count(MembersOf(*first), std::string_view(person.gpId), &Person::gpId) > 0;
    return hasLeft ? "" : person.guild;
}

Json& GuildOfOfficer(const Session& session, int lowest) {
    Json& guild = GuildOf(session);
    if (session.Player()["societyDuty"] < lowest) throw Refusal{NotAllowed};
    return guild;
}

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
    return row ? static_cast<std::size_t>(row->maxmembercount()) : 0;
}

void AddMember(const Session& session, Json& guild, const Person& person, Reply& out) {
    LeaveOldGuild(session, person);
    const std::int64_t now = session.world.Now();
    const Json member = NewMember(Describe(person), Member, now);
    guild["members"].push_back(member);
    WriteGuildLog(guild, Joined, now, {{"gpId", person.gpId}, {"name", person.name}});
    TellGuild(session, NetCall::ON_ADD_SOCIETY_MENBER, member, out);
    TellRank(session, guild);
    RemoveApplicant(session, person.gpId);
}

Json JoinGuild(Session& session, Json guild, int duty) {
    const std::int64_t now = session.world.Now();
    const std::string id = guild["id"];
    const Json member = NewMember(DescribePlayer(session), duty, now);
    TellOthers(session, guild, NetCall::ON_ADD_SOCIETY_MENBER, member);
    if (PlayersIn(session.world, guild).empty()) guild["newcomerAt"] = now;  // nobody has joined meanwhile
    guild["members"].push_back(member);
    WriteGuildLog(guild, Joined, now, Actor(session));
    const Json technology = guild["technology"];
    Json& joined = SharedGuilds(session)[id] = std::move(guild);
    TellRank(session, joined);
    Applications(session) = Json::object();
    RemoveApplicant(session, session.gpId);
    return {{"societyId", id}, {"societyDuty", duty}, {"technologyInfo", technology}};
}

void JoinAnyGuild(Session& session, Reply& out) {
    if (IsInGuild(session)) throw Refusal{BadRequest};
    for (const GuildSeed& seed : Guilds()) {
        const Json guild = FindOpenGuild(session, seed.id);
        if (!IsFull(session.world, guild))
            return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
    throw Refusal{GuildFull};
}

void LeadGuild(Session& session) {
    EndDay(session);
    const auto free = std::ranges::find_if(
        Guilds(), [&](const GuildSeed& seed) { return !SharedGuilds(session).contains(seed.id); });
    if (free == Guilds().end()) return;
    Json guild = OpenGuild(session.world, *free);
    const Json before = guild["lord"];
    MemberOf(guild, before)["societyDuty"] = ViceLord;
    guild["viceLord"].push_back(before);
    guild["lord"] = session.gpId;
    guild["lordName"] = session.Player()["name"];
    guild["technology"] = session.Player()["technologyInfo"];
    session.Player().update(JoinGuild(session, guild, Lord));
}

void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out) {
    Json& guild = GuildOf(session);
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
    if (IsInGuild(session)) ShowGuild(session, out);
}

void AwaitGuild(Session& session, Reply& out) {
    if (!IsInGuild(session)) return Answer(session, out);
    if (session.Player()["isAtLogin"] == false) MeetPlayers(session, out);
    LiveInGuild(session, out);
}

const AtFirst atFirst{
    {"guildApplications", Json::object()}, {"leftGuild", 0}, {"societyId", ""}, {"societyDuty", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_CREATE,
       "name:text icon iconBg frame frameBg joinStatus swordLimit levelLimit notice:text inNotice:text",
       WndType::Guild) = Found;
    on(NetProtocol::ON_SOCIETY_LOAD) = SendGuild;
    on(NetProtocol::ON_SOCIETY_LIST, "page? pageNum? name:text?") = SendList;
    on(NetProtocol::SOCIETY_RANK, "page pageNum") = SendRanking;
    on(NetProtocol::ON_SOCIETY_APPLY, "societyId:text", WndType::Guild) = Apply;
    on(NetProtocol::ON_SOCIETY_APPLY_CANCEL, "societyId:text") = Withdraw;
    on(NetProtocol::ON_SOCIETY_WITHDRAW) = Leave;
    on(NetProtocol::ON_SOCIETY_CHANGE,
       "notice:text? inNotice:text? joinStatus? swordLimit? levelLimit? icon? iconBg? frame? frameBg?") =
        ChangeSettings;
    on(NetProtocol::CHANGE_SOCIETY_NAME, "name:text") = Rename;
    on(NetProtocol::ON_SOCIETY_APPLY_OK, "targetGpId:text") = Accept;
    on(NetProtocol::ON_SOCIETY_APPLY_NO, "targetGpId:text") = Decline;
    on(NetProtocol::ON_SOCIETY_APPLY_ALL_OK) = AcceptAll;
    on(NetProtocol::ON_SOCIETY_APPLY_ALL_NOT) = DeclineAll;
    on(NetProtocol::ON_SOCIETY_DUTY_UP, "targetGpId:text") = Promote;
    on(NetProtocol::ON_SOCIETY_DUTY_DOWN, "targetGpId:text") = Demote;
    on(NetProtocol::ON_SOCIETY_TRANSFER_LORD, "targetGpId:text") = HandOver;
    on(NetProtocol::ON_SOCIETY_MEMBER_OUT, "targetGpId:text") = Expel;
});

}  // namespace lordward::server
