/*
 * Plays the activity requests against a world whose clock the tests can move: sign-ins, gifts for
 * time online, campaigns, wishes, rankings, the tavern and treasure hunts. A test usually logs a
 * player in with GET_USER_INFO, sets fields of his data through Player() to reach a state quickly,
 * and then checks the status of a request or the entries of its reply. Adding to world.clockOffset
 * lets time pass, and a new login then settles what has ended meanwhile. Several tests log in
 * twice after that, so that a reward mailed a second time would be noticed. Requests are made for
 * the player in gpId, which Join changes, so tests with two players keep the ids.
 */
#include "net/codes/activities.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <vector>

#include "net/codes/guild.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"
#include "server/requests/social/ranking.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Adds to the challenge fixture a view of the mailbox that sums up rewards, so that a test can
// compare them with a plain map from item type to number.
struct ActivityRequests : ChallengeRequests {
    // The rewards that have come by mail since they weren't claimed in a function.
    std::map<int, int> Left(int function) {
        // The sums run over the whole mailbox, not just the newest letter. A letter that is sent
        // twice therefore doubles its numbers and makes the comparison fail.
        std::map<int, int> sent;
        for (const Json& mail : Player()["mails"]) {
            const std::string name = "[mail:function_name_" + std::to_string(function) + "]";
            // The whole title must match, function number included, so letters of other functions
            // and other kinds of mail don't get into the sums.
            if (mail["title"] != name + ": [mail:mail_title_goals]") continue;
            for (const Json& reward : mail["rewardInfo"]) sent[reward["type"]] += reward["num"].get<int>();
        }
        return sent;
    }
};

// Each kind of sign-in keeps its own mark for the day, so the three are tried one by one: the
// first try is paid and the second is refused. The new day has to reset all three marks, while the
// count of monthly sign-ins goes on from 1 to 2.
TEST_F(ActivityRequests, SignInsArePaidOncePerDay) {
    Ask(NetProtocol::GET_USER_INFO);
    for (int code : {NetProtocol::SEVEN_SIGN, NetProtocol::WEEK_SIGN, NetProtocol::ON_MONTHLY_SIGNIN}) {
        EXPECT_EQ(Status(code), 0) << code;
        EXPECT_NE(Status(code), 0) << code;
    }
    PassDay();
    for (int code : {NetProtocol::SEVEN_SIGN, NetProtocol::WEEK_SIGN, NetProtocol::ON_MONTHLY_SIGNIN}) {
        EXPECT_EQ(Status(code), 0) << code;
    }
    EXPECT_EQ(Player()["monthlySigninDays"], 2);
}

TEST_F(ActivityRequests, GiftsForStayingComeAnewEachDay) {
    Ask(NetProtocol::GET_USER_INFO);
    // The clock is set back to 600 seconds before each try, so a refusal can only come from the
    // gift having been claimed, not from a lack of time.
    const auto take = [&] {
        Player()["chestSeconds"] = 600;
        return Status(NetProtocol::GET_ACT_REWARD, {{"eventId", 4}, {"gear", 1}});
    };
    EXPECT_EQ(take(), 0);
    // This is takenBefore, the status for a step that was claimed already.
    EXPECT_EQ(take(), 1500);
    // Enough for two further gifts when the day ends. The first one was claimed above, so it must
    // be missing from the letter, and the new day must make it available again.
    Player()["chestSeconds"] = 310 + 610;
    PassDay();
    EXPECT_EQ(Left(WndType::Welfare),
              (std::map<int, int>{{10000, 10 + 10}, {10001, 5000}, {10003, 3000}, {10013, 5}}))
        << "the second one and the third";
    EXPECT_EQ(take(), 0);
}

// Each clock starts 30 seconds short of its gift. The first 30 seconds pass while the player is
// marked as being at the login, and mustn't count; the next 30 do. For the chest that means 100
// seconds, still 100 after the login, and then the 130 that are needed. No other request comes
// before the last claim, so the claim itself has to bring the clock up to date.
TEST_F(ActivityRequests, TimeOnlineCountsToTheMomentOfTheTapButNotAtTheLogin) {
    constexpr std::int64_t missing = 30;
    Ask(NetProtocol::GET_USER_INFO);
    // Each row holds the clock's field, the seconds its gift needs, the request that claims the
    // gift, and the fields of that request.
    for (const auto& [clock, needed, code, gift] :
         {std::tuple{"chestSeconds", 130, NetProtocol::GET_ACT_REWARD, Json{{"eventId", 4}, {"gear", 1}}},
          {"totalOnlineTime", 900, NetProtocol::ON_GET_OPEN_SERVER_ONLINE, Json{{"gear", 3}}}}) {
        Player()[clock] = needed - missing;
        Player()["isAtLogin"] = true;
        world.clockOffset += missing;
        Ask(NetProtocol::HEART);
        Ask(NetProtocol::GET_USER_INFO);
        EXPECT_NE(Status(code, gift), 0) << clock;
        world.clockOffset += missing;
        EXPECT_EQ(Status(code, gift), 0) << clock;
    }
}

TEST_F(ActivityRequests, AClientThatWasCutOffHearsWhatOfItsTimeCounts) {
    // Reads the time online from the list of lasting activities in a reply, where it is the
    // current value of event 4.
    const auto online = [](const Json& reply) {
        const Json lasting = Entry(reply, NetCall::ON_LONG_TIME_LOAD);
        return std::ranges::find(lasting, 4, [](const Json& each) { return each["eventId"].get<int>(); })
            ->at("currentValue")
            .get<int>();
    };
    // The slack allows for the real seconds that the test itself takes. It is far smaller than the
    // time away, so counting the absence by mistake would give about 1100 and fail.
    constexpr int there = 100, away = 1000, slack = 20;
    Ask(NetProtocol::GET_USER_INFO);
    world.clockOffset += there;
    EXPECT_NEAR(online(Ask(NetProtocol::LOAD_LONG_ACT)), there, slack) << "to the moment of the question";
    world.clockOffset += away;
    // After the long gap even a plain heartbeat has to carry the corrected values, both in the
    // list of activities and in the player's own data. Both must still be near 100.
    const Json reply = Ask(NetProtocol::HEART);
    EXPECT_NEAR(online(reply), there, slack);
    EXPECT_NEAR(Entry(reply, NetCall::ON_PLAYER_ADD)["totalOnlineTime"].get<int>(), there, slack);
}

// The step is tried before, at and after the moment it is reached: refused without spending, paid
// after seven purchases of coins, and then refused as claimed.
TEST_F(ActivityRequests, SpendingCountsForTheCampaignAndIsPaidOnce) {
    Ask(NetProtocol::GET_USER_INFO);
    const Json step = {{"eventId", 1002}, {"gear", 1}};
    EXPECT_NE(Status(NetProtocol::GET_ACT_REWARD, step), 0);
    for (int i = 0; i < 7; ++i) EXPECT_EQ(Status(NetProtocol::BUY_COIN), 0);
    EXPECT_EQ(Status(NetProtocol::GET_ACT_REWARD, step), 0);
    EXPECT_EQ(Status(NetProtocol::GET_ACT_REWARD, step), 1500);
}

TEST_F(ActivityRequests, AnExchangeIsMadeInItsOwnFestivalAlone) {
    Ask(NetProtocol::GET_USER_INFO);
    // Plenty of everything in the bag, so that an exchange can't fail for want of the things it
    // costs.
    for (Json& item : Player()["bagInfo"]) item["num"] = 10000;
    // The order matters: the two other festivals must refuse gear 4 before its own festival, 501,
    // grants it. The second try in 501 shows that the exchange is used up by then.
    for (const auto& [festival, status] : {std::pair{512, -2}, {513, -2}, {501, 0}, {501, 1304}}) {
        EXPECT_EQ(Status(NetProtocol::GET_ACT_REWARD, {{"eventId", festival}, {"gear", 4}}), status)
            << festival;
    }
}

TEST_F(ActivityRequests, EverybodysLanternIsTheSameForAll) {
    const auto lantern = [&] {
        const Json festivals = Entry(Ask(NetProtocol::LOAD_FESTIVAL_ACT_LIST), NetCall::ON_FESTIVAL_LOAD);
        return std::ranges::find_if(festivals, [](const Json& each) { return each.contains("areaScore"); })
            ->at("areaScore")
            .get<int>();
    };
    // Join makes the new player the current one, so the first id is kept to return to it later.
    const std::string ada = gpId;
    // The lantern needn't start at zero, so the test compares only the growth: 30 from the first
    // player, then 30 + 20 = 50 with the second one's share.
    const int before = lantern();
    Player()["prayer"]["ownShare"] = 30;
    Join("bea");
    EXPECT_EQ(lantern(), before + 30);
    Player()["prayer"]["ownShare"] = 20;
    gpId = ada;
    EXPECT_EQ(lantern(), before + 50);
}

// Ten rounds are more than there are wishes. Rounds 1 to 6 each pay and move on to the next wish;
// after the sixth the wish stays marked as claimed, and both saving and claiming are refused in
// the remaining four.
TEST_F(ActivityRequests, EachWishIsPaidOnce) {
    Ask(NetProtocol::GET_USER_INFO);
    int paid = 0;
    for (int i = 0; i < 10; ++i) {
        // Set anew in each round, so that battle power is never the reason for a refusal.
        Player()["battleSword"] = 1000000;
        Status(NetProtocol::ON_SAVE_DESIRE, {{"item", 1}});
        if (Status(NetProtocol::ON_GET_DESIRE) == 0) ++paid;
    }
    EXPECT_EQ(paid, 6) << "the last one stays, and is over";
}

// Both kinds of call succeed, yet the week's counter ends at 1, so just one of them may be
// counted.
TEST_F(ActivityRequests, OnlyCallsOfKingsCountAsSummons) {
    Ask(NetProtocol::GET_USER_INFO);
    for (int kind : {1, 2}) {
        const Json call = {{"drawType", kind}, {"isFree", 1}, {"count", 1}, {"useItem", 0}};
        EXPECT_EQ(Status(NetProtocol::ON_CALL_ALTAR, call), 0);
    }
    EXPECT_EQ(Player()["festivalWeek"]["summoned"], 1);
}

TEST_F(ActivityRequests, PlacesInTheRankingsOfAWeekArePaidByMail) {
    constexpr std::int64_t week = 7 * 86400;
    constexpr int spending = 2002, trials = 16;
    constexpr int score = 1000000;     // players with the same score have different places, too
    std::vector<std::string> players;  // by place; the first one logs in first
    for (const char* other : {"", "bea"}) {
        if (*other) Join(other);
        players.push_back(gpId);
        Ask(NetProtocol::GET_USER_INFO);
        Player()["festivalWeek"]["spent"] = Player()["prayer"]["currentValue"] =
            Player()["heroTrial"]["groupScore"] = score;
    }
    // With equal scores the places go by the players' ids, so the sorted list gives the place of
    // each: index 0 is place 1.
    std::ranges::sort(players);
    // Read before the clock moves, since the new week may bring another prayer festival, while the
    // letter is about the old one.
    const int prayer = Player()["prayer"]["eventId"];
    world.clockOffset += week;
    // In the second round the players log in again, and each title must still be there exactly
    // once.
    for (int login = 0; login < 2; ++login) {
        for (std::size_t place = 1; place <= players.size(); ++place) {
            gpId = players[place - 1];
            Ask(NetProtocol::GET_USER_INFO);
            const Json mails =
                Entry(Ask(NetProtocol::ON_LOAD_MAIL, {{"lastTime", 0}}), NetCall::ON_MAIL_DATA);
            for (const int ranking : {spending, prayer, trials}) {
                // The title depends on the ranking and on the place, so finding it proves that
                // this player got the prize of his own place and not that of the other one.
                const std::string title = TitleOfPlace(ranking, std::int64_t(place));
                EXPECT_EQ(
                    std::ranges::count(mails, Json(title), [](const Json& mail) { return mail["title"]; }), 1)
                    << title;
            }
        }
    }
}

// One step of the week's campaign is claimed in time and the rest is left. After a week the mail
// must hold what was left, without the claimed step, and a second login must add nothing.
TEST_F(ActivityRequests, RewardsThatNobodyTookInTimeComeByMail) {
    constexpr int sumOfTheWeek = 1001;
    Ask(NetProtocol::GET_USER_INFO);
    Player()["moneyTotal"] = 300;
    // The total was changed directly, so a request has to run for the campaigns to count the 300
    // before the claim.
    EXPECT_EQ(Status(NetProtocol::HEART), 0);
    EXPECT_EQ(Status(NetProtocol::GET_ACT_REWARD, {{"eventId", sumOfTheWeek}, {"gear", 1}}), 0);
    world.clockOffset += 7 * 86400;
    // The rewards of the day, of the week, of the first day with a recharge, and of the single recharge.
    const std::map<int, int> left{{10000, 30 + 30 + 60}, {10001, 20000}, {10012, 2 + 1}, {10013, 10}};
    for (int login = 0; login < 2; ++login) {
        Ask(NetProtocol::GET_USER_INFO);
        EXPECT_EQ(Left(WndType::ActivityCenter), left);
    }
}

// Prepares something unclaimed in many functions at once, then lets them all end in one long
// absence. Every function must send its own letter, so the sums are checked for each of them
// separately.
TEST_F(ActivityRequests, BoxesAndPrizesThatNobodyTookInTimeComeByMail) {
    using Items = std::map<int, int>;
    Session session{world, gpId, ""};
    LeadGuild(session);
    Ask(NetProtocol::GET_USER_INFO);
    Player()["prayer"]["currentValue"] = 10;
    Player()["treasureHunts"]["1"].update({{"searches", 5}, {"score", 385}});
    Player()["scoreArena"]["activity"] = 60;
    Player()["societyBossBattleCount"] = 2;
    GuildOf(session)["societyActiveValue"] = 30;
    Player()["dailyTaskInfo"] = {{{"taskId", 6}, {"taskValue", 1}}};
    Player()["dailyTaskScore"] = 20;
    Player()["achieveWeekScore"] = 50;
    Player()["totalOnlineTime"] = 4000;
    // Gear 3 counts as claimed, so the letter for time online must leave it out although 4000
    // seconds would be enough for it.
    Player()["firstDayOnlineReward"] = {3};
    // These are the seven rankings of the first days. Places that are stored here are taken as
    // settled and not worked out again, so the player is first in the ranking of levels and has no
    // place in the others; only one prize may come.
    for (const int ranking : {1, 2, 3, 5, 6, 7, 15}) {
        Player()["weekRankPlaces"][std::to_string(ranking)] = {{"own", ranking == 2 ? 1 : 0}};
    }
    // Claimed in time, so this box mustn't be among the guild's rewards that come by mail.
    EXPECT_EQ(Status(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, {{"boxId", 501}}), 0);
    // Nine days lead beyond the eighth day, the last one for the goals, and beyond the time of the
    // rankings' window.
    world.clockOffset += 9 * 86400;
    for (int login = 0; login < 2; ++login) {
        Ask(NetProtocol::GET_USER_INFO);
        EXPECT_EQ(Left(WndType::ActivityPray), (Items{{10000, 310}, {10012, 4}, {10013, 10}}));
        EXPECT_EQ(Left(WndType::HuntTreasure2),
                  (Items{{10000, 20 + 20}, {10001, 10000}, {7027, 5}, {70027, 1}}));
        EXPECT_EQ(Left(WndType::ScoreArena), (Items{{10001, 3000}, {10069, 10}}));
        EXPECT_EQ(Left(WndType::Guild), (Items{{10001, 3000}, {10007, 50}, {10045, 1}}));
        EXPECT_EQ(Left(WndType::DailyTask), (Items{{10000, 10}, {10001, 3000}, {10004, 20}}));
        EXPECT_EQ(Left(WndType::SevenAchieve), (Items{{10000, 50 + 20 + 100}, {10001, 2000}}));
        EXPECT_EQ(Left(WndType::SevenDayRank), (Items{{10000, 500}, {10012, 5}}));
        EXPECT_EQ(Left(WndType::Welfare), (Items{{10000, 80}}));
    }
    // With the clock set back the goals are open again, so the refusal can't come from the date.
    // It shows that sending a box by mail also marks it as claimed.
    world.clockOffset -= 9 * 86400;  // the clock was ahead
    EXPECT_EQ(Status(NetProtocol::GET_SERVEN_ACHIEVE_BOX, {{"id", 1}}), AlreadyReceived);
}

// On the first day the ranking of levels runs. The login on the next day must store the player's
// place before the made-up players gain their day's experience; otherwise he would lose places
// overnight in a race that was already over. His live place does get worse, while the stored one
// stays.
TEST_F(ActivityRequests, TheOthersGrowOnlyWhenTheDaysRaceIsSettled) {
    constexpr int levels = 2;
    Ask(NetProtocol::GET_USER_INFO);
    Player()["exp"] = 13000;  // the usual experience after a day
    const auto place = [&] { return PlaceOf(Player(), Ranked({world, gpId, ""}, levels)); };
    const std::int64_t before = place();
    // Makes sure that the player starts near the top, where there is room to fall.
    EXPECT_LT(before, 6);
    world.clockOffset += 86400;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_GT(place(), before);
    EXPECT_EQ(Player()["weekRankPlaces"][std::to_string(levels)]["own"], before);

    const std::string ada = gpId;
    Join("bea");
    const auto order = [&](const std::string& who) {
        std::vector<Json> people;
        for (const Json& row : Ranked({world, who, ""}, levels)) people.push_back(row["gpId"]);
        return people;
    };
    // Both lists are made after the second player has joined, so they must agree whoever asks.
    EXPECT_EQ(order(ada), order(gpId)) << "whoever comes later meets the same people";
}

TEST_F(ActivityRequests, CardsPayForTheDaysOnWhichNobodyCame) {
    Ask(NetProtocol::GET_USER_INFO);
    // In the first row the monthly card covers 3 of the 9 days to come, and the lifelong card pays
    // for today, which is unclaimed, and 8 more. In the second row 45 nights pass: the monthly
    // card gives 44, since today was claimed and the day of the return can still be claimed by
    // hand; the lifelong card would give 45, but 30 is the limit.
    for (const auto& [daysLeft, nights, monthly, lifelong] : {std::tuple{2, 9, 3, 9}, {50, 45, 44, 30}}) {
        // Emptied for each case, so that the sums don't contain the letters of the case before.
        Player()["mails"] = Json::array();
        // The extra second makes the card reach just into its last day, so that this day counts as
        // well: with daysLeft 2 the days after 0, 1 and 2 more nights are covered.
        Player()["monthCardInfo"] = {{"end", world.NextDay() + daysLeft * day + 1}, {"todayFinish", 1}};
        Player()["lifeLongCardInfo"] = {{"bought", true}, {"received", false}};
        world.clockOffset += nights * day;
        for (int login = 0; login < 2; ++login) {
            Ask(NetProtocol::GET_USER_INFO);
            EXPECT_EQ(Left(WndType::DailyTask),
                      (std::map<int, int>{
                          {10000, monthly * 120 + lifelong * 80}, {10010, lifelong * 30}, {10012, monthly}}));
        }
    }
}

TEST_F(ActivityRequests, TheFeastLendsAHeadFrameForAWeek) {
    constexpr int frame = 80002, plain = 80000;
    Ask(NetProtocol::GET_USER_INFO);
    Player()["featLevel"] = 5;
    EXPECT_EQ(Status(NetProtocol::FEAST_GET_REWARD, {{"level", 5}, {"target", 0}}), 0);
    EXPECT_EQ(Player()["unlockIconFrames"], Json::array({frame}));
    EXPECT_EQ(Status(NetProtocol::CHANGE_USER_HEAD, {{"icon", 1}, {"iconFrame", frame}}), 0);
    // The steps add up: after 6 days the frame is still worn, after 8 the plain one has taken its
    // place. Having worn it before gives no right to choose it again.
    for (const auto& [passed, worn] : {std::pair{6 * day, frame}, {2 * day, plain}}) {
        world.clockOffset += passed;
        Ask(NetProtocol::GET_USER_INFO);
        EXPECT_EQ(Player()["iconFrame"], worn);
    }
    EXPECT_EQ(Status(NetProtocol::CHANGE_USER_HEAD, {{"icon", 2}, {"iconFrame", frame}}), BadRequest);
    EXPECT_EQ(Status(NetProtocol::CHANGE_USER_HEAD, {{"icon", 2}, {"iconFrame", plain}}), 0);
}

TEST_F(ActivityRequests, ATaskOfTheTavernTakesHeroesAndTime) {
    Ask(NetProtocol::GET_USER_INFO);
    Json& board = Player()["barTaskInfo"]["taskList"];
    ASSERT_EQ(board.size(), 3u);
    // The first task is replaced by a known one that hasn't been started, so that its length and
    // reward don't depend on what the board drew.
    board[0] = {{"taskId", 1}, {"finishTime", 0}, {"heroIdList", Json::array()}};
    const auto start = [&](int hero) {
        return Status(NetProtocol::START_BAR_TASK, {{"taskId", 1}, {"heroIds", {hero}}});
    };
    EXPECT_NE(start(1), 0) << "nobody of that name";
    std::vector<int> heroes;
    for (const Json& hero : Player()["heroInfo"]) heroes.push_back(hero["heroId"]);
    // All heroes are tried, one after another. Once one of them has set out the task is taken, so
    // exactly one try can succeed.
    EXPECT_EQ(std::count_if(heroes.begin(), heroes.end(), [&](int hero) { return start(hero) == 0; }), 1);
    EXPECT_NE(Status(NetProtocol::COMPLETE_BAR_TASK, {{"taskId", 1}}), 0) << "still away";
    world.clockOffset += 600;
    Json& lord = Player()["mainHeroInfo"];
    lord["exp"] = 70;  // 10 before the lord's second level
    EXPECT_EQ(Status(NetProtocol::COMPLETE_BAR_TASK, {{"taskId", 1}}), 0);
    // The experience from the task lifts the lord to his second level, which shows in his talent
    // points. The next claim must fail, since the finished task has left the board.
    EXPECT_EQ(lord["talentPoint"], 11);
    EXPECT_NE(Status(NetProtocol::COMPLETE_BAR_TASK, {{"taskId", 1}}), 0);
}

TEST_F(ActivityRequests, WhoComesBackFindsTheTasksThatCameMeanwhile) {
    Ask(NetProtocol::GET_USER_INFO);
    const auto info = [&]() -> const Json& { return Player()["barTaskInfo"]; };
    // Two half hours bring two tasks, 3 + 2 = 5. The 100 seconds left over aren't lost: they count
    // towards the next task, which is due in 1800 - 100 = 1700 seconds.
    world.clockOffset += 2 * 1800 + 100;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(info()["taskList"].size(), 5u);
    constexpr int slowness = 60;  // how slow the machine may be, in seconds
    EXPECT_NEAR(info()["produceNextTaskTime"].get<double>(), world.Now() + 1700, slowness);
    world.clockOffset += 36000;
    EXPECT_EQ(Status(NetProtocol::PRODUCE_NEXT_TASK), 0);
    // Ten hours would be enough for 20 more tasks, but the board is full at 6.
    EXPECT_EQ(info()["taskList"].size(), 6u);
}

// Each claimed task makes as much room as if it had been claimed when it ended, though the last one to end is
// claimed first.
TEST_F(ActivityRequests, FinishedTasksOfAFullBoardMakeRoomForOneEachHalfHour) {
    Ask(NetProtocol::GET_USER_INFO);
    world.clockOffset += 36000;
    const auto board = [&]() -> Json& { return Player()["barTaskInfo"]["taskList"]; };
    // The four tasks end 3000, 2000, 1000 and 0 seconds before `finished`, and claiming them
    // leaves 2. The first gap opens at -3000, so new tasks are due at -1200, 600, 2400 and 4200.
    // With nothing passed only the first has come, which makes 3; after 1800 seconds there are 4,
    // after 3600 there are 5, and after a day the board is full.
    for (const auto& [passed, left] : {std::pair{0, 3}, {1800, 4}, {3600, 5}, {86400, 6}}) {
        Ask(NetProtocol::GET_USER_INFO);
        ASSERT_EQ(board().size(), 6u);
        for (Json& task : board()) task["finishTime"] = 0;
        const std::int64_t finished = world.Now();
        std::vector<Json> claimed;
        for (int i = 0; i < 4; ++i) {
            board()[i]["finishTime"] = finished - i * 1000;
            claimed.push_back({{"taskId", board()[i]["taskId"]}});
        }
        world.clockOffset += passed;
        for (const Json& task : claimed) EXPECT_EQ(Status(NetProtocol::COMPLETE_BAR_TASK, task), 0);
        EXPECT_EQ(board().size(), std::size_t(left)) << passed;
        // Long enough to fill the board again for the next round.
        world.clockOffset += 36000;
    }
}

TEST_F(ActivityRequests, ATaskIsReplacedWhileHeroesAreAwayButNotWhenItsRewardWaits) {
    Ask(NetProtocol::GET_USER_INFO);
    const auto task = [&]() -> Json& { return Player()["barTaskInfo"]["taskList"][0]; };
    const Json away = {
        {"taskId", task()["taskId"]}, {"finishTime", world.Now() + 60}, {"heroIdList", {70001}}};
    // The task would end after 60 seconds. At once it can still be replaced; after 90 its reward
    // has been waiting for 30 seconds, and replacing it would throw the reward away.
    for (const auto& [passed, status] : {std::pair{0, 0}, {90, 5029}}) {
        // Put back in each round, because the first one has replaced it with another task.
        task() = away;
        world.clockOffset += passed;
        EXPECT_EQ(Status(NetProtocol::DEL_AND_REFRESH_BAR_TASK, {{"taskId", away["taskId"]}}), status)
            << passed;
    }
}

TEST_F(ActivityRequests, TheRacesOfTheFirstDaysGoByTheRankingsOfTheGame) {
    Ask(NetProtocol::GET_USER_INFO);
    // On the second day one race is over, one is running and the others haven't begun, so both a
    // stored and a live place are compared.
    PassDay();
    const Json races = Entry(Ask(NetProtocol::SEVEN_RANK_LOAD), NetCall::SEVEN_RANK_DATA);
    ASSERT_EQ(races.size(), 7u);
    for (const Json& race : races) {
        if (race["status"] == 0) continue;  // not begun yet
        const Json page = {{"rankType", race["rankType"]}, {"page", 1}, {"pageNum", 50}};
        const Json ranking = Entry(Ask(NetProtocol::GET_COMMON_RANK_INFO, page), NetCall::RANK_);
        EXPECT_EQ(race["myRank"], ranking["myRank"]) << race["rankType"];
    }
}

TEST_F(ActivityRequests, WhoHasNoScoreHasNoPlace) {
    constexpr int tower = 5, mirrors = 6, cloister = 13, stars = 15;
    Ask(NetProtocol::GET_USER_INFO);
    for (const int type : {tower, mirrors, cloister, stars}) {
        const Json page = {{"rankType", type}, {"page", 1}, {"pageNum", 50}};
        // A place of -1 means none; a player without a score mustn't appear as the last one in the
        // list.
        EXPECT_EQ(Entry(Ask(NetProtocol::GET_COMMON_RANK_INFO, page), NetCall::RANK_)["myRank"], -1) << type;
    }
}

// While the race runs, more experience must improve the place. Once the day has passed the place
// is fixed, so even a huge gain changes nothing.
TEST_F(ActivityRequests, ARaceThatIsOverIsNotWonAfterwards) {
    constexpr int levels = 2;
    Ask(NetProtocol::GET_USER_INFO);
    const auto place = [&] {
        const Json races = Entry(Ask(NetProtocol::SEVEN_RANK_LOAD), NetCall::SEVEN_RANK_DATA);
        // The races come in the order of their days, so the first entry is the one that ran on the
        // first day.
        EXPECT_EQ(races[0]["rankType"], levels);
        return races[0]["myRank"].get<int>();
    };
    SetExperience(1500);
    const int first = place();
    SetExperience(20000);
    const int atTheEnd = place();
    EXPECT_LT(atTheEnd, first) << "it still runs";
    PassDay();
    SetExperience(100000000);
    EXPECT_EQ(place(), atTheEnd);
}

TEST_F(ActivityRequests, KeysOpenChestsAndPointsBuyThings) {
    // Weekday counts from 1 for Monday, so this leads to the next Monday even if today is one: 7
    // days from a Monday, 1 day from a Sunday.
    world.clockOffset += (8 - world.Weekday()) * day;  // to Monday, when the first hunt begins
    Ask(NetProtocol::GET_USER_INFO);
    const Json once = {{"count", 1}};
    EXPECT_NE(Status(NetProtocol::ON_HUNT_TREASURE_CALL, once), 0) << "no key";
    Player()["bagInfo"].push_back({{"type", 14219}, {"num", 10}});
    const Json reply = Ask(NetProtocol::ON_HUNT_TREASURE_CALL, {{"count", 10}});
    EXPECT_EQ(Entry(reply, NetCall::ON_HUNT_TREASURE_CALL).size(), 10u);
    // Ten searches give 100 points, which are enough for two exchanges below but not for a third.
    EXPECT_EQ(Entry(reply, NetCall::ON_LOAD_HUNT_TREASURE_DETAIL_INFO)["score"], 100);
    EXPECT_EQ(Status(NetProtocol::ON_HUNT_TREASURE_GET_REWARD, {{"taskId", 3}}), 0);
    EXPECT_NE(Status(NetProtocol::ON_HUNT_TREASURE_GET_REWARD, {{"taskId", 4}}), 0) << "20 searches";
    EXPECT_EQ(Status(NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE, {{"id", 1}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE, {{"id", 1}}), 0);
    EXPECT_NE(Status(NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE, {{"id", 1}}), 0) << "no points left";
    // New keys, so that the refusal after the end of the hunt isn't caused by a lack of them.
    Player()["bagInfo"].push_back({{"type", 14219}, {"num", 10}});
    world.clockOffset += 4 * day;
    EXPECT_NE(Status(NetProtocol::ON_HUNT_TREASURE_CALL, once), 0) << "over";
    Ask(NetProtocol::GET_USER_INFO);
    // The battles are added after the hunt has ended, so they mustn't complete its task.
    Player()["operateTaskInfo"] = {{{"taskId", 104}, {"taskValue", 9}}};
    EXPECT_NE(Status(NetProtocol::ON_HUNT_TREASURE_GET_REWARD, {{"taskId", 12}}), 0) << "fought too late";
}

TEST_F(ActivityRequests, TheSecondHuntCountsFromThursdayOn) {
    constexpr int second = 10, battles = 104;
    const auto fought = [&](int count) {
        Player()["operateTaskInfo"] = {{{"taskId", battles}, {"taskValue", count}}};
        // The second hunt uses the first one's codes plus 10, for the question as well as for the
        // answer.
        const Json details = Entry(Ask(NetProtocol::ON_LOAD_HUNT_TREASURE_DETAIL_INFO + second),
                                   NetCall::ON_LOAD_HUNT_TREASURE_DETAIL_INFO + second);
        return details["taskInfo"][1]["count"];
    };
    // On Monday the second hunt hasn't begun, so 5 battles count as 0. The login on Thursday takes
    // these 5 as the starting point, and a total of 7 then gives 7 - 5 = 2.
    world.clockOffset += (8 - world.Weekday()) * day;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(fought(5), 0);
    world.clockOffset += 3 * day;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(fought(7), 2);
}

}  // namespace
}  // namespace lordward::server
