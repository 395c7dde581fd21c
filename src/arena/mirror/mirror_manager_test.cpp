/*
 * Checks the manager's rules on two missions, two titles and two owned heroes. The fixture writes
 * the tables before Init reads them, and logs in last, because Init clears the progress.
 */
#include "arena/mirror/mirror_manager.h"

#include "game_config_mirror_trial.pb.h"
#include "game_config_mirror_trial_title.pb.h"
#include "hero_entity.pb.h"
#include "mirror_trial_entity.pb.h"
#include "mirror_trial_title_entity.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct MirrorTest : PlayerTest {
    MirrorTest() {
        GiveTable<GameConfigMirrorTrial>(
            "root { mission: 1 stars: 2 level: 10 } root { mission: 2 stars: 5 level: 50 }");
        // The first title starts at 0 by default, and both ranges contain 100, which shows which
        // row wins.
        GiveTable<GameConfigMirrorTrialTitle>(
            "root { id: 1 maxScore: 100 } root { id: 2 score: 100 maxScore: 199 }");
        Mirror().Init();
        // Hero 70002 just meets the first mission's 2 stars; 70003 has the level and more power,
        // but lacks a star.
        Login(R"({"heroInfo":[{"heroId":70002,"level":12,"starLevel":2,"battleSword":900},
                              {"heroId":70003,"level":60,"starLevel":1,"battleSword":5000}]})");
    }
    static MirrorManager& Mirror() { return MirrorManager::Instance(); }

    TestDataFolder folder;
};

TEST_F(MirrorTest, MissionsFollowEachOther) {
    EXPECT_EQ(Mirror().GetCurrBattleMission(70002), 1);
    EXPECT_TRUE(Mirror().IsFullBattle(70002));
    // Here the hero is a single object inside "data"; the later message has a list and no wrapper.
    Mirror().SetMirrorTrialInfo(Json(R"({"data":{"missionInfo":{"heroId":70002,"mission":1},"score":100}})"));
    EXPECT_EQ(Mirror().GetCurrBattleMission(70002), 2);
    EXPECT_FALSE(Mirror().IsFullBattle(70002)) << "he needs five stars for this one";
    EXPECT_EQ(Mirror().GetCurrTrialTitleInfo()->Id(), 1) << "the first of two that fit";
    Mirror().SetMirrorTrialInfo(Json(R"({"missionInfo":[{"heroId":70002,"mission":2}]})"));
    EXPECT_EQ(Mirror().GetHeroMirrorMission(70002), nullptr);
    EXPECT_EQ(Mirror().GetCurrBattleMission(70002), 0);
    // The last message named no score, so the 100 from before is gone.
    EXPECT_EQ(Mirror().myScore, 0);
}

TEST_F(MirrorTest, ReadyHeroesComeBeforeStrongOnes) {
    const auto hero = [](int id) -> const HeroEntity& {
        return *HeroManager::Instance().GetHeroConfigById(id);
    };
    EXPECT_TRUE(Mirror().IsBefore(hero(70002), hero(70003)));
    EXPECT_TRUE(Mirror().IsBefore(hero(70003), hero(70009))) << "he isn't the player's";
    // A hero must not precede himself, or the order would be invalid for sorting.
    EXPECT_FALSE(Mirror().IsBefore(hero(70002), hero(70002)));
}

}  // namespace
}  // namespace lordward
