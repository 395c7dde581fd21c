/*
 * Plays trial story levels through the server's requests and checks stars, coins and refusals. The
 * fixture first moves the clock on by whole days until Weekday() is 7. Fight chains three
 * requests, of which the last needs the battleId that the second returned, and the test's steps
 * build on each other's progress.
 */
#include <gtest/gtest.h>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct TrialStoryRequests : ChallengeRequests {
    TrialStoryRequests() {
        SetExperience(1500);
        while (world.Weekday() != 7) world.clockOffset += 86400;
    }

    Json Fight(int level, int hero, double lordHealth) {
        Ask(NetProtocol::TRIAL_STORY_EMBATTLE, {{"type", 1}, {"level", level}, {"team", {hero, 0}}});
        Json fields = {{"type", 1}, {"level", level}};
        fields.update({{"battleId", Entry(Ask(NetProtocol::TRIAL_STORY_FIGHT, fields),
                                          NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"]},
                       {"remainHp", lordHealth},
                       {"dogShit", 1200.5}});
        return Entry(Ask(NetProtocol::TRIAL_STORY_SUBMIT, fields), NetCall::LOAD_TRIAL_STORY_RESULT);
    }
};

TEST_F(TrialStoryRequests, ALevelOpensTheNextAndAHeroFightsOnceADay) {
    const Json second = {{"type", 1}, {"level", 2}};
    EXPECT_NE(Status(23604, second), 0);
    EXPECT_EQ(Fight(1, 70002, 1000)["star"], 3);
    EXPECT_EQ(Status(23604, second), 0);
    // Level 2 is open by now, so only the hero stands in the way: the next line fights it with
    // another one.
    EXPECT_TRUE(Fight(2, 70002, 1000).is_null()) << "he has fought today";
    // The submitted 1200.5 pays 1200 coins, without the fraction.
    EXPECT_EQ(Fight(2, 70009, 0)["coin"], 1200) << "a defeat pays for the damage";
    EXPECT_NE(Status(23601, second), 0) << "it isn't won with all stars";
    EXPECT_EQ(Status(23601, {{"type", 1}, {"level", 1}}), 0);
    EXPECT_EQ(Status(23601, {{"type", 1}, {"level", 1}}), 8805) << "three fights a day";
    PassDay();
    EXPECT_TRUE(Player()["trialStoryUsedHero"].empty());
}

}  // namespace
}  // namespace lordward::server
