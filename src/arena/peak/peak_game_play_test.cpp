/*
 * Plays the windows of the peak game by scripts of taps against the test server. A test first puts
 * the server into a stage and edits the player, then runs its script, which has to return 0, and
 * at last checks the client's managers or the server's world. The edits come before the script
 * because the windows load their data when they open.
 */
#include "arena/peak/out_game_manager.h"
#include "arena/score/score_arena_manager.h"
#include "campaign/challenge_test.h"
#include "peak_bet_record_datas.pb.h"
#include "server/peak/season.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {
namespace {

// Starts with a player who has enough experience and 300 of item 10069, the coin that UIBet
// stakes. The coins are pushed last into the bag; the test of the bet relies on that when it
// changes back().
struct PeakGamePlay : ChallengeTest {
    PeakGamePlay()
        : ChallengeTest([](server::Json& player) {
              player["exp"] = 170000;
              player["bagInfo"].push_back({{"type", 10069}, {"num", 300}});
          }) {}
    void Enter(int stage) {
        server.Edit([stage](server::World& world) { server::EnterPeakStage(world, stage); });
    }
};

// The player saves two teams, the fight ends, and the score arena counts it.
TEST_F(PeakGamePlay, AFightInTheScoreArenaCounts) {
    Enter(server::ScorePhase);
    // The fight runs to its end, hence the long limit of the wait for rePlayBtn. The records are
    // opened last, before their number is checked below.
    EXPECT_EQ(
        Play("open PeakGamePanel\nsleep 0.5\ntap scoreGameBtn\nsleep 1\ntap battleBtn\nsleep 0.5\n"
             "tap oneEmbattleBtn\nsleep 0.5\ntap chooseHidTeamBtnList_1\nsleep 0.3\ntap saveEmbattleBtn\n"
             "sleep 1\ntap battleBtn\nwait rePlayBtn 120\nsleep 1\ntap closeBgBtn\nsleep 2\ntap recordBtn\n"
             "sleep 0.5\n"),
        0);
    const ScoreArenaManager& arena = ScoreArenaManager::Instance();
    EXPECT_EQ(arena.MyFightCount, 1);
    EXPECT_GT(arena.MyActivityScore, 0);
    EXPECT_EQ(arena.GetRecordDatas().scorearenalogs_size(), 1);
}

// The player opens the boxes that today's fights have earned, and buys more fights.
TEST_F(PeakGamePlay, BoxesAreOpenedAndFightsBought) {
    Enter(server::ScorePhase);
    // Gives the activity and the fights directly on the server, which spares the test five real
    // fights.
    server.Edit([](server::World& world) {
        world.players.begin()->second["scoreArena"].update({{"activity", 70}, {"fightCount", 5}});
    });
    EXPECT_EQ(Play("open PeakGamePanel\nsleep 0.5\ntap scoreGameBtn\nsleep 1\n"
                   "tap boxParent/box(Clone)\nwait RewardTipPanel 10\nsleep 0.5\ntap sureBtn\nsleep 0.5\n"
                   "tap addBtn\nsleep 0.5\n"
                   "tap confirmBtn\nsleep 1\n"),
              0);
    // Looks at the server's own data, not the client's, so the box and the purchase count only if
    // the requests have arrived. One box was tapped and one purchase confirmed.
    server.Edit([](server::World& world) {
        const server::Json& arena = world.players.begin()->second["scoreArena"];
        EXPECT_EQ(arena["boxes"], server::Json({1}));
        EXPECT_EQ(arena["buyCount"], 1);
    });
}

// A poor player bets all his coins on a match of the finals; the next stage closes the bracket and decides
// the bet.
TEST_F(PeakGamePlay, ABetIsPlacedOnceAndDecidedByTheNextStage) {
    // UIBet caps both ends of the stake at the coins in the bag, so with 5 coins no more than 5
    // can be bet.
    server.Edit([](server::World& world) { world.players.begin()->second["bagInfo"].back()["num"] = 5; });
    Enter(server::Last32);
    // The stage changes in the middle of the script, which closes the open windows; that is why
    // PeakGamePanel is opened a second time before the list of bets.
    EXPECT_EQ(
        Play("open PeakGamePanel\nsleep 0.5\ntap outGameBtn\nsleep 1\ntap mLeftBtnList_1\nsleep 0.5\n"
             "tap seeTheGameBtn\nsleep 1\ntap betButton\nsleep 1\ntap defendItem\nsleep 0.3\ntap mSurBtn\n"
             "sleep 1\ntap BetPanel/mClose\nsleep 0.5\ntap LineupTip/close\nsleep 0.5\nserver stage 4\nsleep "
             "1\n"
             "open PeakGamePanel\nsleep 0.5\ntap outGameBtn\nsleep 1\ntap betBtn\nsleep 1\n"),
        0);
    const auto& bets = OutGameManager::Instance().GetBetRecordDatas().betinfologs();
    // The client noted the bet when it was placed and the server sent it later; one entry shows
    // that the two were merged.
    ASSERT_EQ(bets.size(), 1);
    EXPECT_EQ(bets[0].betnum(), 5);
    // WriteBet puts in -1 for isWin and 0 for logId, so these values can only come from the
    // server's entry with the result.
    EXPECT_GE(bets[0].iswin(), 0);
    EXPECT_GT(bets[0].logid(), 0);
}

}  // namespace
}  // namespace lordward
