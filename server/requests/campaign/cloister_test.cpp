#include <gtest/gtest.h>

#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct CloisterRequests : ChallengeRequests {
    // At noon, as it is closed for a while each night.
    CloisterRequests() { world.clockOffset += world.NextDay() - world.Now() - 12 * 3600; }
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
    EXPECT_EQ(Entry(Ask(NetProtocol::LOST_CLOISTER_SWEEP),
                    NetCall::ON_LOST_CLOISTER_SWEEP)["cloisterInfo"]["currWave"],
              3);
}

TEST_F(CloisterRequests, RewardsAreClaimedOnce) {
    EXPECT_NE(Status(22706), 0) << "nobody has fought yet";
    for (int wave = 1; wave <= 5; ++wave) Fight(0);
    EXPECT_NE(Status(22708, {{"wave", 6}}), 0);
    const auto diamonds = ItemCount(Player(), 10000);
    EXPECT_EQ(Status(22708, {{"wave", 4}}), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds + 2 * 20);
    EXPECT_EQ(Status(22708, {{"wave", 2}}), AlreadyReceived);

    const auto gold = ItemCount(Player(), 10001);
    world.clockOffset += 4 * 3600;
    EXPECT_EQ(Status(22706), 0);
    EXPECT_EQ(ItemCount(Player(), 10001), gold + 3000);
    EXPECT_NE(Status(22706), 0);
}

}  // namespace
}  // namespace lordward::server
