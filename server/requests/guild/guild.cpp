// Guilds: finding, founding and leaving one, its settings, and what officers decide about members.
#include "server/requests/guild/guild.h"

#include <algorithm>

#include "game_config_society_level.pb.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int mostOfficers = 4;
constexpr std::int64_t hour = 3600;

// What the client's record has.
Json Told(const Json& guild) {
    Json told = guild;
    for (const char* key : {"log", "gifts", "giftScore", "giftCount", "livedUntil", "lines", "warehouse",
                            "lots", "boss", "keyBoxes", "war", "refused", "newcomerAt", "technology"}) {
        told.erase(key);
    }
    return told;
}

// For players without a guild

Json& Applications(const Session& session) { return session.Player()["guildApplications"]; }

// Guilds that live on without him, by their ids, as he left them.
Json& LeftGuilds(const Session& session) { return session.Player()["leftGuilds"]; }

// A guild as he would join it, or null.
Json FindOpenGuild(const Session& session, const std::string& id) {
    const Json& left = LeftGuilds(session);
    if (const auto found = left.find(id); found != left.end()) return *found;
    const GuildSeed* seed = FindGuild(id);
    return seed ? OpenGuild(session.world, *seed) : Json();
}

std::vector<Json> List(const Session& session) {
    std::vector<Json> rows;
    for (const Json& guild : LeftGuilds(session)) rows.push_back(DescribeGuild(session.world, guild));
    for (const GuildSeed& guild : Guilds()) {
        if (!LeftGuilds(session).contains(guild.id)) rows.push_back(DescribeGuild(session.world, guild));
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

// All guilds by their strength, the player's own as it is now.
std::vector<Json> Ranking(const Session& session) {
    std::vector<Json> rows = List(session);
    if (IsInGuild(session)) {
        const Json own = DescribeGuild(session.world, GuildOf(session));
        std::erase_if(rows, [&](const Json& row) { return row["id"] == own["id"]; });
        const auto weaker = std::ranges::find_if(
            rows, [&](const Json& row) { return row["totalSword"] < own["totalSword"]; });
        rows.insert(weaker, own);
    }
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const std::string id = rows[i]["id"];
        rows[i].update(
            {{"rank", i + 1},
             {"praiseCount", rows[i]["praiseCount"].get<int>() + session.Player()["praised"].value(id, 0)}});
    }
    return rows;
}

// {"rank", "level"} of the player's guild; 0 without one.
Json OwnPlace(const Session& session, const std::vector<Json>& ranking) {
    for (const Json& row : ranking) {
        if (IsInGuild(session) && row["id"] == GuildOf(session)["id"]) {
            return {{"rank", row["rank"]}, {"level", row["level"]}};
        }
    }
    return {{"rank", 0}, {"level", 0}};
}

void SendRanking(Session& session, const Json& in, Reply& out) {
    const std::vector<Json> ranking = Ranking(session);
    const Json page = PageOf(ranking, Number(in, "page", 1, 100), Number(in, "pageNum", 1, 50));
    out.Push(NetCall::SOCIETY_RANK, {{"mySocietyRank", OwnPlace(session, ranking)}, {"rankInfo", page}});
}

void SendGuild(Session& session, const Json&, Reply& out) {
    LiveInGuild(session, out);
    Json& guild = GuildOf(session);
    Json& me = MemberOf(session);
    const Json& player = session.Player();
    me.update({{"name", player["name"]},
               {"icon", player["icon"]},
               {"iconFrame", player["iconFrame"]},
               {"level", PlayerLevel(session)},
               {"battleSword", player["battleSword"]},
               {"updatedAt", session.world.Now()}});
    guild["totalSword"] = TotalSword(guild);
    guild["societyRank"] = OwnPlace(session, Ranking(session))["rank"];
    out.Push(NetCall::ON_LOAD_SOCIETY_INFO, Told(guild));
}

bool MeetsLimits(const Session& session, const Json& guild) {
    return guild["levelLimit"] <= PlayerLevel(session) &&
           guild["swordLimit"] <= session.Player()["battleSword"];
}

void RefuseWhoMayNotJoin(const Session& session) {
    const Json& player = session.Player();
    if (IsInGuild(session)) throw Refusal{BadRequest};
    const std::int64_t pause = NumberSetting(session.world, "societyExitCoolingTime") * hour;
    if (session.world.Now() < player["leftGuild"].get<std::int64_t>() + pause) throw Refusal{JustLeft};
}

void Apply(Session& session, const Json& in, Reply& out) {
    RefuseWhoMayNotJoin(session);
    const std::string id = Text(in, "societyId");
    const Json guild = FindOpenGuild(session, id);
    if (guild.is_null()) throw Refusal{BadRequest};
    if (guild["joinStatus"] > 1) throw Refusal{NotAllowed};
    if (guild["members"].size() >= MostMembers(session.world, guild)) throw Refusal{GuildFull};
    if (guild["joinStatus"] == 0 && MeetsLimits(session, guild)) {
        return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
    Json& asked = Applications(session);
    if (int(asked.size()) >= NumberSetting(session.world, "societyGpApplyCount")) throw Refusal{TooManyAsked};
    asked[id] = session.world.Now();
}

void Withdraw(Session& session, const Json& in, Reply&) {
    if (Applications(session).erase(Text(in, "societyId")) == 0) throw Refusal{BadRequest};
}

// Somebody looks through the applications after a while.
void Answer(Session& session, Reply& out) {
    constexpr std::int64_t readAfter = 40;
    if (IsInGuild(session)) return;
    for (const auto& [id, asked] : Applications(session).items()) {
        if (session.world.Now() < asked.get<std::int64_t>() + readAfter) continue;
        const Json guild = FindOpenGuild(session, id);
        if (guild.is_null() || !MeetsLimits(session, guild)) continue;
        return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
}

std::vector<Item> FoundingPrice(const World& world) {
    std::vector<Item> price;
    for (const Json& cost : Setting(world, "societyCreateCost")) price.push_back({cost["type"], cost["num"]});
    return price;
}

std::string NewName(const Session& session, const Json& in) {
    const std::string name = Text(in, "name");
    if (name.empty()) throw Refusal{BadRequest};
    const bool isTaken =
        std::ranges::any_of(List(session), [&](const Json& guild) { return guild["name"] == name; });
    if (isTaken) throw Refusal{NameTaken};
    return name;
}

// Those that are there, within their limits.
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
    out.Take(player, FoundingPrice(session.world));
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

void RemoveMember(Json& guild, const std::string& gpId) {
    Json& members = guild["members"];
    members.erase(std::ranges::find_if(members, [&](const Json& each) { return each["gpId"] == gpId; }));
    CountOfficers(guild);
}

void Leave(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& guild = GuildOf(session);
    const bool isAlone = guild["members"].size() == 1;
    if (player["societyDuty"] == Lord && !isAlone) throw Refusal{NotAllowed};
    if (!isAlone) {
        RemoveMember(guild, session.gpId);
        guild["technology"] = player["technologyInfo"];
        guild["applyInfo"] = Json::array();
        LeftGuilds(session)[guild["id"].get<std::string>()] = guild;
    }
    guild = nullptr;
    player["leftGuild"] = session.world.Now();
    out.Change(player, {{"societyId", ""}, {"societyDuty", Member}, {"technologyInfo", Json::array()}});
}

void ChangeSettings(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json settings = Settings(in);
    if (settings.contains("notice") && settings["notice"] != guild["notice"]) {
        WriteGuildLog(guild, Notice, session.world.Now(), Actor(session));
    }
    guild.update(settings);
    out.Push(NetCall::ON_SOCIETY_INFO_CHANGE, settings);
}

void Rename(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::string name = NewName(session, in);
    out.Take(session.Player(), FoundingPrice(session.world));
    guild["name"] = name;
}

// Applicants

Json::iterator ApplicantOf(Json& guild, const std::string& gpId) {
    Json& asking = guild["applyInfo"];
    const auto found =
        std::find_if(asking.begin(), asking.end(), [&](const Json& each) { return each["gpId"] == gpId; });
    if (found == asking.end()) throw Refusal{NotAllowed};
    return found;
}

void Admit(const Session& session, Json& guild, const std::string& gpId, Reply& out) {
    if (guild["members"].size() >= MostMembers(session.world, guild)) throw Refusal{GuildFull};
    guild["applyInfo"].erase(ApplicantOf(guild, gpId));
    const Person* person = FindPerson(gpId);
    if (!person) throw Refusal{BadRequest};
    out.Push(NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}));
    AddMember(session, guild, *person, out);
}

void Accept(Session& session, const Json& in, Reply& out) {
    Admit(session, GuildOfOfficer(session), Text(in, "targetGpId"), out);
}

void AcceptAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::size_t room = MostMembers(session.world, guild) - guild["members"].size();
    if (room == 0) throw Refusal{GuildFull};
    for (std::size_t i = 0; i < room && !guild["applyInfo"].empty(); ++i) {
        Admit(session, guild, guild["applyInfo"][0]["gpId"], out);
    }
}

void Decline(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::string gpId = Text(in, "targetGpId");
    Json& refused = guild["refused"];
    const auto applicant = ApplicantOf(guild, gpId);
    refused.push_back(*applicant);
    guild["applyInfo"].erase(applicant);
    out.Push(NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}));
}

void DeclineAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    Json& refused = guild["refused"];
    for (const Json& applicant : guild["applyInfo"]) refused.push_back(applicant);
    guild["applyInfo"] = Json::array();
    out.Push(NetCall::ON_SOCIETY_APPLY_ALL_DEL, nullptr);
}

// Duties

// A member below the player.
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

void SendOfficers(Json& guild, const Json& duties, Reply& out) {
    CountOfficers(guild);
    out.Push(NetCall::ON_SOCIETY_INFO_CHANGE, {{"lord", guild["lord"]}, {"viceLord", guild["viceLord"]}});
    out.Push(NetCall::ON_SOCIETY_MEMBER_DUTY_CHANGE, duties);
}

void Promote(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& member = Subordinate(session, guild, in);
    if (member["societyDuty"] != Member || guild["viceLord"].size() >= mostOfficers)
        throw Refusal{NotAllowed};
    member["societyDuty"] = ViceLord;
    LogDuty(session, guild, Promoted, member, ViceLord);
    SendOfficers(guild, {{{"gpId", member["gpId"]}, {"dutyType", ViceLord}}}, out);
}

void Demote(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& member = Subordinate(session, guild, in);
    if (member["societyDuty"] != ViceLord) throw Refusal{NotAllowed};
    member["societyDuty"] = Member;
    LogDuty(session, guild, Dismissed, member, ViceLord);
    SendOfficers(guild, {{{"gpId", member["gpId"]}, {"dutyType", Member}}}, out);
}

void HandOver(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& heir = Subordinate(session, guild, in);
    if (heir["societyDuty"] != ViceLord) throw Refusal{NotAllowed};
    heir["societyDuty"] = Lord;
    MemberOf(session)["societyDuty"] = ViceLord;
    guild["lord"] = heir["gpId"];
    guild["lordName"] = heir["name"];
    LogDuty(session, guild, LordChanged, heir, Lord);
    out.Change(session.Player(), {{"societyDuty", ViceLord}});
    SendOfficers(
        guild,
        {{{"gpId", heir["gpId"]}, {"dutyType", Lord}}, {{"gpId", session.gpId}, {"dutyType", ViceLord}}},
        out);
}

void Expel(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json member = Subordinate(session, guild, in);
    LogDuty(session, guild, Expelled, member, member["societyDuty"]);
    RemoveMember(guild, member["gpId"]);
    out.Push(NetCall::ON_SOCIETY_MEMBER_DEL, member["gpId"]);
}

}  // namespace

bool IsInGuild(const Session& session) {
    const Json& player = session.Player();
    return player.contains("guild") && !player["guild"].is_null();
}

Json& GuildOf(const Session& session) {
    if (!IsInGuild(session)) throw Refusal{NoGuild};
    return session.Player()["guild"];
}

Json& GuildOfOfficer(const Session& session, int lowest) {
    Json& guild = GuildOf(session);
    if (session.Player()["societyDuty"] < lowest) throw Refusal{NotAllowed};
    return guild;
}

Json& MemberOf(Json& guild, const std::string& gpId) {
    for (Json& member : guild["members"]) {
        if (member["gpId"] == gpId) return member;
    }
    throw Refusal{BadRequest};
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
    const std::int64_t now = session.world.Now();
    const Json member = NewMember(person, Member, now);
    guild["members"].push_back(member);
    WriteGuildLog(guild, Joined, now, {{"gpId", person.gpId}, {"name", person.name}});
    out.Push(NetCall::ON_ADD_SOCIETY_MENBER, member);
}

Json JoinGuild(Session& session, Json guild, int duty) {
    Json& player = session.Player();
    const std::int64_t now = session.world.Now();
    guild["members"].push_back({{"gpId", session.gpId},
                                {"name", player["name"]},
                                {"icon", player["icon"]},
                                {"iconFrame", player["iconFrame"]},
                                {"level", PlayerLevel(session)},
                                {"vipLevel", 0},
                                {"battleSword", player["battleSword"]},
                                {"isOnline", 1},
                                {"societyDuty", duty},
                                {"updatedAt", now},
                                {"joinTime", now},
                                {"arenaRank", 0},
                                {"contribution", 0},
                                {"donationStatus", 0},
                                {"signIns", {0, 0, 0}}});
    WriteGuildLog(guild, Joined, now, Actor(session));
    player["leftGuilds"].erase(guild["id"].get<std::string>());
    player["guild"] = std::move(guild);
    player["guildApplications"] = Json::object();
    Json changes = {{"societyId", player["guild"]["id"]}, {"societyDuty", duty}};
    // What was found out before he left.
    if (player["guild"].contains("technology")) changes["technologyInfo"] = player["guild"]["technology"];
    return changes;
}

void JoinAnyGuild(Session& session, Reply& out) {
    if (IsInGuild(session)) throw Refusal{BadRequest};
    for (const GuildSeed& seed : Guilds()) {
        const Json guild = OpenGuild(session.world, seed);
        if (guild["members"].size() >= MostMembers(session.world, guild)) continue;
        return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
    throw Refusal{GuildFull};
}

void LeadGuild(Session& session) {
    Json guild = OpenGuild(session.world, Guilds()[0]);
    const Json before = guild["lord"];
    MemberOf(guild, before)["societyDuty"] = ViceLord;
    guild["viceLord"].push_back(before);
    guild["lord"] = session.gpId;
    guild["lordName"] = session.Player()["name"];
    session.Player().update(JoinGuild(session, guild, Lord));
}

void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out) {
    Json& guild = GuildOf(session);
    const int level = GuildLevel(session.world, guild);
    Json& bag = guild["bagInfo"];
    for (const Item& item : items) {
        auto held =
            std::find_if(bag.begin(), bag.end(), [&](const Json& each) { return each["type"] == item.type; });
        if (held == bag.end()) {
            bag.push_back({{"type", item.type}, {"num", item.num}});
        } else {
            (*held)["num"] = (*held)["num"].get<std::int64_t>() + item.num;
        }
    }
    out.Push(NetCall::ON_SOCIETY_ASSETS_ADD, RewardList(items));
    if (const int reached = GuildLevel(session.world, guild); reached > level) {
        WriteGuildLog(guild, ReachedLevel, session.world.Now(), {{"level", reached}});
    }
}

void AwaitGuild(Session& session, Reply& out) {
    if (IsInGuild(session)) return LiveInGuild(session, out);
    Answer(session, out);
}

const Requests requests([](RequestTable& on) {
    on[NetProtocol::ON_SOCIETY_CREATE] = Found;
    on[NetProtocol::ON_SOCIETY_LOAD] = SendGuild;
    on[NetProtocol::ON_SOCIETY_LIST] = SendList;
    on[NetProtocol::SOCIETY_RANK] = SendRanking;
    on[NetProtocol::ON_SOCIETY_APPLY] = Apply;
    on[NetProtocol::ON_SOCIETY_APPLY_CANCEL] = Withdraw;
    on[NetProtocol::ON_SOCIETY_WITHDRAW] = Leave;
    on[NetProtocol::ON_SOCIETY_CHANGE] = ChangeSettings;
    on[NetProtocol::CHANGE_SOCIETY_NAME] = Rename;
    on[NetProtocol::ON_SOCIETY_APPLY_OK] = Accept;
    on[NetProtocol::ON_SOCIETY_APPLY_NO] = Decline;
    on[NetProtocol::ON_SOCIETY_APPLY_ALL_OK] = AcceptAll;
    on[NetProtocol::ON_SOCIETY_APPLY_ALL_NOT] = DeclineAll;
    on[NetProtocol::ON_SOCIETY_DUTY_UP] = Promote;
    on[NetProtocol::ON_SOCIETY_DUTY_DOWN] = Demote;
    on[NetProtocol::ON_SOCIETY_TRANSFER_LORD] = HandOver;
    on[NetProtocol::ON_SOCIETY_MEMBER_OUT] = Expel;
});

}  // namespace lordward::server
