/*
 * Feeds ActivityManager messages in the server's form and then asks it for goals, red dots and
 * places. Tell sends a numbered notification through NetReceiveManager, while Push and Login carry
 * the player's own data. The fixture fills small tables, initialises the managers and logs in
 * before a test begins. States reduces the goals of an event to their states, in the order of
 * GetGoals, so that a test can compare them in one line.
 */
#include "activities/activity_manager.h"

#include "activities/event_ids.h"
#include "activities/prayer/pray_data_mgr.h"
#include "activities/task_manager.h"
#include "game_config_growth_feast.pb.h"
#include "game_config_permanent_activity.pb.h"
#include "game_config_recharge_bonus.pb.h"
#include "game_config_single_recharge.pb.h"
#include "game_config_task_score_box.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "shop/promotion/promotion_gift_data.h"
#include "social/rank_manager.h"

namespace lordward {
namespace {

using enum ActItemState;
using Long = LongTimeActivityEventId;
using Event = OperateEvenType;

struct ActivityManagerTest : PlayerTest {
    ActivityManagerTest() {
        GlobalConfig::Instance().currencyToVip = 10;
        // The type is the eventId that the messages carry. Type 1 has the targets 5 and 8, type 2
        // has 5, and type 4 has 5 and 10.
        GiveTable<GameConfigPermanentActivity>(
            "root { type: 1 gear: 1 target: 5 } root { type: 1 gear: 2 target: 8 }"
            "root { type: 2 gear: 1 target: 5 }"
            "root { type: 4 gear: 1 target: 5 } root { type: 4 gear: 2 target: 10 }");
        GiveTable<GameConfigRechargeBonus>(
            "root { gear: 0 target: 3 } root { gear: 1 target: 60 } root { gear: 2 target: 60 }");
        GiveTable<GameConfigSingleRecharge>("root { gear: 1 target: 60 finishCount: 3 }");
        GiveTable<GameConfigGrowthFeast>(
            "root { level: 3 target: 100 rewardInfo { type: 10000 num: 1 } }"
            "root { level: 3 target: 200 rewardInfo { type: 10000 num: 1 } }");
        Activities().Init();
        PromotionGiftData::Instance().Init();
        Login("{}");
        NetCmdManager::Instance().InitCmd();
    }

    static ActivityManager& Activities() { return ActivityManager::Instance(); }
    // The data goes into the message as raw JSON, so it must be a complete value itself, such as
    // [] or an object. Doubled braces in the format stand for single ones.
    static void Tell(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(FormatText(R"({{"notifyList":[{{"resCmd":{0},"data":{1}}}]}})", code, data)), false);
    }
    // A goal that the manager leaves out shortens the list, so a comparison checks the number of
    // goals as well as their states.
    static std::vector<ActItemState> States(int event) {
        std::vector<ActItemState> states;
        for (const ActivityGoal& goal : Activities().GetGoals(event)) states.push_back(goal.state);
        return states;
    }
    using States_ = std::vector<ActItemState>;
};

TEST_F(ActivityManagerTest, WhatCanBeTakenFollowsTheKindOfActivity) {
    // Level 6 passes the target of 5 and misses that of 8. The message's currentValue of 0 doesn't
    // hold back the level gift.
    Player().SetLevel(6);
    Tell(
        51806,
        R"([{"eventId":1,"currentValue":0,"receiveInfo":[]},{"eventId":2,"receiveInfo":[],"bought":false}])");
    EXPECT_EQ(States(Long::LevelGift), (States_{canReceive, noReach}));
    EXPECT_EQ(States(Long::GrowthFun), States_{noReach}) << "he doesn't own the fund";
    Tell(51806, R"([{"eventId":2,"receiveInfo":[],"bought":true}])");
    EXPECT_EQ(States(Long::GrowthFun), States_{canReceive});

    // Two days are done, and of today's 60 diamonds one is missing; then all three days are done.
    Tell(51804, R"([{"eventId":503,"endTime":2000000000,"show":1,"currentValue":1,"money":59,"finished":false,
                     "receiveInfo":[1]}])");
    EXPECT_EQ(States(Event::RechargeBonus), (States_{noReach, received, noReach}));
    EXPECT_FALSE(Activities().IsActivityCenterRed());
    const ActivityGoal today = Activities().GetGoals(Event::RechargeBonus)[2];
    EXPECT_LT(today.done, today.needed) << "rounding doesn't fill it";
    // This message names just the event and its money. The receiveInfo told before must survive
    // it, or gear 1 would no longer be received.
    Tell(51804, R"([{"eventId":503,"money":60}])");
    EXPECT_EQ(States(Event::RechargeBonus), (States_{noReach, received, canReceive}));
    EXPECT_TRUE(Activities().IsActivityCenterRed());
    // The end is exclusive: at exactly 2000000000 the event counts as over.
    GameManager::Instance().SetCurrentTime(2000000000);
    EXPECT_FALSE(Activities().IsActivityCenterRed()) << "the event is over, and its tab gone";

    // Two achieved and one received leave a reward waiting, so the step can be taken. Gear 9 has
    // no row in the fixture's table and gives no goal.
    Tell(51804, R"([{"eventId":502,"targets":[{"gear":1,"achieveCount":2,"receivedCount":1},{"gear":9}]}])");
    const auto goals = Activities().GetGoals(Event::SingleRecharge);
    ASSERT_EQ(goals.size(), 1u) << "a step without a row";
    EXPECT_EQ(goals[0].state, canReceive);
    EXPECT_EQ(goals[0].left, 2);
    // The row asks for 60, and currencyToVip is 10, so 60 / 10 = 6.
    EXPECT_EQ(goals[0].needed, 6) << "told in money";
}

TEST_F(ActivityManagerTest, PacksAreNewUntilTheyAreSeen) {
    EXPECT_FALSE(Activities().IsActivityCenterRed());
    // The offer has no items and still lights the dot, which tells of something unseen and not of
    // a reward.
    Tell(51803, R"({"endTime":2000000000,"items":[]})");
    EXPECT_TRUE(Activities().IsActivityCenterRed());
    EXPECT_FALSE(Activities().HasCentreReward()) << "a gold dot";
    Activities().SetPromotionSeen();
    EXPECT_FALSE(Activities().IsActivityCenterRed());
}

TEST_F(ActivityManagerTest, CampaignsCountAndRankingsHaveNoDot) {
    // A campaign's target is met by an equal value, as 500 meets "500". A ranking's target is a
    // span of places, and the end of "4-10" becomes lastPlace.
    Tell(51800, R"([{"eventId":1002,"endTime":2000000000,"value":500,"receivedInfo":[1],
                     "targets":[{"gear":1,"targetValue":"100"},{"gear":2,"targetValue":"500"}]},
                    {"eventId":2001,"endTime":2000000000,"value":5,
                     "targets":[{"gear":1,"targetValue":"4-10"}]}])");
    EXPECT_EQ(States(Event::SumCostMoney), (States_{received, canReceive}));
    EXPECT_EQ(States(Event::sumPayMoneyRank), States_{hide});
    EXPECT_EQ(Activities().GetGoals(Event::sumPayMoneyRank)[0].lastPlace, 10);
    EXPECT_FALSE(Activities().GetEventRed(Event::sumPayMoneyRank));
    // This list replaces the one before, so an empty one removes the campaigns.
    Tell(51800, "[]");
    EXPECT_EQ(States(Event::SumCostMoney), States_{});
}

TEST_F(ActivityManagerTest, PrayersHaveADotWhileABoxCanBeTakenOrOneIsPaid) {
    GiveTable<GameConfigTaskScoreBox>("root { id: 70 type: 7 targetScore: 200 }");
    TaskManager::Instance().Init();
    // The score stays at 200, the target of box 70, so the cases differ in the end time, the taken
    // boxes and the bag.
    const auto isRed = [](int endTime, const std::string& commonBoxes) {
        Tell(51804, FormatText(R"([{{"eventId":{0},"endTime":{1},"areaScore":200,"areaProgress":[{2}]}}])",
                               int{Event::PrayActivity}, endTime, commonBoxes));
        return PrayDataMgr::Instance().IsRed(Event::PrayActivity);
    };
    EXPECT_TRUE(isRed(2000000000, ""));
    EXPECT_FALSE(isRed(2000000000, "70"));
    // Box 70 stays taken in the next case, so the item in the bag is what lights the dot.
    Login(R"({"bagInfo":[{"type":10068,"num":1}]})");
    EXPECT_TRUE(isRed(2000000000, "70"));
    // The box can be taken again and the item is still in the bag, so the end time alone puts out
    // the dot.
    EXPECT_FALSE(isRed(1, "")) << "it is over";
}

TEST_F(ActivityManagerTest, TheChestFillsByTheClock) {
    Tell(51806, R"([{"eventId":4,"currentValue":609,"receiveInfo":[1]}])");
    EXPECT_EQ(States(Long::OnlineReward), (States_{received, noReach}));
    // No message arrives between the two checks. The second that passes on the clock counts on top
    // of the told 609, and that is enough for gear 2.
    GameManager::Instance().SetCurrentTime(now + 1);
    EXPECT_EQ(States(Long::OnlineReward), (States_{received, canReceive}));
}

TEST_F(ActivityManagerTest, FeastRewardsAddUp) {
    Push(R"({"growthFeastRecvInfo":["3-100"],"featLevel":3})");
    // This push leaves out "3-100" and featLevel, and brings a malformed entry and a null. What
    // the first push told must stay, and "3-200" must still be read.
    Push(R"({"growthFeastRecvInfo":["odd","3-200"],"weekDay":null})");
    for (const GrowthFeastEntity* row : Activities().GetFeastDict().Get(3)) {
        EXPECT_TRUE(Activities().IsFeastRewardRecv(*row)) << row->Target();
    }
    EXPECT_EQ(Activities().featLevel, 3);
}

TEST_F(ActivityManagerTest, ARankingOfTheFirstDaysPaysItsPlaces) {
    GlobalConfig::Instance().sevenDayRankActivityPeriod = 9;
    Push("{}");
    Player().serverPublishTime = now;
    Tell(51710,
         R"([{"rankType":1,"myRank":3,"status":2,"received":0},{"rankType":2,"myRank":3,"status":1}])");
    // Whether a place is paid depends on the reward rows of type 701. The expected value comes
    // from the same list, so the check holds with or without such rows.
    EXPECT_EQ(Activities().GetTabCanReceive(1),
              !RankManager::Instance().GetRankRewardListByType(701).empty());
    EXPECT_TRUE(Activities().GetTabRed(2)) << "not looked at today";
    Activities().SetClick(2);
    EXPECT_FALSE(Activities().GetTabRed(2));
    Tell(51712, R"({"rankType":1,"received":true})");
    EXPECT_FALSE(Activities().GetTabCanReceive(1));
    Activities().Clear();
    EXPECT_EQ(Activities().GetSevenRankData(1).MyRank, -1) << "the next account has places of its own";
}

}  // namespace
}  // namespace lordward
