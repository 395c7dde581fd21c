// Festivals that last a week each, and campaigns beside them. All of them count what the player does.
#include "server/requests/activities/activities.h"

#include <algorithm>

#include "game_config_limit_time_exchange.pb.h"
#include "game_config_recharge_bonus.pb.h"
#include "game_config_single_recharge.pb.h"
#include "net/codes/activities.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// These numbers and those of the campaigns are keys in the same record of claimed steps, so they
// must stay distinct.
enum Festival { Exchange1 = 501, Single = 502, Bonus = 503, Exchange2 = 512, Exchange3 = 513, Bonus2 = 515 };
enum Campaign {
    Paid = 1001,
    Spent = 1002,
    Summoned = 1003,
    // The two rankings need adjacent numbers, because the request for a ranking accepts the range
    // from TopPayers to TopSpenders.
    TopPayers = 2001,
    TopSpenders = 2002,
    PaidToday = 3001
};

// The rewards for places in the rankings of recharged and spent diamonds.
struct Band {
    // Both ends belong to the band. Bands must not overlap, or a place would be paid twice.
    std::int64_t first, last;
    std::vector<Item> rewards;
};
const std::vector<Band>& Bands() {
    static const std::vector<Band> bands = {{1, 1, {{10012, 10}, {10000, 1000}}},
                                            {2, 3, {{10012, 6}, {10000, 600}}},
                                            {4, 10, {{10012, 3}, {10000, 300}}}};
    return bands;
}

// A null record means that the player has no open week, which counts as not having taken part.
bool TookPart(const Json& player, std::int64_t monday) {
    return !player["festivalWeek"].is_null() && IsSameWeek(player["festivalWeek"]["begin"], monday);
}

// The ranking of the last week that the player has seen.
Json RankAmount(const Session& session, std::int64_t event) {
    const std::int64_t least =
        NumberSetting(session.world, "operateEventRankMinScore_" + std::to_string(event));
    // The week comes from the player's own record and not from the clock, so that a week that is
    // over can still be ranked while it is being paid. The record must not be null here.
    const std::int64_t monday = session.Player()["festivalWeek"]["begin"];
    const auto amountOf = [&](const Session& other) -> std::int64_t {
        const Json& player = other.Player();
        // Players whose record belongs to another week count as 0 instead of bringing in amounts
        // of that week.
        if (!TookPart(player, monday)) return 0;
        return player["festivalWeek"][event == TopPayers ? "paid" : "spent"];
    };
    const std::int64_t own = amountOf(session);
    // A made-up player of VIP level 3 has paid 3 * 420 + 65 = 1325 and spent twice that, 2650.
    const int perDiamond = event == TopSpenders ? 2 : 1;  // players also spend diamonds that they have won
    const Json all = RankPeople(
        session, [=](const Person& person) { return perDiamond * (person.vipLevel * 420 + 65); }, amountOf);
    Json rows = Json::array();
    for (const Json& row : all) {
        // Rows below the least score are hidden, but the player's own place is looked up in the
        // full list.
        if (row["value"] < least) continue;
        rows.push_back(row);
        rows.back()["score"] = row["value"];
    }
    // A rank of -1 tells that the player's amount is below the least score, and PayAmount relies
    // on it fitting no band.
    return {{"eventId", event},
            {"myRank", own < least ? -1 : PlaceOf(session.Player(), all)},
            {"myScore", own},
            {"rankInfo", rows}};
}

// Place 5 lies in the band from 4 to 10 and gets its rewards by mail; place 11 and the rank -1
// match no band and get nothing.
void PayAmount(Session& session, std::int64_t event) {
    const std::int64_t place = RankAmount(session, event)["myRank"];
    for (const Band& band : Bands()) {
        if (band.first > place || place > band.last) continue;
        Write(session, "ranking", band.rewards, TitleOfPlace(static_cast<int>(event), place));
    }
}

// How often the player has claimed a step.
std::int64_t Times(const Json& taken, std::int64_t gear) {
    return std::count(taken.begin(), taken.end(), gear);
}

// A step has no number of its own: its position in the list, counted from 1, is the gear that
// requests name and that is recorded as claimed.
struct Step {
    std::int64_t target;
    std::vector<Item> rewards;
};

// Because positions are what is recorded, a step put in before others would make old claims stand
// for the wrong rewards. Rankings and unknown numbers have no steps and are refused here, which
// TakeCampaignStep relies on for numbers from the client.
std::vector<Step> StepsOf(std::int64_t campaign) {
    switch (campaign) {
        case Paid:
            return {{60, {{Diamonds, 60}}},
                    {300, {{SummonScrolls, 2}}},
                    {925, {{SummonScrolls, 4}, {Diamonds, 200}}},  // the least that is shown as 15 in money
                    {3280, {{70028, 1}}}};
        case Spent:
            return {{100, {{Coins, 5000}}},
                    {500, {{SummonScrolls, 1}}},
                    {2000, {{SummonScrolls, 3}, {10013, 20}}},
                    {5000, {{7022, 30}}}};
        case Summoned:
            return {{10, {{SummonScrolls, 1}, {Diamonds, 100}}},
                    {25, {{SummonScrolls, 3}, {Diamonds, 200}}},
                    {40, {{SummonScrolls, 5}, {7020, 10}, {Diamonds, 400}}},
                    {60, {{SummonScrolls, 10}, {7020, 30}, {Diamonds, 800}}}};
        case PaidToday:
            return {{60, {{Diamonds, 30}}}, {300, {{Coins, 20000}, {10013, 10}}}};
        default:
            throw Refusal{BadRequest};
    }
}

// The claimed steps of a campaign: of this day, or of the last week that the player has seen.
Json& TakenOf(Json& player, std::int64_t campaign) {
    // Returns a reference into the player's data, so that a claim added to it is kept. For
    // campaigns of the week, the weekly record has to exist already.
    return TakenIn(player[campaign == PaidToday ? "today" : "festivalWeek"], campaign);
}

// Only the daily campaign has its amount on the player himself, where it outlasts a change of
// week; the others read the weekly record.
std::int64_t ValueOf(const Json& player, std::int64_t campaign) {
    if (campaign == PaidToday) return player["paidToday"];
    return player["festivalWeek"][campaign == Paid ? "paid" : campaign == Spent ? "spent" : "summoned"];
}

// Normally the gear is itself the number of days needed, so gear 3 needs three days. A row with
// gear 0 has its number of days in the target instead.
bool IsReached(const Json& week, const RechargeBonusEntity& row) {
    return week["days"] >= (row.gear() == 0 ? row.target() : row.gear());
}

// How often the player can still claim the reward for a single recharge of this size.
std::int64_t TimesLeft(Json& week, const SingleRechargeActivityEntity& row) {
    const std::int64_t made = week["recharges"].value(std::to_string(row.gear()), 0);
    // Two recharges made, three allowed and one claimed leave min(2, 3) - 1 = 1.
    return std::min<std::int64_t>(made, row.finishcount()) - Times(TakenIn(week, Single), row.gear());
}

void AddLeft(std::vector<Item>& left, Json& player, std::int64_t campaign) {
    std::int64_t gear = 0;
    for (const Step& step : StepsOf(campaign)) {
        // The gear goes up once for each step, claimed or not, to stay in line with the positions
        // that TakeCampaignStep records.
        const bool isTaken = Holds(TakenOf(player, campaign), ++gear);
        // Nothing is marked as claimed here. The callers' callers clear the records right after
        // paying, and without that the same rewards would be sent again.
        if (!isTaken && ValueOf(player, campaign) >= step.target) AddItems(left, step.rewards);
    }
}

// When the day or week is over, rewards that the player has reached and not claimed come by mail.
void PayDay(Session& session) {
    std::vector<Item> left;
    AddLeft(left, session.Player(), PaidToday);
    WriteLeft(session, WndType::ActivityCenter, left);
}

// Pays the places in the rankings in mails of their own and gathers everything else that was
// reached but not claimed into one. It reads the weekly record throughout, so it must run before
// that is cleared.
void PayWeek(Session& session) {
    PayAmount(session, TopPayers);
    PayAmount(session, TopSpenders);
    Json& player = session.Player();
    Json& week = player["festivalWeek"];
    std::vector<Item> left;
    for (const int campaign : {Paid, Spent, Summoned}) AddLeft(left, player, campaign);
    for (const auto& row : Rows<GameConfigRechargeBonus>(session.world).root()) {
        const bool isTaken = Holds(TakenIn(week, Bonus), row.gear());
        if (!isTaken && IsReached(week, row)) AddItems(left, Price(row.rewardinfo()));
    }
    for (const auto& row : Rows<GameConfigSingleRecharge>(session.world).root()) {
        // A step can have been earned several times, so its reward is added once for each claim
        // that is left.
        for (auto times = TimesLeft(week, row); times > 0; --times) AddItems(left, Price(row.rewardinfo()));
    }
    WriteLeft(session, WndType::ActivityCenter, left);
}

// Settles the week for all who took part in it, not just for the player whose request came first.
// The Monday is passed as a value, since the record it was read from is cleared here.
void EndWeek(World& world, std::int64_t monday) {
    std::vector<Session> players =
        PlayersWho(world, [&](const Json& player) { return TookPart(player, monday); });
    // Two loops are needed: each player's place is computed from the records of the others.
    // Clearing a record straight after paying its owner would make him count as 0 for those paid
    // later.
    for (Session& player : players) PayWeek(player);
    for (const Session& player : players) player.Player()["festivalWeek"] = nullptr;
}

// The player's record of this week's festivals. Those of earlier weeks are settled first.
Json& Week(Session& session) {
    Json& week = session.Player()["festivalWeek"];
    // EndWeek sets this record to null, which the next test then sees, so that a new week begins
    // in the same call.
    if (!week.is_null() && !IsThisWeek(session.world, week["begin"])) EndWeek(session.world, week["begin"]);
    if (week.is_null()) {
        // Days counts the finished bonus days, and isDayDone keeps a second one from being counted
        // on the same day. Recharges holds, by gear, how often a single recharge reached that
        // step.
        week = {{"begin", Monday(session.world)},
                {"taken", Json::object()},
                {"recharges", Json::object()},
                {"days", 0},
                {"isDayDone", false},
                {"paid", 0},
                {"spent", 0},
                {"summoned", 0}};
    }
    return week;
}

Json Festival(Session& session, std::int64_t event) {
    Json& week = Week(session);
    // Calling Week first means that the functions that build on this one find a record of the
    // current week.
    return {{"eventId", event},
            {"beginTime", week["begin"]},
            {"endTime", Monday(session.world) + 7 * day},
            {"show", 1}};
}

// Whether an exchange belongs to the festival: each festival has ten.
bool IsExchangeOf(std::int64_t event, int id) {
    // Exchange1 has the ids 1 to 10, Exchange2 has 11 to 20, and any other event gets 21 to 30, so
    // callers must pass an exchange festival.
    const int first = event == Exchange1 ? 1 : event == Exchange2 ? 11 : 21;
    return id >= first && id < first + 10;
}

Json Exchanges(Session& session, std::int64_t event) {
    Json festival = Festival(session, event);
    festival["targets"] = Json::array();
    for (const auto& row : Rows<GameConfigLimitTimeExchange>(session.world).root()) {
        if (!IsExchangeOf(event, row.id())) continue;
        // Each exchange adds its id to the list once more, so the number of entries is the number
        // of exchanges made.
        const std::int64_t made = Times(TakenIn(Week(session), event), row.id());
        festival["targets"].push_back({{"gear", row.id()}, {"finishCount", made}});
    }
    return festival;
}

Json SingleRecharges(Session& session) {
    Json festival = Festival(session, Single);
    festival["targets"] = Json::array();
    Json& week = Week(session);
    for (const auto& row : Rows<GameConfigSingleRecharge>(session.world).root()) {
        festival["targets"].push_back(
            {{"gear", row.gear()},
             {"achieveCount", week["recharges"].value(std::to_string(row.gear()), 0)},
             {"receivedCount", Times(TakenIn(week, Single), row.gear())}});
    }
    return festival;
}

Json Bonuses(Session& session, std::int64_t event) {
    Json festival = Festival(session, event);
    Json& week = Week(session);
    festival.update({{"currentValue", week["days"]},
                     {"money", session.Player()["paidToday"]},
                     {"finished", week["isDayDone"]},
                     {"receiveInfo", TakenIn(week, event)}});
    return festival;
}

Json Festivals(Session& session) {
    Json all = {Exchanges(session, Exchange1), SingleRecharges(session), Bonuses(session, Bonus),
                Exchanges(session, Exchange2), Exchanges(session, Exchange3)};
    // These two return lists of their own, whose entries are added one by one to keep the whole
    // list flat.
    for (const Json& prayer : Prayers(session)) all.push_back(prayer);
    for (const Json& game : GamesOfChance(session)) all.push_back(game);
    return all;
}

Json CampaignHead(Session& session, std::int64_t event) {
    const bool isDaily = event == PaidToday;
    // The daily campaign begins one day before the next change of day and ends at that change; the
    // others run seven days from Monday.
    const std::int64_t begin = isDaily ? session.world.NextDay() - day : Monday(session.world);
    const std::int64_t end = begin + (isDaily ? 1 : 7) * day;
    return {{"eventId", event}, {"beginTime", begin}, {"endEventTime", end}, {"endTime", end}};
}

Json Campaigns(Session& session) {
    Week(session);  // begins a new week if it's time
    Json& player = session.Player();
    Json all = Json::array();
    for (const int event : {Summoned, Paid, Spent, PaidToday}) {
        Json campaign = CampaignHead(session, event);
        campaign["targets"] = Json::array();
        std::int64_t gear = 0;
        for (const Step& step : StepsOf(event)) {
            // Gears start at 1, as TakeCampaignStep expects them back.
            campaign["targets"].push_back({{"gear", ++gear},
                                           {"targetValue", std::to_string(step.target)},
                                           {"rewardInfo", RewardList(step.rewards)}});
        }
        campaign["value"] = ValueOf(player, event);
        campaign["receivedInfo"] = TakenOf(player, event);
        all.push_back(campaign);
    }
    for (const int event : {TopPayers, TopSpenders}) {
        Json ranking = CampaignHead(session, event);
        const Json places = AmountRanking(session, event);
        ranking["targets"] = Json::array();
        std::int64_t gear = 0;
        // The targets of a ranking are places, sent as text: 1 for the first band, then 2-3 and
        // 4-10.
        for (const auto& [first, last, rewards] : Bands()) {
            const std::string from = std::to_string(first), to = std::to_string(last);
            ranking["targets"].push_back({{"gear", ++gear},
                                          {"targetValue", first == last ? from : from + "-" + to},
                                          {"rewardInfo", RewardList(rewards)}});
        }
        // Unlike in the other campaigns, the value is the player's place, and the amount goes into
        // the score.
        ranking["value"] = places["myRank"];
        ranking["score"] = places["myScore"];
        all.push_back(ranking);
    }
    return all;
}

void TakeCampaignStep(Session& session, std::int64_t event, std::int64_t gear, Reply& out) {
    const std::vector<Step> steps = StepsOf(event);
    // The gear comes from the client and is used as an index below, so it has to be checked
    // against the number of steps first.
    if (gear < 1 || gear > static_cast<std::int64_t>(steps.size())) throw Refusal{BadRequest};
    const Step& step = steps[gear - 1];
    Week(session);  // begins a new week if it's time
    Json& player = session.Player();
    // Must come after Week, which may replace the record. A step reached last week but not claimed
    // has been mailed by then and can't be claimed here as well.
    Json& taken = TakenOf(player, event);
    if (Holds(taken, gear)) throw Refusal{takenBefore};
    if (ValueOf(player, event) < step.target) throw Refusal{BadRequest};
    taken.push_back(gear);
    out.Give(player, step.rewards);
}

void Exchange(Session& session, std::int64_t event, std::int64_t gear, Reply& out) {
    // The id must also belong to the festival named in the request; otherwise the exchange would
    // be counted in another festival's list and escape its limit.
    const auto row = Row<GameConfigLimitTimeExchange>(
        session.world, [&](const auto& all) { return all.id() == gear && IsExchangeOf(event, all.id()); });
    Json& taken = TakenIn(Week(session), event);
    if (Times(taken, gear) >= row.count()) throw Refusal{SoldOut};
    taken.push_back(gear);
    out.Take(session.Player(), Price(row.costinfo()));
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void TakeSingle(Session& session, std::int64_t gear, Reply& out) {
    const auto row =
        Row<GameConfigSingleRecharge>(session.world, [&](const auto& all) { return all.gear() == gear; });
    Json& week = Week(session);
    // Covers both a step that was never reached and one whose rewards have all been claimed.
    if (TimesLeft(week, row) <= 0) throw Refusal{BadRequest};
    TakenIn(week, Single).push_back(gear);
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void TakeBonus(Session& session, std::int64_t event, std::int64_t gear, Reply& out) {
    const auto row =
        Row<GameConfigRechargeBonus>(session.world, [&](const auto& all) { return all.gear() == gear; });
    Json& week = Week(session);
    Json& taken = TakenIn(week, event);
    if (Holds(taken, gear)) throw Refusal{takenBefore};
    // A claim depends on the days finished so far this week, not on today's recharge.
    if (!IsReached(week, row)) throw Refusal{BadRequest};
    taken.push_back(gear);
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void TakeStep(Session& session, const Json& in, Reply& out) {
    // Gear 0 is let through because a row of the bonus festival may have it; TakeCampaignStep
    // refuses it for campaigns.
    const auto event = Number(in, "eventId", 1, 1 << 20), gear = Number(in, "gear", 0, 1 << 20);
    if (event == Exchange1 || event == Exchange2 || event == Exchange3) {
        return Exchange(session, event, gear, out);
    }
    if (event == Single) return TakeSingle(session, gear, out);
    if (event == Bonus) return TakeBonus(session, event, gear, out);
    // Whatever is not a festival handled above is taken for a campaign, and StepsOf refuses the
    // numbers it doesn't know.
    TakeCampaignStep(session, event, gear, out);
}

// Counts a recharge for this day and week, and for the largest single step that it reaches.
void CountRecharge(Session& session, std::int64_t diamonds) {
    Json& player = session.Player();
    Json& week = Week(session);
    AddTo(player["paidToday"], diamonds);
    AddTo(week["paid"], diamonds);
    Json& recharges = week["recharges"];
    std::string reached;  // the largest step that can still be counted
    for (const auto& row : Rows<GameConfigSingleRecharge>(session.world).root()) {
        const std::string gear = std::to_string(row.gear());
        // The last matching row wins, so the table must list its steps in ascending order. With
        // steps of 60 and 300, a recharge of 300 counts for 300, or for 60 once the larger one has
        // reached its finish count.
        if (row.target() <= diamonds && recharges.value(gear, 0) < row.finishcount()) reached = gear;
    }
    if (!reached.empty()) recharges[reached] = recharges.value(reached, 0) + 1;
    // The days needn't follow each other: the next one stays open until a day's recharges reach
    // its target. When the table has no row for it, no more days are counted.
    const int next = week["days"].get<int>() + 1;
    const auto* day =
        FindRow<GameConfigRechargeBonus>(session.world, [&](const auto& row) { return row.gear() == next; });
    // Compares the sum of the day, so two recharges of 30 reach a target of 60. A day that is done
    // ends here, and further recharges don't bring the next one forward.
    if (week["isDayDone"] || !day || player["paidToday"] < day->target()) return;
    week["isDayDone"] = true;
    week["days"] = next;
}

}  // namespace

Json& TakenIn(Json& holder, std::int64_t event) {
    // Creates the list when it is first asked for, so it also works on a holder that is still an
    // empty object. The reference points into the holder and is no longer valid once that is
    // replaced.
    Json& taken = holder["taken"][std::to_string(event)];
    if (taken.is_null()) taken = Json::array();
    return taken;
}

void WriteLeft(Session& session, int function, const std::vector<Item>& left) {
    // Nothing left means no mail at all, so callers needn't check.
    if (left.empty()) return;
    Write(session, "goals", left,
          "[mail:function_name_" + std::to_string(function) + "]: [mail:mail_title_goals]");
}

Json AmountRanking(Session& session, std::int64_t event) {
    // This call can't move into RankAmount: PayWeek uses that while the old record is still there,
    // and Week would start settling the same week again.
    Week(session);  // begins a new week if it's time
    return RankAmount(session, event);
}

void CountForActivities(Session& session, Reply& out) {
    Json& player = session.Player();
    // Returns by how much a running total has grown since the last call and remembers the new
    // total, so that each rise is counted once. A total of 400 with 340 seen gives 60.
    const auto grown = [&](std::int64_t now, const char* seen) {
        const std::int64_t more = now - player[seen].get<std::int64_t>();
        player[seen] = now;
        return more;
    };
    const std::int64_t paid = grown(player["moneyTotal"], "moneySeen");
    const std::int64_t spent = grown(player["diamondsSpent"], "diamondsSpentSeen");
    const std::int64_t summoned = grown(player["callsOfKings"], "callsOfKingsSeen");
    // The whole rise counts as one recharge, which matters for the steps of the single recharge
    // festival.
    if (paid > 0) CountRecharge(session, paid);
    Json& week = Week(session);
    AddTo(week["spent"], spent);
    AddTo(week["summoned"], summoned);
    // Sends the campaigns again only if one of the three totals has changed.
    if (paid + spent + summoned > 0) out.Push(NetCall::ON_OPERATE_LOAD, Campaigns(session));
}

Json EndActivityDay(Session& session) {
    Json& player = session.Player();
    // Must come before the two resets below, since it reads the day's amount and claims to find
    // what is still owed.
    PayDay(session);
    player["paidToday"] = 0;
    player["today"] = Json::object();
    AddTo(player["loginDays"], 1);
    EndOnlineDay(session);
    // If a new week has begun, this call also settles the old one. Clearing the mark lets the new
    // day count for the bonus festival.
    Week(session)["isDayDone"] = false;
    Prayers(session);  // pays the places of last week's prayers
    return EndSignInDay(session);
}

void SendActivities(Session& session, Reply& out) {
    out.Push(NetCall::ON_OPERATE_LOAD, Campaigns(session));
    out.Push(NetCall::ON_LONG_TIME_LOAD, Lasting(session));
    out.Push(NetCall::ON_FESTIVAL_LOAD, Festivals(session));
    SendHunts(session, out);
    SendRaces(session, out);
}

// The seen values start at 0 like the totals they follow, so the first rise is counted in full.
// The weekly record starts as null and is created by the first call of Week.
const AtFirst atFirst{{"today", Json::object()}, {"paidToday", 0},         {"moneySeen", 0},
                      {"diamondsSpent", 0},      {"diamondsSpentSeen", 0}, {"callsOfKings", 0},
                      {"callsOfKingsSeen", 0},   {"festivalWeek", nullptr}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::OPERATIONAL_ACTIVITIES_INFO_LOAD) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_OPERATE_LOAD, Campaigns(session));
    };
    on(NetProtocol::OPERATIONAL_ACTIVITIES_RANK_LOAD, "eventId") = [](Session& session, const Json& in,
                                                                      Reply& out) {
        out.Push(NetCall::ON_OPERATE_RANK,
                 AmountRanking(session, Number(in, "eventId", TopPayers, TopSpenders)));
    };
    on(NetProtocol::LOAD_FESTIVAL_ACT_LIST) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_FESTIVAL_LOAD, Festivals(session));
    };
    // One request serves festivals and campaigns alike; TakeStep tells them apart by the event's
    // number.
    on(NetProtocol::GET_ACT_REWARD, "eventId gear") = TakeStep;
});

}  // namespace lordward::server
