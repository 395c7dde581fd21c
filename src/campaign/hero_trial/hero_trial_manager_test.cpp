/*
 * Tests the draw by weight, the bookkeeping and order of called heroes, and the seconds that a
 * call brings. The hero tests share a fixture that sets up the manager and logs in a player with
 * two heroes of different growth.
 */
#include "campaign/hero_trial/hero_trial_manager.h"

#include "game_config_hero_trial_wave_monster.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

// The weights 5, none and 3 are drawn at the points 0 to 7. The first row gets the six points 0 to
// 5 instead of five, the last one gets 6 and 7, and the row without a weight gets none.
TEST(WeightedRows, TheFirstRowOfAWeightTakesOneDrawMore) {
    GameConfigHeroTrialWaveMonster table;
    ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(
        "root { id: 1 weight: 5 } root { id: 2 } root { id: 3 weight: 3 }", &table));
    WeightedRows<HeroTrialWaveMonsterEntity> rows;
    for (const auto& row : table.root()) rows.Add(row);
    std::vector<int> drawn;
    for (int point = 0; point < 8; ++point) drawn.push_back(rows.DrawAt(point)->Id());
    EXPECT_EQ(drawn, (std::vector{1, 1, 1, 1, 1, 1, 3, 3}));
}

struct HeroTrialTest : PlayerTest {
    HeroTrialTest() {
        // Init starts with a Clear, so the singleton carries no called heroes from one test into
        // the next.
        Trial().Init();
        NetCmdManager::Instance().InitCmd();
        Login(R"({"heroInfo":[{"heroId":70002,"level":12,"starLevel":2,"grade":1},
                              {"heroId":70003,"level":1,"starLevel":1,"grade":1}]})");
    }
    static HeroTrialManager& Trial() { return HeroTrialManager::Instance(); }
};

TEST_F(HeroTrialTest, CalledHeroesComeFirstAndAnEmptyListForgetsNobody) {
    // Count 1 with 0 seconds tells two things apart: the entry must survive the empty list, yet
    // the hero doesn't count as active.
    Trial().LoadHeroInfo(Json(R"({"trialHeroInfo":{"70002":{"count":1,"restTime":0}}})"));
    Trial().LoadHeroInfo(Json(R"({"trialHeroInfo":{}})"));
    EXPECT_EQ(Trial().GetHeroTrialActivationInfo(70002).count, 1);
    EXPECT_EQ(Trial().GetHadActivateHeroNum(), 0);
    Trial().UpdateHeroInfo(Json(R"({"data":{"70003":{"count":1,"restTime":40}}})"));
    EXPECT_EQ(Trial().GetHadActivateHeroNum(), 1);

    const auto hero = [](int id) -> const HeroEntity& {
        return *HeroManager::Instance().GetHeroConfigById(id);
    };
    // Both are owned, so the 40 seconds of 70003 against 0 decide before quality is looked at.
    EXPECT_TRUE(Trial().HeroCompare(hero(70003), hero(70002)));
    EXPECT_TRUE(Trial().HeroCompare(hero(70002), hero(70009))) << "he isn't the player's";
}

TEST_F(HeroTrialTest, SecondsGrowWithTheHero) {
    // Hero 70002 has level 12, star level 2 and grade 1. The cases give 60 + 10 * (2 + 1 + 12 / 5)
    // = 110, then 60 + 10 * 3 = 90 as a step of 0 drops the level, and 0 for a list that is too
    // short.
    for (const auto& [params, seconds] :
         {std::pair{std::vector{5, 10, 60}, 110}, {std::vector{0, 10, 60}, 90}, {std::vector{5, 10}, 0}}) {
        GlobalConfig::Instance().trialHeroActiveParams = params;
        EXPECT_EQ(HeroTrialManager::SecondsOfCall(70002), seconds);
    }
}

}  // namespace
}  // namespace lordward
