// Gifts for signing in, and the activities of a new server: goals for the first week, and their rankings.
#include <algorithm>
#include <array>

#include "game_config_achieve_week.pb.h"
#include "game_config_achieve_week_box.pb.h"
#include "game_config_first_day_online_reward.pb.h"
#include "game_config_rank_reward.pb.h"
#include "game_config_sign_in.pb.h"
#include "game_config_store_good.pb.h"
#include "net/codes/activities.h"
#include "server/progress.h"
#include "server/requests/activities/activities.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The values are those of the type column in the table of sign-in gifts.
enum SignIn { Weekly = 1, SevenDays = 2, Monthly = 3 };
// The client gets these numbers as the status of a race.
enum RankStatus { Soon = 0, Running = 1, Over = 2 };
constexpr int newWeek = 5303;
// `offers` and `loginGift` have the same value but belong to different columns, the type and the
// task type of a goal. Goals can be claimed for one day longer than the seven days on which the
// rankings run.
constexpr int offers = 3, loginGift = 3, offerStore = 11, lastDay = 7, lastGoalDay = 8;
// The rankings of the first days, one for each day: levels, power, the arena, the best hero, stars, the
// tower, mirrors.
constexpr std::array<std::int64_t, lastDay> rankings{2, 1, 3, 7, 15, 5, 6};

// The last local midnight at or before `time`. The time is shifted to local time, cut to whole
// days and shifted back: with an offset of 7200, 169200 becomes 176400, then 172800, and the
// result is 165600.
std::int64_t Midnight(const World& world, std::int64_t time) {
    const std::int64_t offset = world.OffsetFromUtc();
    return (time + offset) / day * day - offset;
}

// The player's day, counted from 1 on the day on which he began.
int DayOf(const Session& session) {
    // Midnights are compared rather than the times themselves, so the day changes with the
    // calendar. Someone who began at 23:50 is on day 2 ten minutes later.
    const World& world = session.world;
    return int((Midnight(world, world.Now()) - Midnight(world, session.Player()["createdAt"])) / day) + 1;
}

// Whether `lastDay` has passed since the player was last online.
bool HasJustEnded(const Session& session, int lastDay) {
    // The stored day is the one that EndSignInDay wrote last, so this has to be asked before it
    // writes the new one. With `lastDay` 8, a stored day 6 and today's day 10 the answer is yes;
    // once 10 is stored it is no, and nothing is paid twice.
    return session.Player().value("curAchieveWeekDay", 1) <= lastDay && DayOf(session) > lastDay;
}

// Adds an id to one of the player's lists; refuses an id that is there already.
void Mark(Json& player, const char* list, std::int64_t id, Reply& out) {
    // The list is changed as a copy and then set through the reply, which also tells the client.
    // Handlers call this before they give a reward, so that a repeated claim ends here.
    Json marked = player[list];
    if (Holds(marked, id)) throw Refusal{AlreadyReceived};
    marked.push_back(id);
    out.Change(player, {{list, marked}});
}

void GiveSignIn(Session& session, int kind, std::int64_t day, Reply& out) {
    const auto row = Row<GameConfigSignIn>(
        session.world, [&](const auto& all) { return all.type() == kind && all.day() == day; });
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void SignFirstDays(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    // This counts sign-ins, not days since the start: after three sign-ins the fourth gift
    // follows, even if the player stayed away for some days between. After the seventh there are
    // no more.
    const int day = player["signInCount7Days"].get<int>() + 1;
    if (player["recvedSignInReward7Days"] == 1 || day > lastDay) throw Refusal{AlreadyReceived};
    out.Change(player, {{"signInCount7Days", day}, {"recvedSignInReward7Days", 1}});
    GiveSignIn(session, SevenDays, day, out);
}

void SignWeekday(Session& session, const Json&, Reply& out) {
    // The weekday is the mark, so one sign-in fits each day, and the list has to be emptied when a
    // new week begins.
    Mark(session.Player(), "weeklySignInfo", session.world.Weekday(), out);
    GiveSignIn(session, Weekly, session.world.Weekday(), out);
}

// Signs in for an earlier day of this week. This is free in the week in which the player began.
void MakeUp(Session& session, const Json& in, Reply& out) {
    const World& world = session.world;
    // On a Wednesday, day 3, only days 1 and 2 can be made up. Today has its own request, which
    // costs nothing.
    const auto day = Number(in, "weekDay", 1, 7);
    if (day >= world.Weekday()) throw Refusal{newWeek};  // the player tapped before midnight
    if (session.Player()["createdAt"] < Monday(world)) {
        out.Take(session.Player(), Price(world, "weekSupplementCost"));
    }
    Mark(session.Player(), "weeklySignInfo", day, out);
    GiveSignIn(session, Weekly, day, out);
}

void SignMonth(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    if (player["monthlySigninToday"] == 1) throw Refusal{AlreadyReceived};
    // Like the first seven days, this goes by the number of sign-ins and not by the date.
    // EndSignInDay starts the count again after 30.
    const int day = player["monthlySigninDays"].get<int>() + 1;
    GiveSignIn(session, Monthly, day, out);
    out.Change(player, {{"monthlySigninDays", day}, {"monthlySigninToday", 1}});
}

// The last day on which there are gifts for time online.
int LastOnlineDay(const World& world) { return NumberSetting(world, "hideFirstDayOnlineTab") - 1; }

void TakeOnlineGift(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto gear = Number(in, "gear", 1, 100);
    const auto row = Row<GameConfigFirstDayOnlineReward>(session.world,
                                                         [&](const auto& all) { return all.gear() == gear; });
    // The time since the last request must be added before the check; otherwise a player who taps
    // at the right moment would be refused.
    CountOnlineTime(session, out);
    if (DayOf(session) > LastOnlineDay(session.world) || player["totalOnlineTime"] < row.time())
        throw Refusal{BadRequest};
    Mark(player, "firstDayOnlineReward", gear, out);
    out.Give(player, Price(row.rewardinfo()));
}

// Sends the gifts for time online that the player hasn't claimed, when their page closes.
void PayOnlineGifts(Session& session) {
    // Pays once, on the first new day after the last one with gifts.
    if (!HasJustEnded(session, LastOnlineDay(session.world))) return;
    Json& taken = session.Player()["firstDayOnlineReward"];
    std::vector<Item> left;
    for (const auto& row : Rows<GameConfigFirstDayOnlineReward>(session.world).root()) {
        if (Holds(taken, row.gear()) || session.Player()["totalOnlineTime"] < row.time()) continue;
        // The gift is marked in the player's own list through the reference, so EndSignInDay must
        // copy this list for the client after the call.
        taken.push_back(row.gear());
        AddItems(left, Price(row.rewardinfo()));
    }
    WriteLeft(session, WndType::Welfare, left);
}

void Sell(Session& session, std::int64_t goodId, Reply& out) {
    const auto good = Row<GameConfigStoreGood>(
        session.world, [&](const auto& all) { return all.type() == offerStore && all.id() == goodId; });
    const Json& card = session.Player()["monthCardInfo"];
    // Goods of subtype 1 are only for players with a running monthly card. Without a card the end
    // is read as 0, which lies in the past.
    if (good.subtype() == 1 && card.value("end", std::int64_t{0}) <= session.world.Now())
        throw Refusal{BadRequest};
    out.Take(session.Player(), {{good.costtype(), good.costnum()}});
    out.Give(session.Player(), {{good.rewardtype(), good.rewardnum()}});
}

// Whether the player had reached a goal on a day, counted as DayOf does.
bool IsReached(const Json& player, const AchieveWeekEntity& row, int day) {
    // A goal opens on its own day and stays open afterwards. Offers and login gifts need nothing
    // more than that day; the others also need enough progress in their task.
    if (day < row.day()) return false;
    return row.type() == offers || row.tasktype() == loginGift ||
           ProgressOf(player.at("operateTaskInfo"), row.taskid()) >= row.value();
}

void TakeGoal(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto row =
        Row<GameConfigAchieveWeek>(session.world, [&](const auto& all) { return all.id() == id; });
    const int day = DayOf(session);
    // The check for the last day is needed here because IsReached knows no end.
    if (day > lastGoalDay || !IsReached(player, row, day)) throw Refusal{BadRequest};
    Mark(player, "weekAchieveIds", id, out);
    // An offer's value is the id of a good in the store, so the goal is bought instead of given.
    // It brings its points all the same.
    if (row.type() == offers) {
        Sell(session, row.value(), out);
    } else {
        out.Give(player, Price(row.rewardinfo()));
    }
    out.Change(player, {{"achieveWeekScore", player["achieveWeekScore"].get<int>() + row.score()}});
}

void OpenWeekBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto box =
        Row<GameConfigAchieveWeekBox>(session.world, [&](const auto& all) { return all.id() == id; });
    // The points are only compared, not spent, so one score can open several boxes.
    if (DayOf(session) > lastGoalDay || player["achieveWeekScore"] < box.target()) throw Refusal{BadRequest};
    Mark(player, "weekAchieveBoxes", id, out);
    out.Give(player, Price(box.rewardinfo()));
}

// Sends the goals' rewards that the player hasn't claimed when the goals end, with those of the boxes that
// the points of these goals open.
void PayGoals(Session& session) {
    if (!HasJustEnded(session, lastGoalDay)) return;
    Json& player = session.Player();
    // Goals are judged by the last day on which the player came. If that was day 3 and he returns
    // on day 10, he gets nothing for goals that opened from day 4 on, even those that ask only for
    // a login.
    const int lastSeen = player.value("curAchieveWeekDay", 1);
    std::vector<Item> left;
    int score = player["achieveWeekScore"];
    for (const auto& row : Rows<GameConfigAchieveWeek>(session.world).root()) {
        // An offer has to be paid for, so it is never sent by mail.
        if (row.type() == offers || Holds(player["weekAchieveIds"], row.id())) continue;
        if (!IsReached(player, row, lastSeen)) continue;
        player["weekAchieveIds"].push_back(row.id());
        score += row.score();
        AddItems(left, Price(row.rewardinfo()));
    }
    player["achieveWeekScore"] = score;
    // The boxes come after all goals, because the goals just paid add to the score: 40 points and
    // a goal worth 20 make 60, which opens a box at 50 that was closed before.
    for (const auto& box : Rows<GameConfigAchieveWeekBox>(session.world).root()) {
        if (score < box.target() || Holds(player["weekAchieveBoxes"], box.id())) continue;
        // Marked as claimed, so that the box can't be opened by hand as well.
        player["weekAchieveBoxes"].push_back(box.id());
        AddItems(left, Price(box.rewardinfo()));
    }
    WriteLeft(session, WndType::SevenAchieve, left);
}

// The day of a ranking, from 1.
int RankingDay(std::int64_t ranking) {
    // The position in the array decides the day, so changing its order would move the races.
    // Ranking 7 is the fourth entry and runs on day 4; an id that isn't in the array is refused.
    const auto place = std::find(rankings.begin(), rankings.end(), ranking);
    if (place == rankings.end()) throw Refusal{BadRequest};
    return int(place - rankings.begin()) + 1;
}

RankStatus StatusOf(const Session& session, std::int64_t ranking) {
    // A settled server counts all races as over, whatever the player's day is.
    if (session.Player().value("weekRanksSettled", false)) return Over;
    const int day = DayOf(session), its = RankingDay(ranking);
    return day < its ? Soon : day == its ? Running : Over;
}

// The player's own place, 0 for none, and the first places. Once the ranking is over, they are kept as they
// are.
Json PlacesIn(Session& session, std::int64_t ranking) {
    constexpr std::int64_t shown = 50;
    Json& settled = session.Player()["weekRankPlaces"];
    const std::string key = std::to_string(ranking);
    // A stored result goes before everything else, so later changes to the ranking no longer reach
    // this player.
    if (settled.contains(key)) return settled[key];
    const Json all = Ranked(session, ranking);
    const Json places = {{"own", PlaceOf(session.Player(), all)}, {"first", PageOf(all, 1, shown)}};
    // Stored only when the race is over. While it runs, each call works the places out anew.
    if (StatusOf(session, ranking) == Over) settled[key] = places;
    return places;
}

void SettleEnded(Session& session) {
    for (const std::int64_t ranking : rankings) {
        // The result isn't needed here: the call is made because it stores the places.
        if (StatusOf(session, ranking) == Over) PlacesIn(session, ranking);
    }
}

void SendTop(Session& session, const Json& in, Reply& out) {
    const auto ranking = Number(in, "rankType", 1, 1000);
    // The list is given out only when it can't change any more.
    if (StatusOf(session, ranking) != Over) throw Refusal{BadRequest};
    out.Push(NetCall::SEVEN_RANKING_DATA, PlacesIn(session, ranking)["first"]);
}

// The prize for the player's place; null if there is none.
const RankRewardEntity* PrizeOf(Session& session, std::int64_t ranking) {
    // The prizes share a table with those of other rankings. Here the type is 700 plus the
    // ranking, such as 715 for ranking 15, and each row covers a range of places with both ends
    // included.
    constexpr int rewardsOfFirstDays = 700;
    const std::int64_t place = PlacesIn(session, ranking)["own"];
    return FindRow<GameConfigRankReward>(session.world, [&](const auto& all) {
        return all.type() == rewardsOfFirstDays + ranking && all.rankstart() <= place &&
               place <= all.rankend();
    });
}

void TakeRankReward(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto ranking = Number(in, "rankType", 1, 1000);
    const RankRewardEntity* prize = PrizeOf(session, ranking);
    Json& received = player["weekRanksReceived"];
    // While the race runs the place can still change, so a prize is paid only when it is over.
    if (!prize || StatusOf(session, ranking) != Over) throw Refusal{BadRequest};
    if (Holds(received, ranking)) throw Refusal{AlreadyReceived};
    received.push_back(ranking);
    out.Push(NetCall::UPDATE_SEVEN_RANK_REC, {{"rankType", ranking}, {"received", true}});
    out.Give(player, Price(prize->rewardinfo()));
}

// Sends the prizes that the player hasn't claimed, when the window of the rankings closes.
void PayRaces(Session& session) {
    // This holds on every later day, too. What keeps the prizes from being sent again is the list
    // of received ones.
    if (DayOf(session) <= NumberSetting(session.world, "sevenDayRankActivityPeriod")) return;
    Json& received = session.Player()["weekRanksReceived"];
    std::vector<Item> left;
    for (const std::int64_t ranking : rankings) {
        if (StatusOf(session, ranking) != Over || Holds(received, ranking)) continue;
        // Marked even if the place earns no prize, so that the ranking is skipped from then on.
        received.push_back(ranking);
        const RankRewardEntity* prize = PrizeOf(session, ranking);
        if (!prize) continue;
        AddItems(left, Price(prize->rewardinfo()));
    }
    if (IsOpen(session, WndType::SevenDayRank)) {
        WriteLeft(session, WndType::SevenDayRank, left);
    }
}

}  // namespace

Json EndSignInDay(Session& session) {
    const World& world = session.world;
    Json& player = session.Player();
    // The Monday of the last week seen is kept to notice a new one. It works after an absence of
    // any length, and for a player without a record, whose week is read as 0.
    const bool isNewWeek = !IsThisWeek(world, player.value("signInWeek", std::int64_t{0}));
    if (isNewWeek) player["weeklySignInfo"] = Json::array();
    player["signInWeek"] = Monday(world);
    // Both payments compare today with the stored day, so they must run before the new day is
    // written below. The second also adds to the list of online gifts that is copied into the
    // changes.
    PayGoals(session);
    PayOnlineGifts(session);
    // After 30 sign-ins the month starts again, but only with the next day, so the client can show
    // the full month until then.
    const bool isMonthFull = player["monthlySigninDays"] >= 30;
    // These values are returned for the client and also written into the player's data. The end
    // time is the midnight after the last goal day: eight days after the midnight of the day on
    // which the player began.
    Json changes = {{"weekDay", world.Weekday()},
                    {"curAchieveWeekDay", DayOf(session)},
                    {"achieveWeekEndTime", Midnight(world, player["createdAt"]) + lastGoalDay * day},
                    {"recvedSignInReward7Days", 0},
                    {"firstDayOnlineReward", player["firstDayOnlineReward"]},
                    {"monthlySigninDays", isMonthFull ? 0 : player["monthlySigninDays"].get<int>()},
                    {"monthlySigninToday", 0},
                    {"weeklySignInfo", player["weeklySignInfo"]}};
    SettleEnded(session);  // before the made-up players grow by a day
    // From here on the stored day is today, so HasJustEnded is false until another day limit is
    // passed.
    player.update(changes);
    PayRaces(session);
    return changes;
}

void SendRaces(Session& session, Reply& out) {
    const std::int64_t begin = Midnight(session.world, session.Player()["createdAt"]);
    const Json received = session.Player()["weekRanksReceived"];
    Json all = Json::array();
    for (const std::int64_t ranking : rankings) {
        const int number = RankingDay(ranking);
        // A race lasts from one midnight to the next: race number 1 begins with the player's first
        // day. The place is -1 unless a real one is found below.
        Json race = {{"rankType", ranking},
                     {"myRank", -1},
                     {"status", StatusOf(session, ranking)},
                     {"received", Holds(received, ranking) ? 1 : 0},
                     {"beginTime", begin + (number - 1) * day},
                     {"endTime", begin + number * day}};
        // A race that hasn't begun shows neither a place nor a leader, since today's ranking says
        // nothing about its result.
        if (StatusOf(session, ranking) != Soon) {
            const Json places = PlacesIn(session, ranking);
            // PlacesIn gives 0 for no place, while the client expects the -1 set above.
            if (places["own"] != 0) race["myRank"] = places["own"];
            race["topGamer"] = places["first"][0];
        }
        all.push_back(race);
    }
    out.Push(NetCall::SEVEN_RANK_DATA, all);
}

void SettleWeekRanks(Session& session) {
    // The mark must be set first: it makes StatusOf report every race as over, and only then does
    // SettleEnded store the places of all seven.
    session.Player()["weekRanksSettled"] = true;
    SettleEnded(session);
}

// The values of a new player. The places are an object with the ranking's number as the key, so a
// missing key means that the race isn't settled. The stored day, the week of the sign-ins and the
// mark for settled rankings aren't set here; they are read with a default instead.
const AtFirst atFirst{{"achieveWeekEndTime", 0},
                      {"onlineTime", 0},
                      {"onlineRevRecord", Json::array()},
                      {"recvedSignInReward7Days", 0},
                      {"signInCount7Days", 0},
                      {"weeklySignInfo", Json::array()},
                      {"weekAchieveIds", Json::array()},
                      {"weekAchieveBoxes", Json::array()},
                      {"achieveWeekScore", 0},
                      {"totalOnlineTime", 0},
                      {"firstDayOnlineReward", Json::array()},
                      {"monthlySigninDays", 0},
                      {"monthlySigninToday", 0},
                      {"weekRanksReceived", Json::array()},
                      {"weekRankPlaces", Json::object()}};

// Handlers that read a field have its name beside their code; the others ignore the request's
// content and go by the player's data and the clock.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::SEVEN_SIGN) = SignFirstDays;
    on(NetProtocol::WEEK_SIGN) = SignWeekday;
    on(NetProtocol::MAKE_UP_SIGN, "weekDay") = MakeUp;
    on(NetProtocol::ON_MONTHLY_SIGNIN) = SignMonth;
    on(NetProtocol::ON_GET_OPEN_SERVER_ONLINE, "gear") = TakeOnlineGift;
    on(NetProtocol::SEVEN_ACHIEVE, "id") = TakeGoal;
    on(NetProtocol::GET_SERVEN_ACHIEVE_BOX, "id") = OpenWeekBox;
    on(NetProtocol::SEVEN_RANK_LOAD) = [](Session& session, const Json&, Reply& out) {
        SendRaces(session, out);
    };
    on(NetProtocol::GET_SEVEN_RANK, "rankType") = SendTop;
    on(NetProtocol::GET_SEVEN_RANK_REWARD, "rankType") = TakeRankReward;
});

}  // namespace lordward::server
