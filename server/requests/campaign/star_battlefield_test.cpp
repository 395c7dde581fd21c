/*
 * Fights star chapters through the requests, across changes of day, and checks rewards, conditions
 * and prices. Fight sets a condition that its line-up meets before each battle, since a new day
 * draws another one. The tests that aren't about battles set the player's record directly to reach
 * the state they need.
 */
#include <gtest/gtest.h>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct StarBattlefieldRequests : ChallengeRequests {
    // Fights with a line-up that meets all conditions but those for more heroes.
    int Fight(int chapter, int wave) {
        constexpr int atMostThreeCamps = 4;
        Player()["starChapter"]["conditionId"] = atMostThreeCamps;
        // The id is taken from the start's reply, as the result is accepted only for the battle
        // just begun.
        const Json start = Ask(P::ON_STAR_BATTLEFIELD_BATTLE);
        return Status(P::ON_SUBMIT_STAR_BATTLEFIELD_RESULT,
                      {{"battleId", Entry(start, NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"]},
                       {"chapterId", chapter},
                       {"waveId", wave},
                       {"isWin", 1}});
    }
    int Claim(int chapter) {
        return Status(P::ON_STAR_BATTLEFIELD_GET_PASS_REWARD, {{"chapterId", chapter}});
    }
};

TEST_F(StarBattlefieldRequests, APassedChapterOpensTheNextWithTheNextDay) {
    // The battle itself begins; it's the result for wave 2 that is refused while no wave is won.
    EXPECT_NE(Fight(1, 2), 0) << "the first wave comes first";
    for (int wave = 1; wave <= 3; ++wave) EXPECT_EQ(Fight(1, wave), 0);
    // Three of the four waves don't pass the chapter.
    EXPECT_NE(Claim(1), 0);
    EXPECT_EQ(Fight(1, 4), 0);
    EXPECT_EQ(Claim(1), 0);
    EXPECT_EQ(Claim(1), AlreadyReceived);
    // Chapter 2 is the current one by now, but its record comes with the change of day.
    EXPECT_NE(Fight(2, 1), 0);
    EXPECT_NE(Status(P::ON_STAR_BATTLEFIELD_REFRESH_CONDITION), 0) << "it would end with the day, unused";
    PassDay();
    EXPECT_EQ(Fight(2, 1), 0);
}

TEST_F(StarBattlefieldRequests, TheLastChapterIsFoughtAnewEachDay) {
    constexpr int last = 4;
    Player()["starChapter"]["currChapterId"] = last;
    // The change of day creates the record for the chapter set above.
    PassDay();
    for (int wave = 1; wave <= 4; ++wave) EXPECT_EQ(Fight(last, wave), 0);
    PassDay();
    EXPECT_TRUE(HasLetter("goals")) << "with what was in its chest";
    // The waves were emptied overnight, so the chapter has to be passed again.
    EXPECT_NE(Claim(last), 0);
    for (int wave = 1; wave <= 4; ++wave) EXPECT_EQ(Fight(last, wave), 0);
    // The chapter's own reward went out with the letter. What is paid here is the daily one, and a
    // second claim finds nothing left.
    EXPECT_EQ(Claim(last), 0);
    EXPECT_EQ(Claim(last), AlreadyReceived);
}

TEST_F(StarBattlefieldRequests, ALineUpMeetsTheConditionOfTheRound) {
    // These are ids of rows in the table of conditions, not their limits.
    constexpr int oneOfCamp3 = 2, noneOfCamp4 = 3, threeCamps = 5, twoMages = 7;
    struct Case {
        int condition, hero;
        bool isMet;
    };
    // Each line-up has a single hero, so the conditions for three camps and two mages fail by
    // number alone.
    for (const Case& c :
         {Case{oneOfCamp3, 70003, true}, Case{oneOfCamp3, 70002, false}, Case{noneOfCamp4, 70002, true},
          Case{noneOfCamp4, 70005, false}, Case{threeCamps, 70002, false}, Case{twoMages, 70005, false}}) {
        Player()["starChapter"]["conditionId"] = c.condition;
        Ask(P::ON_STAR_BATTLEFIELD_EMBATTLE, {{"teamInfo", {c.hero, 0, 0, 0, 0, 0}}});
        // The battles that begin are never ended; the next start just replaces the stored id.
        EXPECT_EQ(Status(P::ON_STAR_BATTLEFIELD_BATTLE) == 0, c.isMet) << c.condition << " " << c.hero;
    }
}

TEST_F(StarBattlefieldRequests, TheFirstNewConditionOfADayIsFree) {
    const auto diamonds = ItemCount(Player(), 10000);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(Status(P::ON_STAR_BATTLEFIELD_REFRESH_CONDITION), 0);
    // The first change costs nothing and the second 20, which shows that the price follows the
    // day's count.
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds - 20);
}

}  // namespace
}  // namespace lordward::server
