/*
 * Checks how chapters and waves open, which wave comes next, and how many fights a day leaves, on
 * small tables written out here. Progress reaches the managers as JSON, through their own update
 * methods. Both managers are singletons, so the fixture fills them for each test and disposes of
 * them afterwards; otherwise the victories of one test would open chapters in the next.
 */
#include "campaign/chaos/chaos_story_manager.h"

#include "campaign/story/story_manager.h"
#include "chaotic_realm_entity.pb.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "game_config_chaotic_realm.pb.h"
#include "game_config_chaotic_realm_wave.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct ChaosStoryManagerTest : PlayerTest {
    ChaosStoryManagerTest() {
        // Chapter 1001 waits for a battle of the campaign: 110101 is wave 01 of chapter 1101.
        // Chapter 1002 waits for nothing, and 2001 for chapter 1001.
        GiveTable<GameConfigChaoticRealm>(
            "root { chapterId: 1001 level: 1 unlockChapterId: 110101 } root { chapterId: 1002 level: 1 }"
            "root { chapterId: 2001 level: 2 unlockDifficultyId: 1001 }");
        std::string waves;
        for (int chapter : {1001, 1002, 2001}) {
            for (int id : {1, 2}) {
                waves += FormatText("root {{ id: {0} parentId: {1} fightCount: 3 }} ", id, chapter);
            }
        }
        GiveTable<GameConfigChaoticRealmWave>(waves);
        StoryManager::Instance().Init();
        Chaos().Init();
        GlobalConfig::Instance().chaoticBuyCountLimit = 2;
    }
    ~ChaosStoryManagerTest() override {
        ChaosStoryManager::Dispose();
        StoryManager::Dispose();
    }

    static ChaosStoryManager& Chaos() { return ChaosStoryManager::Instance(); }
    static bool IsOpen(int chapter, int wave) {
        return Chaos().IsWaveOpen(*Chaos().GetChaosWave(chapter, wave));
    }
    static void Win(int chapter, int wave) {
        // FormatText turns doubled braces into single ones. Win(1001, 1) sends
        // {"data":{"chapterId":1001,"waves":[{"id":1,"star":2}]}}.
        Chaos().UpdateChaosInfo(Json(
            FormatText(R"({{"data":{{"chapterId":{0},"waves":[{{"id":{1},"star":2}}]}}}})", chapter, wave)));
    }
};

TEST_F(ChaosStoryManagerTest, ChaptersFollowTheCampaignAndTheLevelBelow) {
    EXPECT_FALSE(Chaos().IsLevelOpen(1));
    EXPECT_TRUE(Chaos().IsChapterOpen(*Chaos().GetChaosConfig(1002))) << "it waits for nothing";
    StoryManager::Instance().UpdateChapterInfo(Json(R"({"chapterId":1101,"waves":[{"id":1,"star":1}]})"));
    EXPECT_TRUE(Chaos().IsLevelOpen(1));
    EXPECT_FALSE(Chaos().IsLevelOpen(2));
    // The level above opens wave by wave: one victory in 1001 is enough for the first wave of
    // 2001.
    Win(1001, 1);
    EXPECT_TRUE(IsOpen(2001, 1));
    EXPECT_FALSE(IsOpen(2001, 2)) << "its counterpart isn't passed";
    EXPECT_FALSE(Chaos().IsLevelOpen(3)) << "there is none";
}

TEST_F(ChaosStoryManagerTest, TheFirstWaveThatIsNotPassedIsNext) {
    const auto next = [] {
        Chaos().SetCurMaxChaosWithLevel(1);
        return std::pair(Chaos().CurChaoticRealmWaveEntity->ParentId(),
                         Chaos().CurChaoticRealmWaveEntity->Id());
    };
    EXPECT_EQ(next(), std::pair(1001, 1));
    Win(1001, 1);
    Win(1001, 2);
    EXPECT_EQ(next(), std::pair(1002, 1));
    Win(1002, 1);
    Win(1002, 2);
    EXPECT_EQ(next(), std::pair(1002, 2)) << "all are passed";
}

TEST_F(ChaosStoryManagerTest, BoughtFightsCountForTheDay) {
    EXPECT_EQ(Chaos().GetChaosStoryFightCount(1001, 1), 3);
    Push(R"({"chaoticDailyCountInfo":[{"parentId":1001,"id":1,"count":3,"buy":1}]})");
    // Three fights of the table and one bought, less three fought, leave 3 + 1 - 3 = 1. Of the two
    // purchases allowed, one is left.
    EXPECT_EQ(Chaos().GetChaosStoryFightCount(1001, 1), 1);
    EXPECT_EQ(Chaos().GetChaosStoryBuyCount(1001, 1), 1);
    Win(1001, 1);
    EXPECT_EQ(Chaos().GetChaosStoryFightCount(1001, 1), 1) << "a victory's record has no counts";
    EXPECT_EQ(Chaos().GetChaosStoryFightCount(9001, 1), 0);
}

}  // namespace
}  // namespace lordward
