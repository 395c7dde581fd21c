// Tests of the challenges whose monsters are drawn at random.
#include <gtest/gtest.h>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct CheckpointRequests : ChallengeRequests {
    // Starts a fight for the given vitality and reports the share of monsters slain. The result is
    // null if the reply holds no reward entry, as with a cost that fits no plan.
    Json Fight(int cost, int percent) {
        const Json start =
            Ask(P::ON_RANDOMPOINT_BATTLE_START, {{"teamInfo", {70002, 0}}, {"costEnergy", cost}});
        return Entry(Ask(P::ON_SUBMIT_BATTLE_RESULT,
                         {{"battleId", Entry(start, NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"]},
                          {"damageInfo", {{"killPercent", percent}}}}),
                     NetCall::ON_RANDOM_BATTLE_END_REWARD);
    }
};

TEST_F(CheckpointRequests, WhoSlaysAllGoesOn) {
    Ask(P::HEART);
    EXPECT_EQ(Fight(5, 10)["rewardInfo"].size(), 0u);
    EXPECT_EQ(Player()["randomCheckpoint"]["id"], 1);
    EXPECT_EQ(Fight(10, 100)["rewardInfo"][0]["num"], 1600) << "twice the vitality, twice the reward";
    EXPECT_EQ(Player()["randomCheckpoint"]["id"], 2);
    EXPECT_TRUE(Fight(7, 100).is_null()) << "there is no such plan";
    // The fights cost 5 and 10, and the refused plan of 7 took nothing, so 45 of 60 are left.
    EXPECT_EQ(ItemCount(Player(), 10043), 45);
    world.clockOffset += 601;
    Ask(P::HEART);
    EXPECT_EQ(ItemCount(Player(), 10043), 46);
}

TEST_F(CheckpointRequests, VitalityGrowsWhileThePlayerIsAway) {
    Ask(P::HEART);
    Fight(10, 0);
    world.clockOffset += 3 * hour;
    const Json player = Entry(Ask(P::GET_USER_INFO), NetCall::SERVER_CREATE_USER_INFO);
    // The fight left 50. At one point in ten minutes, three hours would bring 18 more, but growth
    // stops at 60.
    EXPECT_EQ(ItemCount(player, 10043), 60);
}

TEST_F(CheckpointRequests, NobodyPaysForALesserMapThanTheLast) {
    // Sets the map anew before each request, so that no case depends on the map an earlier change
    // left behind.
    const auto changeFrom = [&](int map) {
        Player()["randomCheckpoint"]["id"] = map;
        return Status(P::ON_REFRESH_PASS);
    };
    EXPECT_EQ(changeFrom(12), 0) << "he can't clear it";
    Player()["checkpointReached"] = 12;
    // With 12 reached, map 11 may still be changed but map 12 may not, although the same map 12
    // was changed freely before it was reached.
    EXPECT_EQ(changeFrom(11), 0);
    EXPECT_NE(changeFrom(12), 0);
}

TEST_F(CheckpointRequests, ABoxCostsStars) {
    EXPECT_EQ(Status(P::ON_OPEN_BOX), NotEnoughItems);
    // This fight earns just as many stars as one box costs, which is why none are left afterwards.
    Fight(5, 70);
    EXPECT_EQ(Status(P::ON_OPEN_BOX), 0);
    EXPECT_EQ(ItemCount(Player(), 10044), 0);
}

struct HeroTrialRequests : ChallengeRequests {
    // Returns the whole reply, so that a test can read its status or its entries. If the hero has
    // not been called, the start is refused and stores no battle, and so the result is refused
    // too.
    Json Fight(int hero, int score) {
        const Json start = Ask(P::HERO_TRIAL_ON_BATTLE, {{"teamInfo", {hero, 0}}});
        return Ask(
            P::HERO_TRIAL_SUBMIT_BATTLE_RESULT,
            {{"battleId", Entry(start, NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"]}, {"score", score}});
    }
};

TEST_F(HeroTrialRequests, ACallLastsForOneFight) {
    EXPECT_NE(Fight(70002, 100)["sc"], 0) << "nobody has called him";
    EXPECT_EQ(Status(P::HERO_TRIAL_ACTIVATION_HERO, {{"heroId", 70002}}), 0);
    const Json end = Fight(70002, 100000);
    EXPECT_EQ(Entry(end, NetCall::HERO_TRIAL_UPDATE_RANK_INFO)["myGroupRank"], 1);
    EXPECT_EQ(Entry(end, NetCall::HERO_TRIAL_UPDATE_HERO_INFO)["70002"]["restTime"], 0);
    // The fight before used up the time, so the same hero needs a new call.
    EXPECT_NE(Fight(70002, 100)["sc"], 0);

    // Counted beforehand, since the player may already have other letters.
    const std::size_t letters = Player()["mails"].size();
    PassDay();
    EXPECT_GT(Player()["mails"].size(), letters) << "the place is paid";
    EXPECT_EQ(Player()["heroTrial"]["groupScore"], 0);
    EXPECT_EQ(Player()["trialHeroInfo"]["70002"]["count"], 0);
}

}  // namespace
}  // namespace lordward::server
