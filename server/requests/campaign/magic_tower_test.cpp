/*
 * Climbs the tower with a saved line-up of one hero and checks stars, bonuses, boxes, resets and
 * sweeps. Each fight goes through the real challenge request, and its outcome is chosen by the
 * test.
 */
#include <gtest/gtest.h>

#include "net/codes/campaign.h"
#include "pvp/pvp_constants.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct MagicTowerRequests : ChallengeRequests {
    MagicTowerRequests() { SaveLineUp(PvpPlayId::MagicTower, {0, 0, 0, 70009}); }
    Json& Tower() { return Player()["magicTowerInfo"]; }
    // Passes the reply of the challenge on to EndPvpBattle and returns a status: 0 if all went
    // well, another number if the challenge was refused.
    int Fight(int storey, int level, bool isWin = true) {
        return EndPvpBattle(Ask(P::MAGIC_TOWER_CHALLENGE, {{"storey", storey}, {"level", level}}), isWin);
    }
};

TEST_F(MagicTowerRequests, StarsBuyABonusAndTheClimbGoesOn) {
    EXPECT_NE(Fight(2, 1), 0) << "the first storey comes first";
    EXPECT_EQ(Fight(1, 3, false), 0);
    EXPECT_EQ(Tower()["curStorey"], 1);
    EXPECT_EQ(Fight(1, 3), 0);
    EXPECT_EQ(Fight(2, 2), 0);
    // Level 3 brought three stars and level 2 brought two.
    EXPECT_EQ(Tower()["stars"], 5);
    EXPECT_NE(Fight(3, 1), 0) << "a bonus waits to be chosen";
    const Json cheapest = {{"storey", 2}, {"buffId", Tower()["chooseBuff"][0]["buffs"][0]}};
    // The first choice uses up the offer of storey 2, so the second finds none.
    EXPECT_NE(Status(P::MAGIC_TOWER_CHOOSE_BUFF, {{"buffInfos", {cheapest, cheapest}}}), 0) << "one a storey";
    // Offers are ordered by price, so the third costs three stars and leaves 2 of the 5.
    const Json dearest = Tower()["chooseBuff"][0]["buffs"][2];
    const Json choice = {{"buffInfos", Json::array({{{"storey", 2}, {"buffId", dearest}}})}};
    EXPECT_EQ(Status(P::MAGIC_TOWER_CHOOSE_BUFF, choice), 0);
    EXPECT_EQ(Tower()["stars"], 2);
    EXPECT_NE(Status(P::MAGIC_TOWER_CHOOSE_BUFF, choice), 0);
    EXPECT_EQ(Fight(3, 1), 0);
    EXPECT_EQ(Status(P::MAGIC_TOWER_REWARD_BOX, {{"storey", 3}}), 0);
    EXPECT_EQ(Status(P::MAGIC_TOWER_REWARD_BOX, {{"storey", 3}}), AlreadyReceived);
}

TEST_F(MagicTowerRequests, AfterAResetAllStarsAreSwept) {
    Fight(1, 3);
    Fight(2, 3);
    // Choosing nothing closes the offer of storey 2, without which storey 3 could not be fought.
    Ask(P::MAGIC_TOWER_CHOOSE_BUFF, {{"buffInfos", Json::array()}});
    Fight(3, 1);
    EXPECT_EQ(Status(P::MAGIC_TOWER_RESET), 0);
    EXPECT_EQ(Status(P::MAGIC_TOWER_RESET), DailyLimit);
    EXPECT_EQ(Status(P::MAGIC_TOWER_SWEEP), 0);
    // Storey 3 was won with one star only, so the sweep covers two storeys of three stars each and
    // stops before it.
    EXPECT_EQ(Tower()["curStorey"], 3);
    EXPECT_EQ(Tower()["stars"], 6);
    EXPECT_EQ(Tower()["maxStorey"], 3);
}

}  // namespace
}  // namespace lordward::server
