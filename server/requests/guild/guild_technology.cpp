// The guild's technologies: research, and how members speed it up.
#include <algorithm>

#include "game_config_society_level.pb.h"
#include "game_config_technology_level.pb.h"
#include "game_config_technology_speed_up.pb.h"
#include "net/codes/guild.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// A technology's record: {"id", "level", "developEndTime"}. While a research runs, "level" is already the one
// that it leads to.
Json& Research(const Session& session, std::int64_t techId) {
    // The defaults describe a technology without a record: level 0 makes level 1 the next to
    // study, and an end of 0 lies in the past, so nothing runs.
    return EntryOf(GuildOf(session)["technology"], {{"id", techId}}, {{"level", 0}, {"developEndTime", 0}});
}

// A research whose end is exactly now is finished, as the comparison is strict.
bool IsRunning(const Session& session, const Json& research) {
    return research["developEndTime"] > session.world.Now();
}

// A guild level without a row in the table allows one research at a time.
std::int64_t MostAtOnce(const Session& session) {
    const int level = GuildLevel(session.world, GuildOf(session));
    const auto* row = FindRow<GameConfigSocietyLevel>(
        session.world, [&](const auto& each) { return each.level() == level; });
    return row ? row->devtechcount() : 1;
}

// The refusals all come before the price is taken. The player pays, but the level and the end time
// go into the guild's record.
void Study(Session& session, const Json& in, Reply& out) {
    const World& world = session.world;
    const Json& guild = GuildOf(session);
    const std::int64_t techId = Number(in, "techId", 1, 1 << 20), level = Number(in, "level", 1, 100);
    const auto row = Row<GameConfigTechnologyLevel>(
        world, [&](const auto& each) { return each.techid() == techId && each.level() == level; });
    if (GuildLevel(world, guild) < row.unlocklevel()) throw Refusal{NotAllowed};
    Json& research = Research(session, techId);
    // Both tests are needed. While level 3 runs, the record already says 3, so a request for level
    // 4 would pass the second test alone.
    if (IsRunning(session, research) || research["level"] != level - 1) throw Refusal{BegunMeanwhile};
    const Json& all = guild["technology"];
    // The wanted technology is idle here, so the count holds just the others: with a limit of 2,
    // one running research leaves room for this one.
    const auto running =
        std::count_if(all.begin(), all.end(), [&](const Json& each) { return IsRunning(session, each); });
    if (running >= MostAtOnce(session)) throw Refusal{TooManyResearches};
    out.Take(session.Player(), Price(row.costinfo()));
    research.update({{"level", level}, {"developEndTime", world.Now() + row.updatetime()}});
    Json line = Actor(session);
    line.update({{"techId", techId}, {"techLevel", level}});
    WriteGuildLog(GuildOf(session), Researched, world.Now(), line);
    TellGuild(session, NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, research, out);
}

void SpeedUp(Session& session, const Json& in, Reply& out) {
    const World& world = session.world;
    Json& player = session.Player();
    Json& guild = GuildOf(session);
    const std::int64_t techId = Number(in, "techId", 1, 1 << 20), type = Number(in, "type", 1, 100);
    const auto way =
        Row<GameConfigTechnologySpeedUp>(world, [&](const auto& each) { return each.type() == type; });
    Json& research = Research(session, techId);
    // A finished research gives a negative number, and the minimum is at least 1 whatever the
    // setting says, so it is refused here as well.
    const std::int64_t left = NumberOf(research, "developEndTime") - world.Now();
    if (left < std::max(NumberSetting(world, "techSpeedUpMinTime"), 1)) throw Refusal{NeedsNoHelp};
    // The number includes this help: with a limit of 5, a player who has helped 4 times gets 5 and
    // passes, and the next time he is refused.
    const std::int64_t times = player.value("techSpeedUpTimes", 0) + 1;
    if (times > NumberSetting(world, "talentDefaultPoint")) throw Refusal{DailyLimit};
    out.Take(player, Price(way.costinfo()));
    out.Give(player, RaiseActivity(session, Price(way.rewardinfo()), out));
    // The end may move into the past: with 600 seconds left and a help of 900, it lies 300 seconds
    // back, and IsRunning sees a finished research.
    research["developEndTime"] = NumberOf(research, "developEndTime") - way.time();
    // The field is null for a member who hasn't helped yet, so anything but a number counts as 0.
    Json& helped = MemberOf(session)["speedUp"];
    helped = (helped.is_number() ? helped.get<std::int64_t>() : 0) + way.time();
    Json line = Actor(session);
    line.update({{"techId", techId}, {"techLevel", research["level"]}, {"speedUpTime", way.time()}});
    WriteGuildLog(guild, SpedUp, world.Now(), line);
    TellGuild(session, NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, research, out);
    out.Change(player, {{"techSpeedUpTimes", times}});
}

// Made-up members have saved time, too, in proportion to what they have done for the guild.
void SendHelpers(Session& session, const Json&, Reply& out) {
    Json helpers = Json::array();
    for (const Json& member : GuildOf(session)["members"]) {
        // A made-up member of level 30 with a contribution of 100 has saved 100 * (20 + 30) = 5000
        // seconds.
        const std::int64_t seconds = IsMadeUp(member["gpId"])
                                         ? NumberOf(member, "contribution") * (20 + NumberOf(member, "level"))
                                         : member.value("speedUp", std::int64_t{0});
        if (seconds == 0) continue;
        helpers.push_back({{"name", member["name"]},
                           {"icon", member["icon"]},
                           {"iconFrame", member["iconFrame"]},
                           {"joinTime", member["joinTime"]},
                           {"speedUp", seconds}});
    }
    // The client keeps this order: first the member who has saved the most time a day.
    const std::int64_t today = session.world.Now() / day;
    const std::int64_t unlockDay = NumberOf(GuildOf(session), "createTime") / day;
    // Days before the guild was created don't count, and the divisor is at least 1 for those who
    // joined today. Whoever joined 3 days ago and saved 7200 seconds gets 2400.
    const auto inADay = [&](const Json& helper) {
        const std::int64_t joined = std::max(NumberOf(helper, "joinTime") / day, unlockDay);
        return NumberOf(helper, "speedUp") / std::max<std::int64_t>(today - joined, 1);
    };
    std::stable_sort(helpers.begin(), helpers.end(),
                     [&](const Json& a, const Json& b) { return inADay(a) > inADay(b); });
    out.Push(NetCall::ON_SOCIETY_TECHNOLOGY_LOOK_UP_LOG,
             {{"unlockDay", unlockDay}, {"speedUpInfo", helpers}});
}

}  // namespace

// Returns what the guild's technology adds to an amount, as a percentage rounded down: a value of
// 10 adds 3 to 30. The first technology with a fitting row decides, and without one the bonus is
// 0.
std::int64_t GuildBonus(const Session& session, int prop, std::int64_t amount) {
    if (!IsInGuild(session)) return 0;
    for (const Json& research : GuildOf(session)["technology"]) {
        // A running research still works at the level before, so the bool takes 1 from the level
        // that Study has already raised.
        const std::int64_t level = NumberOf(research, "level") - IsRunning(session, research);
        const auto* row = FindRow<GameConfigTechnologyLevel>(session.world, [&](const auto& each) {
            return each.techid() == research["id"] && each.level() == level && each.prop() == prop;
        });
        if (row) return amount * static_cast<std::int64_t>(row->value()) / 100;
    }
    return 0;
}

const AtFirst atFirst{{"technologyInfo", Json::array()}};
const EachDay eachDay{{"techSpeedUpTimes", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, "techId level") = Study;
    on(NetProtocol::ON_SOCIETY_TECHONLOGY_ACCELERATE, "techId type") = SpeedUp;
    on(NetProtocol::ON_SOCIETY_TECHONLOGY_LOOK_UP_LOG) = SendHelpers;
});

}  // namespace lordward::server
