// Joining a guild: what players ask for, and what officers answer.
#include <algorithm>

#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/guild/guild.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The player's open applications: the guild's id and when he asked. Shared guilds list him in
// their `applyInfo` as well, so both sides have to be kept in step.
Json& Applications(const Session& session) { return session.Player()["guildApplications"]; }

// A guild with the members and the log that the player would find there; null if it doesn't exist.
Json FindOpenGuild(const Session& session, const std::string& id) {
    EndDay(session);
    // The result is a copy in either case. A guild opened from its seed is not shared until
    // JoinGuild stores it.
    const auto& guilds = SharedGuilds(session);
    if (const auto found = guilds.find(id); found != guilds.end()) return found->second;
    const GuildSeed* seed = FindGuild(id);
    return seed ? OpenGuild(session.world, *seed) : Json();
}

bool IsFull(const World& world, const Json& guild) {
    return guild["members"].size() >= MostMembers(world, guild);
}

// The limits themselves are enough: a level limit of 30 admits level 30.
bool MeetsLimits(const Session& session, const Json& guild) {
    return guild["levelLimit"] <= PlayerLevel(session) &&
           guild["swordLimit"] <= session.Player()["battleSword"];
}

// Adds the player to the applicants of a guild, and tells its real players.
void AskOfficers(const Session& session, const std::string& id) {
    const auto guild = SharedGuilds(session).find(id);
    // A guild that isn't shared has no list to enter; the application then stands in the player's
    // data alone, where AnswerApplications finds it.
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
    // Tells the others only if somebody was removed, so going through all guilds doesn't trouble
    // those he never asked.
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
    // Status 0 takes in whoever meets the limits at once. Who doesn't meet them isn't refused
    // here: he applies, as with status 1. Higher statuses have been refused above.
    if (guild["joinStatus"] == 0 && MeetsLimits(session, guild)) {
        return out.Change(session.Player(), JoinGuild(session, guild, Member));
    }
    Json& asked = Applications(session);
    // Asking again changes nothing. This comes before the count, so a repeated request isn't
    // refused even when he has asked as many guilds as he may.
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

// `letter` names the mail and its title: "accepted" gives "[mail:mail_title_accepted]: " and the
// guild's name.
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
    Json row = DescribeGuild(session, guild["id"].get<std::string>());
    row["applyStatus"] = 0;
    Tell(session.world, session.gpId, NetCall::ON_LOAD_SOCIETY_LIST, Json::array({row}));
}

// An applicant of the guild; refuses the request if another officer has answered him, or he has found another
// guild.
Json::iterator ApplicantOf(Json& guild, const std::string& gpId) {
    // The iterator points into the guild's own list and holds only until that list changes.
    Json& asking = guild["applyInfo"];
    const auto found =
        std::find_if(asking.begin(), asking.end(), [&](const Json& each) { return each["gpId"] == gpId; });
    if (found == asking.end()) throw Refusal{AsksNoMore};
    return found;
}

void Admit(const Session& session, const std::string& gpId, Reply& out) {
    Json& guild = GuildOf(session);
    const auto applicant = ApplicantOf(guild, gpId);
    // Checked before the applicant is erased, so that he stays on the list if the guild is full.
    if (IsFull(session.world, guild)) throw Refusal{GuildFull};
    // Erased first: joining removes him from the lists of all guilds, and would otherwise announce
    // it here a second time.
    guild["applyInfo"].erase(applicant);
    TellGuild(session, NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}), out);
    if (const Person* person = FindPerson(gpId)) return AddMember(session, guild, *person, out);
    Session player = OtherPlayer(session, gpId);
    ChangeOther(player, TakeIn(player, guild));
}

void Accept(Session& session, const Json& in, Reply& out) {
    MustBeOfficer(session);
    Admit(session, Text(in, "targetGpId"), out);
}

void AcceptAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::size_t room = MostMembers(session.world, guild) - guild["members"].size();
    if (room == 0) throw Refusal{GuildFull};
    // Admit erases the one it takes, so the next is again at index 0. With two places free and
    // five applicants, the first two get in and three stay. The id is passed as a string of its
    // own, which outlives the erased entry.
    for (std::size_t i = 0; i < room && !guild["applyInfo"].empty(); ++i) {
        Admit(session, guild["applyInfo"][0]["gpId"], out);
    }
}

// Refuses an applicant. Made-up ones don't ask again on the same day.
void Refuse(const Session& session, Json& guild, const Json& applicant) {
    const std::string gpId = applicant["gpId"];
    // The world has no player for a made-up person. He goes on the guild's list of the refused and
    // gets no mail.
    if (!session.world.Player(gpId)) return guild["refused"].push_back(applicant);
    Session player = OtherPlayer(session, gpId);
    // Without this, his next application to the guild would end in Apply as one already made.
    Applications(player).erase(guild["id"].get<std::string>());
    TurnDown(player, guild);
}

void Decline(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const std::string gpId = Text(in, "targetGpId");
    const auto applicant = ApplicantOf(guild, gpId);
    // Refuse still reads the applicant, so he is erased only afterwards.
    Refuse(session, guild, *applicant);
    guild["applyInfo"].erase(applicant);
    TellGuild(session, NetCall::ON_REMOVE_SOCIETY_APPLY, Json::array({gpId}), out);
}

void DeclineAll(Session& session, const Json&, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    // Refuse leaves `applyInfo` as it is, which this loop relies on; the list is emptied in one go
    // below.
    for (const Json& applicant : guild["applyInfo"]) Refuse(session, guild, applicant);
    guild["applyInfo"] = Json::array();
    TellGuild(session, NetCall::ON_SOCIETY_APPLY_ALL_DEL, nullptr, out);
}

}  // namespace

void RefuseWhoMayNotJoin(const Session& session) {
    const Json& player = session.Player();
    if (IsInGuild(session)) throw Refusal{InGuildAlready};
    const std::int64_t pause = NumberSetting(session.world, "societyExitCoolingTime") * hour;
    // `leftGuild` is 0 for those who have never left a guild, so they needn't wait. With a setting
    // of 2, who left at time 1000 is refused before 1000 + 2 * hour and may join from that moment
    // on.
    if (session.world.Now() < player["leftGuild"].get<std::int64_t>() + pause) throw Refusal{JustLeft};
}

// Answers at most one application per call, in place of officers, and not before 40 seconds have
// passed. If a guild has a real lord and HasOfficer holds, the application is left to its people.
void AnswerApplications(Session& session, Reply& out) {
    constexpr std::int64_t readAfter = 40;
    for (const auto& [id, asked] : Applications(session).items()) {
        if (session.world.Now() < asked.get<std::int64_t>() + readAfter) continue;
        const Json guild = FindOpenGuild(session, id);
        if (guild.is_null() || (session.world.Player(guild["lord"]) && HasOfficer(session.world, guild)))
            continue;
        if (!MeetsLimits(session, guild)) {
            // This erases from the list that the loop is walking through, so the function has to
            // return right after. The same goes for joining below, which empties the list.
            TakeBack(session, guild["id"]);
            return TurnDown(session, guild);
        }
        // The application stays, and a later call may find room.
        if (IsFull(session.world, guild)) continue;
        return out.Change(session.Player(), TakeIn(session, guild));
    }
}

void AddMember(const Session& session, Json& guild, const Person& person, Reply& out) {
    // A made-up person may be a member elsewhere, so he leaves there before he is added here.
    LeaveOldGuild(session, person);
    const std::int64_t now = session.world.Now();
    const Json member = NewMember(Describe(person), Member, now);
    guild["members"].push_back(member);
    WriteGuildLog(guild, Joined, now, {{"gpId", person.gpId}, {"name", person.name}});
    TellGuild(session, NetCall::ON_ADD_SOCIETY_MENBER, member, out);
    TellRank(session, guild);
    RemoveApplicant(session, person.gpId);
}

// Works on its own copy of the guild and stores it as the shared one, which is how a guild just
// opened from its seed becomes shared. Returns the changes to the player's data, which the caller
// has to make.
Json JoinGuild(Session& session, Json guild, int duty) {
    const std::int64_t now = session.world.Now();
    const std::string id = guild["id"];
    const Json member = NewMember(DescribePlayer(session), duty, now);
    TellOthers(session, guild, NetCall::ON_ADD_SOCIETY_MENBER, member);
    // Asked before he is added to the members, so it tells whether he is the first real player.
    if (PlayersIn(session.world, guild).empty()) guild["newcomerAt"] = now;  // nobody has joined meanwhile
    guild["members"].push_back(member);
    WriteGuildLog(guild, Joined, now, Actor(session));
    // Copied now, because the guild is moved from in the next line.
    const Json technology = guild["technology"];
    Json& joined = SharedGuilds(session)[id] = std::move(guild);
    TellRank(session, joined);
    Applications(session) = Json::object();
    // Has to follow the storing: the copy may still list him as an applicant, as it does when
    // AnswerApplications lets him in.
    RemoveApplicant(session, session.gpId);
    return {{"societyId", id}, {"societyDuty", duty}, {"technologyInfo", technology}};
}

// Puts the player into the first guild with room. Its join status, its limits and the pause after
// leaving another guild don't matter here.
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
    // Takes a guild that isn't shared yet, so no other player's guild loses its lord. If there is
    // none left, the player stays without a guild.
    const auto free = std::ranges::find_if(
        Guilds(), [&](const GuildSeed& seed) { return !SharedGuilds(session).contains(seed.id); });
    if (free == Guilds().end()) return;
    Json guild = OpenGuild(session.world, *free);
    // A copy, as `lord` is overwritten below. The former lord stays in the guild as a vice lord.
    const Json before = guild["lord"];
    MemberOf(guild, before)["societyDuty"] = ViceLord;
    guild["viceLord"].push_back(before);
    guild["lord"] = session.gpId;
    guild["lordName"] = session.Player()["name"];
    // JoinGuild returns the guild's technology as the player's, so without this line he would lose
    // his own.
    guild["technology"] = session.Player()["technologyInfo"];
    session.Player().update(JoinGuild(session, guild, Lord));
}

const AtFirst atFirst{{"guildApplications", Json::object()}, {"leftGuild", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_APPLY, "societyId:text", WndType::Guild) = Apply;
    on(NetProtocol::ON_SOCIETY_APPLY_CANCEL, "societyId:text") = Withdraw;
    on(NetProtocol::ON_SOCIETY_APPLY_OK, "targetGpId:text") = Accept;
    on(NetProtocol::ON_SOCIETY_APPLY_NO, "targetGpId:text") = Decline;
    on(NetProtocol::ON_SOCIETY_APPLY_ALL_OK) = AcceptAll;
    on(NetProtocol::ON_SOCIETY_APPLY_ALL_NOT) = DeclineAll;
});

}  // namespace lordward::server
