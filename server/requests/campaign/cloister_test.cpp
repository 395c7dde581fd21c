/*
 * Plays the cloister through its requests and checks both the replies and the saved player. Fight
 * starts a battle, takes the id from that reply and hands in a result under the same id, so the
 * tests build up progress by fighting first. They move time by adding to world.clockOffset or by
 * calling PassDay, because claims and the daily restart depend on it.
 */
#include <gtest/gtest.h>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

// The constructor lands twelve hours before the next day: at 18:00 six hours are left, and 6 - 12
// sets the clock back by six; at 9:00 it goes forward by three.
struct CloisterRequests : ChallengeRequests {
    // It is noon: the cloister is closed for a while each night.
    CloisterRequests() { world.clockOffset += world.NextDay() - world.Now() - 12 * 3600; }
    // The number becomes the length of a list of empty objects. Fight(0) is a victory, and any
    // monster left makes it a defeat.
    Json Fight(int monstersLeft) {
        const Json battle =
            Entry(Ask(NetProtocol::LOST_CLOISTER_BATTLE_START), NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"];
        return Entry(Ask(NetProtocol::LOST_CLOISTER_BATTLE_SAVA,
                         {{"battleId", battle},
                          {"energyArray", {10}},
                          {"monsterInfo", Json(std::size_t(monstersLeft), Json::object())},
                          {"buffInfo", {301}}}),
                     51501);
    }
};

TEST_F(CloisterRequests, OnlyAVictoryMovesTheRun) {
    EXPECT_EQ(Fight(3)["cloisterInfo"]["currWave"], 1);
    EXPECT_EQ(Fight(20)["isWin"], 0);
    EXPECT_EQ(Player()["cloister"]["currWave"], 1);
    // The second defeat reported 20 monsters, yet the 3 left by the first are still the ones
    // saved.
    EXPECT_EQ(Player()["cloister"]["monsterInfo"].size(), 3U);
    EXPECT_EQ(Status(22702, {{"battleId", "made up"}}), BadRequest);
}

TEST_F(CloisterRequests, TheNextDayBeginsAtTheTopAndPaysThePlace) {
    for (int wave = 1; wave <= 3; ++wave) Fight(0);
    EXPECT_EQ(Status(22704), 5404) << "there is nothing to sweep";
    PassDay();
    EXPECT_EQ(Player()["cloister"]["currWave"], 0);
    EXPECT_TRUE(HasLetter("ranking"));
    SetExperience(1500);
    // The sweep returns to wave 3, which the three victories had reached before the day put the
    // run back to 0.
    EXPECT_EQ(Entry(Ask(NetProtocol::LOST_CLOISTER_SWEEP),
                    NetCall::ON_LOST_CLOISTER_SWEEP)["cloisterInfo"]["currWave"],
              3);
}

TEST_F(CloisterRequests, RewardsAreClaimedOnce) {
    EXPECT_NE(Status(22706), 0) << "nobody has fought yet";
    for (int wave = 1; wave <= 5; ++wave) Fight(0);
    EXPECT_NE(Status(22708, {{"wave", 6}}), 0);
    const auto diamonds = ItemCount(Player(), 10000);
    // A claim for wave 4 also covers the waves below it: 2 * 20 diamonds come at once, and wave 2
    // then counts as received.
    EXPECT_EQ(Status(22708, {{"wave", 4}}), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds + 2 * 20);
    EXPECT_EQ(Status(22708, {{"wave", 2}}), AlreadyReceived);

    const auto gold = ItemCount(Player(), 10001);
    world.clockOffset += 4 * 3600;
    EXPECT_EQ(Status(22706), 0);
    EXPECT_EQ(ItemCount(Player(), 10001), gold + 3000);
    EXPECT_NE(Status(22706), 0);
}

TEST_F(CloisterRequests, ManyClaimsBringAsMuchAsOne) {
    Fight(0);
    const auto now = ItemCount(Player(), 11002);
    // 48 claims, 600 seconds apart, make 28800 seconds, or eight hours. What a claim leaves
    // unfinished has to carry over to the next, or the one item would not arrive.
    for (int claim = 0; claim < 48; ++claim) {
        world.clockOffset += 600;
        EXPECT_EQ(Status(NetProtocol::LOST_CLOISTER_HANGUP_REWARD), 0);
    }
    EXPECT_EQ(ItemCount(Player(), 11002), now + 1) << "in eight hours";
}

TEST_F(CloisterRequests, UntilOneIsChosenItsLineUpFollowsTheCampaigns) {
    const auto lineUp = [&] {
        return Entry(Ask(NetProtocol::LOST_CLOISTER_LOAD),
                     NetCall::ON_LOST_CLOISTER_LOAD)["cloisterInfo"]["battleArray"];
    };
    const Json chosen = {0, 70002, 0, 0, 0, 0};
    Player()["storyTeam"] = {70002, 0, 70003, 0, 0, 0};
    EXPECT_EQ(lineUp(), Player()["storyTeam"]);
    Player()["storyTeam"] = {0, 70003, 0, 70002, 0, 0, 70005};
    EXPECT_EQ(lineUp(), (Json{0, 70003, 0, 70002, 0, 0})) << "it has no seventh base";
    // From here on the cloister's own choice is sent, though storyTeam still holds something else.
    EXPECT_EQ(Status(NetProtocol::LOST_CLOISTER_BATTLE_ARRAY, {{"heroIds", chosen}}), 0);
    EXPECT_EQ(lineUp(), chosen);
}

}  // namespace
}  // namespace lordward::server
