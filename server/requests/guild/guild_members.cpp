// The members of a guild: their duties, and how they leave it.
#include <algorithm>

#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/guild/guild.h"
#include "server/requests/guild/guild_features.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Carries out the requests that change who belongs to a guild and who leads it. Duties are kept
// twice, in the guild's list of members and in a real player's own data, and the methods here
// change both together. Each handler first checks the ranks, then changes the data, writes the
// guild's log, and tells the members. When a real player leaves or is expelled, EndMembership pays
// what he is still owed, which needs a guild that still exists; Dissolve therefore comes last.
constexpr int mostOfficers = 4;

void CountOfficers(Json& guild) {
    // Builds the list anew from the members, so it must run after each change of a duty or of the
    // members. The lord isn't in it.
    Json& officers = guild["viceLord"] = Json::array();
    for (const Json& member : guild["members"]) {
        if (member["societyDuty"] == ViceLord) officers.push_back(member["gpId"]);
    }
}

// Takes a member out of the guild, and tells the others. The player himself has his reply.
void RemoveMember(const Session& session, Json& guild, const std::string& gpId) {
    // Erasing moves the other entries, so references to members taken earlier must not be used
    // after this call.
    std::erase_if(guild["members"].get_ref<Json::array_t&>(),
                  [&](const Json& each) { return each["gpId"] == gpId; });
    // Follows the erasure, so that an officer who goes also leaves the list sent below and frees
    // his place.
    CountOfficers(guild);
    TellOthers(session, guild, NetCall::ON_SOCIETY_MEMBER_DEL, gpId);
    TellOthers(session, guild, NetCall::ON_SOCIETY_INFO_CHANGE, {{"viceLord", guild["viceLord"]}});
    TellRank(session, guild);
}

// Ends the player's membership: pays what he has earned, and resets his data.
void EndMembership(Session& session, Reply& out) {
    Json& player = session.Player();
    // Paying comes first, because PayBoxes looks up the guild through the player and the change
    // below cuts that tie.
    PayBoxes(session);
    PayWarRewardsLeft(session);
    player["leftGuild"] = session.world.Now();
    player["unheardInGuild"] = Json::array();
    LeaveWarRoom(session, out);
    // PayBoxes has marked the paid boxes straight in the player's data. Naming both lists here
    // brings them into the reply as well.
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
    // A copy, because erasing the guild below destroys the Json that holds its id, while LeaveWar
    // still needs it.
    const std::string id = guild["id"];
    for (const Json& applicant : guild["applyInfo"]) {
        // Real applicants also keep the application in their own data, where it would otherwise
        // point to a guild that is gone. Others have no such data, and are passed over.
        if (Json* player = session.world.Player(applicant["gpId"])) (*player)["guildApplications"].erase(id);
    }
    SharedGuilds(session).erase(id);
    LeaveWar(session, id);
}

void Leave(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& guild = GuildOf(session);
    const bool isAlone = guild["members"].size() == 1;
    // A lord must hand over the guild before he leaves, unless he is the last member; then the
    // guild ends with him.
    if (player["societyDuty"] == Lord && !isAlone) throw Refusal{NotAllowed};
    if (!isAlone) {
        WriteGuildLog(guild, Left, session.world.Now(), Actor(session));
        RemoveMember(session, guild, session.gpId);
        if (PlayersIn(session.world, guild).empty()) guild["applyInfo"] = Json::array();
    }
    // Dissolve erases the guild, so the membership has to end before it, while the boxes can still
    // be paid from the guild's score.
    EndMembership(session, out);
    if (isAlone) Dissolve(session, guild);
}

// A member whose duty is below the player's; refuses the request for any other.
Json& Subordinate(const Session& session, Json& guild, const Json& in) {
    Json& member = MemberOf(guild, Text(in, "targetGpId"));
    // An equal duty is refused too, which also keeps a player from choosing himself.
    if (member["societyDuty"] >= session.Player()["societyDuty"]) throw Refusal{NotAllowed};
    return member;
}

// The duty in the line is the one the event is about: the one gained for a promotion, the one lost
// for a dismissal, and the one held for an expulsion.
void LogDuty(const Session& session, Json& guild, int type, const Json& member, int duty) {
    Json line = Actor(session);
    line.update({{"targetGpId", member["gpId"]}, {"targetName", member["name"]}, {"duty", duty}});
    WriteGuildLog(guild, type, session.world.Now(), line);
}

// Sets a member's duty. A real player's own data has it, too.
void SetDuty(const Session& session, Json& member, int duty) {
    member["societyDuty"] = duty;
    // Made-up members have just their entry in the guild, so for them the line above is enough.
    if (session.world.Player(member["gpId"])) {
        ChangeOther(OtherPlayer(session, member["gpId"]), {{"societyDuty", duty}});
    }
}

void SendOfficers(const Session& session, const Json& duties, Reply& out) {
    Json& guild = GuildOf(session);
    // Counts again first, so that the members are told the list as it is after SetDuty.
    CountOfficers(guild);
    TellGuild(session, NetCall::ON_SOCIETY_INFO_CHANGE,
              {{"lord", guild["lord"]}, {"viceLord", guild["viceLord"]}}, out);
    TellGuild(session, NetCall::ON_SOCIETY_MEMBER_DUTY_CHANGE, duties, out);
}

void Promote(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session, Lord);
    Json& member = Subordinate(session, guild, in);
    // Subordinate lets a vice lord through as well, but he can't rise further this way; HandOver
    // is the way to become lord.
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
    // Heir and lord trade places, so the number of vice lords stays the same and the limit needs
    // no check: with 4 before, there are 4 after.
    if (heir["societyDuty"] != ViceLord) throw Refusal{NotAllowed};
    SetDuty(session, heir, Lord);
    // The old lord is the one asking, so his own data changes through this reply further down
    // instead of through SetDuty.
    MemberOf(session)["societyDuty"] = ViceLord;
    // Both have to be set before SendOfficers, which sends the lord from the guild's data.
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
    // A copy, since RemoveMember erases the entry and the lines after it still need the id.
    const Json member = Subordinate(session, guild, in);
    // This line also keeps a made-up player from joining again as long as the log has it.
    LogDuty(session, guild, Expelled, member, member["societyDuty"]);
    RemoveMember(session, guild, member["gpId"]);
    out.Push(NetCall::ON_SOCIETY_MEMBER_DEL, member["gpId"]);
    if (!session.world.Player(member["gpId"])) return;
    Session player = OtherPlayer(session, member["gpId"]);
    // The changes to the expelled player's data belong to him, so they go into a reply of their
    // own and not into the officer's.
    Reply news;
    EndMembership(player, news);
    news.Push(NetCall::ON_SOCIETY_MEMBER_DEL, player.gpId);
    Write(player, "expelled", {});
    Tell(session.world, player.gpId, news);
}

}  // namespace

void LeaveOldGuild(const Session& session, const Person& person) {
    for (auto& [id, guild] : SharedGuilds(session)) {
        // A lord stays where he is, since removing him would leave the guild without one.
        if (guild["lord"] == person.gpId || !FindBy(guild["members"], "gpId", person.gpId)) continue;
        WriteGuildLog(guild, Left, session.world.Now(), {{"gpId", person.gpId}, {"name", person.name}});
        RemoveMember(session, guild, person.gpId);
    }
}

const AtFirst atFirst{{"societyId", ""}, {"societyDuty", 0}};

// All requests but the withdrawal act on another member, whom Subordinate finds by targetGpId and
// checks for a lower duty.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_WITHDRAW) = Leave;
    on(NetProtocol::ON_SOCIETY_DUTY_UP, "targetGpId:text") = Promote;
    on(NetProtocol::ON_SOCIETY_DUTY_DOWN, "targetGpId:text") = Demote;
    on(NetProtocol::ON_SOCIETY_TRANSFER_LORD, "targetGpId:text") = HandOver;
    on(NetProtocol::ON_SOCIETY_MEMBER_OUT, "targetGpId:text") = Expel;
});

}  // namespace lordward::server
