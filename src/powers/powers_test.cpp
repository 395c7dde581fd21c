// The rules about powers that the client checks itself.
#include <gmock/gmock.h>

#include "game_config_buff.pb.h"
#include "game_config_lord_power_skill.pb.h"
#include "game_config_skill_level.pb.h"
#include "game_config_star_position.pb.h"
#include "heroes/lord_power_manager.h"
#include "heroes/skill_manager.h"
#include "player/player_test.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/lighting_costs.h"
#include "powers/codes/avalon_code_mgr.h"
#include "star_position_entity.pb.h"

namespace lordward {
namespace {

using testing::ElementsAre;

// The managers are shared instances that outlive a single test. Disposing of them here gives the
// next test fresh ones, so that likes, lit positions and skills don't carry over.
struct PowersRules : PlayerTest {
    ~PowersRules() override {
        AvalonCodeMgr::Dispose();
        StarAtlasMgr::Dispose();
        LordPowerManager::Dispose();
        SkillManager::Dispose();
    }
};

TEST_F(PowersRules, TheWishListOutlivesTheLogin) {
    AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    codes.Init();
    // The reply is empty both times, so the like found at the end can't come from it.
    codes.LoadCodeInfo(Json("{}"));
    codes.SetLike(1, 102, true);
    codes.SetLike(1, 103, true);
    codes.SetLike(1, 102, false);
    // Clearing and starting again stands for a new login. Before it 102 was liked and then
    // unliked, so only 103 may be left.
    codes.Clear();
    codes.Init();
    codes.LoadCodeInfo(Json("{}"));
    const auto* first = codes.GetAllAvalonCodeEntity().Get(1);
    EXPECT_THAT(codes.GetLikeAvalonCode(*first), ElementsAre(103));
}

// Position 4 comes after 3, and 3 after 2; two more rows lead in a circle.
TEST_F(PowersRules, ALightIsPaidWithAllDarkOnesBeforeIt) {
    GiveTable<GameConfigStarPosition>(R"(
        root { starAtlasId: 1 starPositionId: 1 }
        root { starAtlasId: 1 starPositionId: 2 front: 1 cost { type: 10074 num: 9 } }  # the next one counts
        root { starAtlasId: 1 starPositionId: 2 type: 1 front: 1 cost { type: 10074 num: 2 } }
        root { starAtlasId: 1 starPositionId: 3 type: 1 front: 2 cost { type: 10074 num: 3 } }
        root { starAtlasId: 1 starPositionId: 4 type: 2 front: 3 cost { type: 10073 num: 1 } cost { type: 10074 num: 4 } }
        root { starAtlasId: 1 starPositionId: 5 type: 1 front: 6 cost { type: 10074 num: 1 } }
        root { starAtlasId: 1 starPositionId: 6 type: 1 front: 5 cost { type: 10074 num: 1 } })");
    StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    atlases.Init();
    // Positions 1 and 2 are lit, which is where the chain back from position 4 has to stop.
    atlases.LoadHeroStarAtlas(Json(R"({"starAtlasInfo":[{"starAtlasId":1,"positions":[1,2]}]})"));
    EXPECT_EQ(atlases.GetStarAltasTotalRatingNum(1), 11);
    const auto price = [&](int position) {
        std::vector<std::pair<int, std::int64_t>> sums;
        for (const Reward& cost :
             LightingCosts(atlases.GetDarkChain(*atlases.GetStarPositionEntity(1, position))))
            sums.emplace_back(cost.type, cost.num);
        return sums;
    };
    // Positions 4 and 3 are dark, so their prices are added: 4 and 3 of item 10074 make 7, and the
    // single 10073 comes from position 4. The 2 for position 2 is not charged, as it is already
    // lit.
    EXPECT_THAT(price(4), ElementsAre(std::pair(10073, 1), std::pair(10074, 7)));
    // Positions 5 and 6 name each other as the one before. The chain has to end after taking each
    // once, which gives 1 + 1 = 2, rather than run for ever.
    EXPECT_THAT(price(5), ElementsAre(std::pair(10074, 2)));
    EXPECT_EQ(atlases.GetStarAtlasInfo(1)->ratingNum, 2);
}

TEST_F(PowersRules, ASkillsTextTellsTheNumbersOfItsBuffs) {
    GiveTable<GameConfigLordPowerSkill>("root { quality: 2 star: 3 skillId: 7 skillLevel: 1 }");
    GiveTable<GameConfigSkillLevel>("root { skillId: 7 level: 1 buffId: [71, 72] }");
    // The two buffs cover both ways to write a value: 0.15 after a 0 is expected as 15%, and 40
    // after a 1 as the plain number.
    GiveTable<GameConfigBuff>(R"(root { id: 71 hurtValue: [0, 0.15] duration: 2.5 }
                                 root { id: 72 hurtValue: [1, 40] })");
    LoadTables();
    SkillManager::Instance().Init();
    LordPowerManager& lord = LordPowerManager::Instance();
    lord.Init();
    const std::string text = "#A# for #T# s, then #A0#, #A1#";
    // The marks without a number are filled from buff 71, and #A0# from buff 72. There is no
    // further buff for #A1#, so that mark has to stay in the text.
    EXPECT_EQ(lord.GetPowerSkillDesc(text, 2, 0, 3), "15% for 2.5 s, then 40, #A1#");
    // No skill row has 4 stars, so the text comes back with all its marks.
    EXPECT_EQ(lord.GetPowerSkillDesc(text, 2, 0, 4), text);
}

}  // namespace
}  // namespace lordward
