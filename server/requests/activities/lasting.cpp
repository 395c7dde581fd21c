// The lasting activities: gifts for levels, logins and the time online, and the growth fund.
#include "game_config_permanent_activity.pb.h"
#include "net/codes/activities.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// TakeStep takes ids from Levels to Logins and matches them with the type of the table's rows, so
// the numbers must stay without gaps and agree with that table.
enum Event { Levels = 1, Fund = 2, FundOwners = 3, Online = 4, Logins = 5 };

// How many players have bought the fund. Made-up players buy it, too, some more each day.
std::int64_t Owners(const Json& player) {
    // For example, 10 login days and a bought fund make 125 + 120 + 1 = 246.
    return 125 + 12 * player["loginDays"].get<int>() + player["growthFund"].get<int>();
}

std::int64_t LastingValue(Session& session, std::int64_t event) {
    const Json& player = session.Player();
    if (event == Levels || event == Fund) return PlayerLevel(session);
    if (event == FundOwners) return Owners(player);
    return player[event == Online ? "chestSeconds" : "loginDays"];
}

// The value that a step needs, in the unit of LastingValue.
std::int64_t Needed(const PermanentActivityEntity& row) {
    // Online targets are in minutes, but chestSeconds counts seconds, with 10 more needed on top:
    // a target of 5 needs 310.
    return row.type() == Online ? row.target() * 60 + 10 : row.target();
}

void TakeStep(Session& session, const Json& in, Reply& out) {
    const auto event = Number(in, "eventId", Levels, Logins), gear = Number(in, "gear", 0, 1 << 20);
    Json& player = session.Player();
    const auto row = Row<GameConfigPermanentActivity>(
        session.world, [&](const auto& all) { return all.type() == event && all.gear() == gear; });
    Json& taken = TakenIn(player["lasting"], event);
    if (Holds(taken, gear)) throw Refusal{takenBefore};
    const bool isForOwners = event == Fund || event == FundOwners;
    if (isForOwners && player["growthFund"] != 1) throw Refusal{BadRequest};
    // Adds the seconds since the last request first; otherwise the check below would judge an
    // online step by an old count.
    CountOnlineTime(session, out);
    if (LastingValue(session, event) < Needed(row)) throw Refusal{BadRequest};
    taken.push_back(gear);
    // The wait for the next online step starts from zero, so the time is used up here.
    if (event == Online) player["chestSeconds"] = 0;
    out.Give(player, Price(row.rewardinfo()));
}

}  // namespace

Json Lasting(Session& session) {
    Json& player = session.Player();
    Json all = Json::array();
    for (const int event : {Levels, Fund, FundOwners, Online, Logins}) {
        all.push_back({{"eventId", event},
                       {"currentValue", LastingValue(session, event)},
                       {"receiveInfo", TakenIn(player["lasting"], event)},
                       {"bought", player["growthFund"] == 1},
                       {"boughtCount", Owners(player)}});
    }
    return all;
}

// Pays the online steps that were earned but not taken. As TakeStep sets the time back at each
// step, the seconds are used up step by step in table order: with needs of 70 and 310, 400 seconds
// pay for both, 300 only for the first.
void EndOnlineDay(Session& session) {
    Json& player = session.Player();
    Json& taken = TakenIn(player["lasting"], Online);
    std::int64_t seconds = player["chestSeconds"];
    std::vector<Item> left;
    for (const auto& row : Rows<GameConfigPermanentActivity>(session.world).root()) {
        if (row.type() != Online || Holds(taken, row.gear())) continue;
        seconds -= Needed(row);
        if (seconds < 0) break;
        AddItems(left, Price(row.rewardinfo()));
    }
    // Cleared after the loop, which still needs the list to skip the steps already taken.
    taken = Json::array();
    player["chestSeconds"] = 0;
    WriteLeft(session, WndType::Welfare, left);
}

// Adds the time since the last request to both counters if it is 0 to 120 seconds: 90 counts in
// full, 121 not at all. In the latter case the client is sent the unchanged values.
void CountOnlineTime(Session& session, Reply& out) {
    constexpr std::int64_t pause = 120;  // a player who sends nothing for longer was away
    Json& player = session.Player();
    const std::int64_t now = session.world.Now(), since = now - player["lastHeard"].get<std::int64_t>();
    // Set before the check, so that a gap left out here isn't counted by the next call either.
    player["lastHeard"] = now;
    if (since < 0 || since > pause) {
        out.Change(player, {{"totalOnlineTime", player["totalOnlineTime"].get<std::int64_t>()}});
        return out.Push(NetCall::ON_LONG_TIME_LOAD, Lasting(session));
    }
    for (const char* key : {"chestSeconds", "totalOnlineTime"}) AddTo(player[key], since);
}

const AtFirst atFirst{{"chestSeconds", 0}, {"growthFund", 0}, {"lasting", {{"taken", Json::object()}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::LOAD_LONG_ACT) = [](Session& session, const Json&, Reply& out) {
        CountOnlineTime(session, out);
        out.Push(NetCall::ON_LONG_TIME_LOAD, Lasting(session));
    };
    on.Share(
        NetProtocol::GET_ACT_REWARD,
        [](const Session&, const Json& in) { return in.at("eventId") <= Logins; }, TakeStep);
});

}  // namespace lordward::server
