/*
 * Checks by requests, as a client would send them, how deeds are counted for tasks and how the
 * rewards are paid. Each test sets up the player's data directly where the deeds themselves don't
 * matter, sends a request, and looks at its status, at the entries pushed with the reply or at the
 * stored player. A claim is tried before its condition holds and again after it was paid, so both
 * refusals are covered.
 */
#include <gtest/gtest.h>

#include "net/codes/activities.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

using TaskRequests = ChallengeRequests;

TEST_F(TaskRequests, WhatIsDoneCountsAndIsPaidOnce) {
    const Json daily = {{"taskId", 6}};
    EXPECT_NE(Status(NetProtocol::GET_DAILY_TASK_REWARD, daily), 0) << "nothing done yet";
    const Json reply = Ask(NetProtocol::BUY_COIN);
    EXPECT_EQ(Entry(reply, NetCall::ON_DAILY_UPDATE), (Json{{"taskId", 6}, {"taskValue", 1}}));
    EXPECT_EQ(Status(NetProtocol::GET_DAILY_TASK_REWARD, daily), 0);
    EXPECT_EQ(Status(NetProtocol::GET_DAILY_TASK_REWARD, daily), 2000);
    EXPECT_EQ(Player()["dailyTaskScore"], 10);

    // The claimed task brought 10 points, which are too few for this box, while 30 are enough. The
    // score is set by hand to spare the test the other tasks.
    const Json box = {{"id", 101}};
    EXPECT_NE(Status(NetProtocol::TASK_BOX_REWARD, box), 0) << "the score is too low";
    Player()["dailyTaskScore"] = 30;
    EXPECT_EQ(Status(NetProtocol::TASK_BOX_REWARD, box), 0);
    EXPECT_EQ(Status(NetProtocol::TASK_BOX_REWARD, box), BoxTaken);
    PassDay();
    EXPECT_TRUE(Player()["dailyTaskFinish"].empty());
}

// Each deed is one request that stands for several steps: ten draws, three levels for one hero,
// and energy for two friends. The task must grow by that number, not by 1.
TEST_F(TaskRequests, WhatIsDoneAtOnceCountsAsOftenAsStepByStep) {
    Player()["friends"] = {{"p1", {{"sentEnergyCount", 0}}}, {"p2", {{"sentEnergyCount", 0}}}};
    Player()["bagInfo"] = {{{"type", 10000}, {"num", 9999}}, {{"type", 10003}, {"num", 9999}}};
    const int hero = Player()["heroInfo"][0]["heroId"], level = Player()["heroInfo"][0]["level"];
    const struct {
        int code;
        Json fields;
        int task, times;
    } deeds[] = {
        {NetProtocol::ON_CALL_ALTAR, {{"drawType", 2}, {"isFree", 0}, {"count", 10}, {"useItem", 0}}, 7, 10},
        {NetProtocol::ON_HERO_ONE_UPGRADE, {{"heroId", hero}, {"targetLevel", level + 3}}, 5, 3},
        {NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL, Json::object(), 20, 2},
    };
    for (const auto& deed : deeds) {
        EXPECT_EQ(Entry(Ask(deed.code, deed.fields), NetCall::ON_DAILY_UPDATE),
                  (Json{{"taskId", deed.task}, {"taskValue", deed.times}}));
    }
}

TEST_F(TaskRequests, AMedalForWhatHeOwnedStaysWithHim) {
    // HEART is asked while he still has the equipment. After that all of it is decomposed, and the
    // achievement must be payable nevertheless.
    Ask(NetProtocol::HEART);
    Json attic = Json::array();
    for (const Json& piece : Player()["equipInfo"]) attic.push_back(piece["id"]);
    EXPECT_EQ(Status(NetProtocol::ON_DECOMPOSE_EQUIP, {{"ids", attic}}), 0);
    constexpr int fivePieces = 802;
    EXPECT_EQ(Status(NetProtocol::ACHIEVE_GET_TASK_REWARD, {{"id", fivePieces}}), 0);
}

TEST_F(TaskRequests, TheMainLineGoesOnStepByStep) {
    const Json first = {{"mainlineId", 1}};
    EXPECT_NE(Status(NetProtocol::GET_MAIN_LINE_TASK_REWARD, first), 0);
    Player()["chapterInfo"] = {{{"chapterId", 1}, {"waves", {{{"id", 1}, {"star", 3}}}}}};
    const Json news = Ask(NetProtocol::HEART);
    EXPECT_EQ(Entry(news, NetCall::ON_PLAYER_ADD)["mainlineInfo"]["value"], 1);
    EXPECT_EQ(Entry(news, NetCall::ON_WAR_TOKEN_INFO)[1]["currValue"], 1) << "the token of battles";
    EXPECT_EQ(Status(NetProtocol::GET_MAIN_LINE_TASK_REWARD, first), 0);
    // The payment moves the main line from task 1 to task 2, so a second claim for task 1 is
    // refused.
    EXPECT_EQ(Player()["mainlineInfo"]["id"], 2);
    EXPECT_NE(Status(NetProtocol::GET_MAIN_LINE_TASK_REWARD, first), 0);
}

}  // namespace
}  // namespace lordward::server
