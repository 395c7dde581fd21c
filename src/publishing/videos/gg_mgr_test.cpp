/*
 * Feeds JSON and kit answers to GGMgr and checks the lookup of counts and the single reward for
 * each film. The tests share one GGMgr, so what one of them loads or stores is still there for the
 * next.
 */
#include "publishing/videos/gg_mgr.h"

#include <gtest/gtest.h>

#include "config/global_config.h"
#include "foundation/json_utility.h"
#include "publishing/mobile_sdk.h"
#include "publishing/videos/gg_type.h"

namespace lordward {
namespace {

struct FilmsTest : testing::Test {
    FilmsTest() {
        MobileSDK::Init();
        // Load ignores its data while the films are closed.
        GlobalConfig::Instance().videoA_dOpen = true;
    }
    GGMgr& films = GGMgr::Instance();
};

TEST_F(FilmsTest, BattlesAreCountedByKindAndTheRestByGoodToo) {
    const char* counts = R"({"adCountInfo":{"3":2,"102_5":1},"adCdTimeInfo":{"3_5":77}})";
    films.Load(JsonUtility::ToObject(counts));
    EXPECT_EQ(films.GetCount(GGType::CoinTrail, 5), 2);
    EXPECT_EQ(films.GetCount(GGType::PubTask, 5), 1);
    EXPECT_EQ(films.GetCount(GGType::PubTask, 6), 0);
    EXPECT_EQ(films.GetCoolTime(GGType::CoinTrail, 5), 77);
    // Trail has no limit in GetMaxCount, so 0 watched films already reach 0.
    EXPECT_TRUE(films.IsMaxCount(GGType::Trail)) << "it has no films of its own";
}

// The kit doesn't say which film its answer is about.
TEST_F(FilmsTest, OneFilmBringsOneReward) {
    std::string rewards;
    films.Show("first", [&] { rewards += "first "; });
    films.OnKitAnswer(false);
    films.OnKitAnswer(true);
    EXPECT_EQ(rewards, "") << "it was broken off";
    films.Show("first", [&] { rewards += "first "; });
    // Replaces the callback of the first film, which has had no answer yet.
    films.Show("second", [&] { rewards += "second "; });
    films.OnKitAnswer(true);
    films.OnKitAnswer(true);
    EXPECT_EQ(rewards, "second ");
}

}  // namespace
}  // namespace lordward
