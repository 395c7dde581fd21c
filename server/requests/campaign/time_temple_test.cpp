/*
 * Plays the time temple through its requests, winning waves, opening boxes and letting days pass,
 * and checks how the halls move on. The trainings and their refreshes are tested the same way.
 * Longer progress is written straight into a hall.
 */
#include <gtest/gtest.h>

#include "net/codes/campaign.h"
#include "net/codes/login.h"
#include "pvp/pvp_constants.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct TimeTempleRequests : ChallengeRequests {
    // Fight needs a saved line-up for this kind of battle, so each test starts with one.
    TimeTempleRequests() { SaveLineUp(PvpPlayId::CampTrial, {0, 0, 0, 70009}); }
    Json& Temple() { return Player()["timeTempleInfo"]; }
    int Win() { return EndPvpBattle(Ask(P::ON_BATTLE_TIME_TEMPLE)); }
};

TEST_F(TimeTempleRequests, EveryFifthWaveLeavesABoxAndEachDayHasItsHall) {
    for (int wave = 1; wave <= 4; ++wave) EXPECT_EQ(Win(), 0);
    EXPECT_NE(Status(P::ON_RECEIVE_TIME_TEMPLE_REWARD), 0);
    Win();
    EXPECT_EQ(Status(P::ON_RECEIVE_TIME_TEMPLE_REWARD), 0);
    EXPECT_EQ(Status(P::ON_RECEIVE_TIME_TEMPLE_REWARD), AlreadyReceived);
    PassDay();
    EXPECT_EQ(Temple()["currTrial"], 2);
    Win();
    EXPECT_EQ(Temple()["trialInfo"][0]["passedWave"], 5);
    EXPECT_EQ(Temple()["trialInfo"][1]["passedWave"], 1);
    // Moves the clock by two days with no request between them; the next request then has to make
    // up for both nights, from hall 2 over 3 to 1.
    world.clockOffset += 2 * 86400;
    Ask(P::GET_USER_INFO);
    EXPECT_EQ(Temple()["currTrial"], 1) << "nobody came on the third one's day";
}

TEST_F(TimeTempleRequests, AClearedHallBeginsAnewWithoutItsBoxes) {
    // All 30 waves are won, but the box of the last boss is still closed.
    Temple()["trialInfo"][0].update({{"passedWave", 30}, {"currWave", 31}, {"receivedWave", 25}});
    const auto openAgain = [this] {
        // Three halls take turns, so the first one is open again after three days.
        for (int day = 0; day < 3; ++day) PassDay();
        return Temple()["trialInfo"][0]["currWave"];
    };
    EXPECT_EQ(openAgain(), 31) << "its last box waits";
    EXPECT_EQ(Status(P::ON_RECEIVE_TIME_TEMPLE_REWARD), 0);
    EXPECT_EQ(openAgain(), 1);
    // receivedWave is still 30, so beating the boss of wave 5 again brings no box.
    for (int wave = 1; wave <= 5; ++wave) EXPECT_EQ(Win(), 0);
    EXPECT_EQ(Status(P::ON_RECEIVE_TIME_TEMPLE_REWARD), AlreadyReceived);
}

TEST_F(TimeTempleRequests, TrainingsAreCountedAndTheFirstRefreshIsFree) {
    const auto diamonds = ItemCount(Player(), 10000);
    EXPECT_EQ(Status(P::ON_TIME_TRIAL_REFRESH), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds);
    EXPECT_EQ(Status(P::ON_TIME_TRIAL_REFRESH), 0);
    // The second refresh of the day is the first one that costs anything.
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds - 20);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Status(P::ON_TIME_TRIAL), 0);
    EXPECT_EQ(Status(P::ON_TIME_TRIAL), DailyLimit);
}

}  // namespace
}  // namespace lordward::server
