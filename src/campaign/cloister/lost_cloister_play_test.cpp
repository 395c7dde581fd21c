/*
 * Plays the cloister through its windows with scripted taps against a test server, then looks at
 * the run that the manager holds. One test breaks off a fight and comes back; the others let the
 * server's day change while the window is open, while heroes are placed and during a fight. The
 * fixtures write the saved run that each script starts from.
 */
#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "campaign/challenge_test.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "endless_cloister_wave_entity.pb.h"

namespace lordward {
namespace {

struct LostCloisterPlay : ChallengeTest {
    LostCloisterPlay()
        : ChallengeTest([](server::Json& player) {
              player["endlessCardRedPoint"] = 1;
              // Zeros are free bases, so the second one can take the hero that the script drags.
              player["cloister"]["battleArray"] = {70002, 0, 70003, 0, 70005, 0};
          }) {
        // At noon: the cloister is closed for a while each night.
        server.Edit(
            [](server::World& world) { world.clockOffset += world.NextDay() - world.Now() - 12 * 3600; });
    }
};

// Two waves are fought, and the second one is left before it ends: the run goes on after the first wave. A
// second hero takes the free base.
TEST_F(LostCloisterPlay, ARunGoesOnAtTheLastWaveThatWasWon) {
    // Wins the first wave with the added hero, starts the second and stops a second later, before
    // it is decided.
    EXPECT_EQ(
        Play("tap trialLandBtn\nsleep 0.5\ntap 25\nsleep 0.5\ntap battleBtn\nwait startBtn 60\nsleep 0.5\n"
             "drag hero_70009_name @641,307\nsleep 0.5\n"
             "tap startBtn\nwait winWnd 100\nsleep 1\ntap goOnBtn\nwait startBtn 60\nsleep 0.5\n"
             "tap startBtn\nsleep 1\n"),
        0);
    // Enters the cloister afresh, so the checks below see the run as it stands after coming back.
    EXPECT_EQ(Play("tap trialLandBtn\nsleep 0.5\ntap 25\nsleep 0.5\ntap lookBtn\nsleep 0.5\n"
                   "tap Row/closeBtn\nsleep 0.5\ntap rewardBtn\nsleep 0.5\n"
                   "tap RankingRewardPanel/closeBtn\n"),
              0);
    const LostCloisterData& run = *LostCloisterManager::Instance().lostCloisterData;
    EXPECT_EQ(run.battleArray, (std::vector{70002, 70009, 70003, 0, 70005, 0}));
    // The first wave is won and the broken one doesn't count, so the second is next.
    EXPECT_EQ(run.battleWave, 2);
    EXPECT_EQ(run.myRank, 11);
}

struct OldLostCloisterRun : ChallengeTest {
    OldLostCloisterRun()
        : ChallengeTest([](server::Json& player) {
              // Wave 4 is won and 5 would be next, so a return to wave 1 can be told apart. The
              // update merges these keys and leaves the rest of the cloister's data alone.
              player["cloister"].update(
                  {{"currWave", 4}, {"highWave", 4}, {"battleArray", {70002, 70003, 70005, 70009, 0, 0}}});
          }) {}
};

TEST_F(OldLostCloisterRun, BeginsAnewWithTheDayWhileItsWindowIsOpen) {
    EXPECT_EQ(Play("tap trialLandBtn\nsleep 0.5\ntap 25\nsleep 1\nserver day\nsleep 2\n"), 0);
    EXPECT_EQ(LostCloisterManager::Instance().lostCloisterData->battleWave, 1);
}

TEST_F(OldLostCloisterRun, BeginsAnewWithTheDayWhileHeroesArePlaced) {
    // The run's wave number wouldn't show whether the battle on the field was set up anew, so the
    // wave really fought is noted when the fight starts.
    const void* fought = nullptr;
    const auto listen = [&fought] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, [&fought](const Params&) {
            fought = GameMgr::Instance()->Layout().waves.at(0);
        });
    };
    // The start button is awaited a second time, because the new day sets the battle up again.
    EXPECT_EQ(PlaySteps(server,
                        enterAgain + "tap trialLandBtn\nsleep 0.5\ntap 25\nsleep 1\ntap battleBtn\n"
                                     "wait startBtn 60\nsleep 0.5\nserver day\nsleep 3\n"
                                     "wait startBtn 60\nsleep 0.5\ntap startBtn\nsleep 2\n",
                        listen),
              0);
    // Compares addresses: the layout must point to the first wave's own row in the table.
    EXPECT_EQ(fought, &LostCloisterManager::Instance().GetCurWaveEntity(1)->Waves()[0]);
}

TEST_F(OldLostCloisterRun, AFightGoesOnPastMidnight) {
    EXPECT_EQ(
        Play("tap trialLandBtn\nsleep 0.5\ntap 25\nsleep 1\ntap battleBtn\nwait startBtn 60\nsleep 0.5\n"
             "tap startBtn\nsleep 3\nserver day\nsleep 3\n"),
        0);
    // Once a fight has begun, RecvLoadInfo no longer counts the player as placing heroes and
    // leaves the battle alone.
    EXPECT_TRUE(BattleManager::Instance().gameStart);
}

}  // namespace
}  // namespace lordward
