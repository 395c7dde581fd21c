#include "config/global_config.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base_entity.pb.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "engine/core/loop.h"
#include "engine/core/test_data_folder.h"
#include "game_config_values.pb.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::Pair;

class GlobalConfigTest : public testing::Test {
  protected:
    ~GlobalConfigTest() override {
        GlobalConfig::Dispose();
        Loop::Step(0.1f);
    }

    void Load(std::initializer_list<std::pair<const char*, const char*>> values) {
        GameConfigValues table;
        for (const auto& [key, value] : values) {
            ValuesEntity* row = table.add_root();
            row->set_key(key);
            row->set_value(value);
        }
        VornDataManager::WriteData("GameConfigValues", table, VornDataManager::CONFIG_FILE_FORMAT);
        config_.Init();
    }

    TestDataFolder folder_;
    GlobalConfig& config_ = GlobalConfig::Instance();
};

TEST_F(GlobalConfigTest, AMissingKeyGivesTheDefaultAndAWrongNumberZero) {
    EXPECT_EQ(config_.treasurehuntIntegral, 10);
    EXPECT_EQ(config_.heartRate, 30);

    Load({{"heartRate", "abc"}, {"friendLimit", "5"}, {"friendLimit", " 45 "}, {"forceHurtRatio", "1.5E-1"}});
    EXPECT_EQ(config_.heartRate, 0);
    EXPECT_EQ(config_.friendLimit, 45);
    EXPECT_FLOAT_EQ(config_.forceHurtRatio, 0.15f);
    EXPECT_EQ(config_.treasurehuntIntegral, 0);
    EXPECT_EQ(config_.packShopCdTime, 15);
    EXPECT_EQ(config_.chatLimitTime, 604800);
    EXPECT_TRUE(config_.isChaosStoryBtnOpen);
}

TEST_F(GlobalConfigTest, KeysReachMembersOfOtherNamesAndTypes) {
    Load({{"ocietySuperGfitId", "7"},
          {"LordPowerParam1", "7"},
          {"techSpeedUpMinTime", "-5"},
          {"isChaosStoryBtnOpen", "-1"},
          {"artifactSwitch", "0"},
          {"heroQualitySelect", "[]"}});
    EXPECT_EQ(config_.societySuperGfitId, 7);
    EXPECT_EQ(config_.LordPowerParam1, 7.0f);
    EXPECT_EQ(config_.techSpeedUpMinTime, -5);
    EXPECT_FALSE(config_.isChaosStoryBtnOpen);
    EXPECT_EQ(config_.artifactSwitch, 0);

    config_.Clear();
    EXPECT_EQ(config_.artifactSwitch, 1);
    EXPECT_EQ(config_.heroQualitySelect, GlobalConfig::builtinQualities);
    EXPECT_EQ(config_.societySuperGfitId, 7);
}

TEST_F(GlobalConfigTest, ReadsListsAndMaps) {
    Load({{"trialHeroActiveCost", "[10,20,30]"},
          {"worldBossOpenTime", "[[12,0],[20,30]]"},
          {"buyPpReward", R"([{\"type\":10010,\"num\":60},{"type":10000}])"},
          {"battleSworldAttrParam", R"([{"attr":2,"ratio":1.5}])"},
          {"randomCheckpointEnergyCost", R"([{"type":5,"num":6}])"},
          {"mineNumberAddition", R"([{"num":1,"addition":5},{"num":3,"addition":20}])"},
          {"promotionGiftIcon", R"([{"key":5,"icon":7},{"key":5,"icon":9}])"},
          {"happyLotteryRewardCount", R"([{"level":3,"num":2},{"level":3,"num":4}])"},
          {"storyMapPosition", R"({"1":[{"x":10,"y":20},{"x":30,"y":40}]})"},
          {"sceneMusics", R"({"MainScene":"main_city"})"},
          {"buyGoldCost", "5"}});
    EXPECT_EQ(config_.GetHeroTrialActivationCost(7), 30);
    EXPECT_THAT(config_.worldBossOpenTime, ElementsAre(ElementsAre(12, 0), ElementsAre(20, 30)));
    ASSERT_EQ(config_.buyPpReward.size(), 2);
    EXPECT_EQ(config_.buyPpReward[0].Num(), 60);
    EXPECT_EQ(config_.buyPpReward[1].Num(), 0);
    EXPECT_EQ(config_.battleSworldAttrParam[0].Attr(), BaseEntity::Attack);
    EXPECT_EQ(config_.randomCheckpointEnergyCost.Get("num").GetInt(), 6);
    EXPECT_THAT(config_.mineNumberAddition, ElementsAre(Pair(1, 5), Pair(3, 20)));
    EXPECT_THAT(config_.promotionGiftIcon, ElementsAre(Pair(5, 9)));
    EXPECT_THAT(config_.happyLotteryRewardCount, ElementsAre(Pair(3, 2)));
    EXPECT_EQ(config_.GetStoryChapterPos(1, 2), Vector3(30, 40, 0));
    EXPECT_EQ(config_.GetStoryChapterPos(1, 0), Vector3(0));
    EXPECT_EQ(config_.GetSceneMusic("MainScene"), "main_city");
    EXPECT_EQ(config_.GetSceneMusic("Elsewhere"), "");
    EXPECT_TRUE(config_.buyGoldCost.empty());

    // The newer table lacks these keys: the first setting keeps its value.
    Load({{"heartRate", "5"}});
    EXPECT_EQ(config_.GetStoryChapterPos(1, 1), Vector3(10, 20, 0));
    EXPECT_TRUE(config_.trialHeroActiveCost.empty());
    EXPECT_THROW(Load({{"mineNumberAddition", R"([{"num":1},{"num":1}])"}}), WrongData);
}

TEST(SettingValues, ReadsClockTexts) {
    SettingValues values;
    values.Set("times", R"([["10:00","12:30"],["09:05"]])");
    EXPECT_THAT(values.GetGameIntArrayByServerTime("times"), ElementsAre(10, 0, 12, 30, 9, 5));
}

}  // namespace
}  // namespace lordward
