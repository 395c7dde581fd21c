// The campaign as a new player meets it: against the stand-in server, from the map to a victory, a sweep and
// a box.
#include <gtest/gtest.h>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/units/hero_units.h"
#include "campaign/challenge_test.h"
#include "campaign/story/story_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "items/knapsack_manager.h"

namespace lordward {
namespace {

constexpr const char* campaign = R"(
tap storyBtn
wait 1_2
sleep 0.5
tap 1_2
wait WeakTipPanel
tap 1_1
wait wave_2
sleep 0.5
tap battleBtn
wait startBtn 60
sleep 0.5
drag hero_70009_name 1
sleep 0.5
drag hero_70003_name 2
sleep 0.5
drag hero_70005_name 3
sleep 0.5
tap startBtn
wait newMonsterTipWnd
sleep 0.5
tap Column/closeBtn
wait winWnd 200
wait star_2
wait RewardItem
sleep 1
tap btnGrid/quitGameBtn
wait sweepBtn 30
sleep 1
tap wave_1
tap allSweepBtn
wait StorySweepResultPanel
sleep 0.5
tap Column/closeBtn
wait PlayerLevelUpPanel
sleep 1.5
tap PlayerLevelUpPanel/closeBtn
sleep 0.5
tap box_0
wait RewardTipPanel
sleep 0.5
tap sureBtn
wait open_0
)";

TEST(StoryCampaign, ANewPlayerWinsSweepsAndOpensABox) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    const auto fightFast = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                     [](const Params&) { BattleManager::Instance().SetBattleTimeScale(6); });
    };
    EXPECT_EQ(PlaySteps(server, std::string(enterAsNewPlayer) + campaign, fightFast), 0);

    const StoryManager& story = StoryManager::Instance();
    EXPECT_EQ(story.GetStartCountByParentIdAndId(1101, 1), 3);
    EXPECT_TRUE(story.IsOpen(110102));
    EXPECT_EQ(story.GetElitesStoryCount(*story.GetWaveById(110101)), 0);
    const int ofFourLevels = 4 * 20;
    EXPECT_EQ(KnapsackManager::Instance().GetItemNum(KnapsackType::Power), 120 - 10 * 6 + ofFourLevels);
}

// Enters a fight against the first chapter's boss, wins it, and leaves it.
const std::string enterBoss = "tap 1_1\nwait battleBtn\nsleep 0.5\ntap battleBtn\n";
const std::string beatBoss =
    "wait startBtn 60\nsleep 0.5\ntap startBtn\nwait newMonsterTipWnd\nsleep 0.5\ntap Column/closeBtn\n"
    "wait winWnd 30\nsleep 2\n";
const std::string leaveBoss = "tap btnGrid/quitGameBtn\nsleep 2\n";

struct StoryBoss : ChallengeTest {
    StoryBoss()
        : ChallengeTest([](server::Json& player) {
              player["chapterInfo"] = {{{"chapterId", 1101},
                                        {"waves", {{{"id", 1}, {"star", 3}}, {{"id", 2}, {"star", 3}}}},
                                        {"recvInfo", server::Json::array()}}};
              player["storyTeam"] = {70009, 70003, 70005, 70002, 0, 0};
              // No new level is near.
              for (server::Json& item : player["bagInfo"]) {
                  if (item["type"] == 10004) item["num"] = 1400;
              }
          }) {}
};

// The next chapter has five battles. The boss, who can be fought three times a day, offers his reward then.
TEST_F(StoryBoss, OnlyTheFirstVictoryLeadsToTheNextChapter) {
    // Battles end as they begin, with an unhurt gate.
    const auto winAtOnce = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, [](const Params&) {
            BattleManager::Instance().agentManager->SendBattleEnd();
        });
    };
    EXPECT_EQ(PlaySteps(server,
                        enterAgain + "tap storyBtn\nwait 1_1\nsleep 0.5\n" + enterBoss + beatBoss +
                            "tap restartBtn\n" + beatBoss + leaveBoss +
                            "wait wave_5\ntap Sprite/closeBtn\nsleep 2\n" + enterBoss + beatBoss + leaveBoss +
                            "wait getRewardBtn\n",
                        winAtOnce),
              0);
}

}  // namespace
}  // namespace lordward
