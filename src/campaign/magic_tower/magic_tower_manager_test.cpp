/*
 * Tests how the manager merges updates and what it derives from them. The fixture supplies small
 * tables and runs Init; the tests then feed JSON through Load and read the manager's fields and
 * getters.
 */
#include "campaign/magic_tower/magic_tower_manager.h"

#include "game_config_magic_tower.pb.h"
#include "game_config_magic_tower_buff.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct MagicTowerTest : PlayerTest {
    MagicTowerTest() {
        std::string rows;
        // Of the twelve storeys just 5 and 10 have a box.
        for (int storey = 1; storey <= 12; ++storey) {
            rows += FormatText("root {{ storey: {0} level: 1 {1} }} ", storey,
                               storey % 5 == 0 ? "boxRewardInfo { type: 10000 num: 1 }" : "");
        }
        GiveTable<GameConfigMagicTower>(rows);
        GiveTable<GameConfigMagicTowerBuff>(
            "root { id: 11 starCost: 3 } root { id: 12 starCost: 1 } root { id: 13 starCost: 2 }");
        // Init reads the tables, so they are given first. It also clears what an earlier test has
        // left in the singleton.
        Tower().Init();
    }
    static MagicTowerManager& Tower() { return MagicTowerManager::Instance(); }
    static void Load(const std::string& info) { Tower().UpdataMagicTowerInfos(Json(info)); }
};

TEST_F(MagicTowerTest, AChangeLeavesWhatItDoesntName) {
    Load(R"({"maxStorey":2,"storeyInfo":{"1":3,"2":null,"3":2},"stars":4,
             "buffProp":[{"attr":4,"value":30}],"chooseBuff":[{"storey":7,"buffs":[11,12,99,13]}]})");
    // Names stars alone; all that is checked below besides stars must come from the first message.
    Load(R"({"stars":5})");
    EXPECT_EQ(Tower().stars, 5);
    EXPECT_EQ(*Tower().StarsOfStorey(1), 3);
    EXPECT_FALSE(Tower().StarsOfStorey(2)) << "never won";
    EXPECT_FALSE(Tower().StarsOfStorey(3)) << "above the highest";
    // The message names one attribute, but the other listed kinds are there with 0. Attribute 4
    // keeps its place in the manager's list, index 1.
    ASSERT_EQ(Tower().buffProp.size(), 8u);
    EXPECT_EQ(Tower().buffProp[1], (std::pair{4, 30.0f}));
    std::vector<int> costs;
    for (const auto* buff : Tower().GetStoreyChooseBuffByStorey(7)->buffs) costs.push_back(buff->StarCost());
    // The offer named 11, 12, 99, 13: 99 has no row and is dropped, the others are sorted by
    // price.
    EXPECT_EQ(costs, (std::vector{1, 2, 3}));
}

TEST_F(MagicTowerTest, ABoxOpensOnceItsStoreyIsPassed) {
    // Storey 5 must be passed, not just reached: its box is closed at 5 and open at 6. The cases
    // share one manager, so each sets both keys.
    for (const auto& [current, opened, box] :
         {std::tuple{5, "[]", 0}, {6, "[]", 5}, {10, "[5]", 0}, {11, "[5]", 10}, {11, "[5,10]", 0}}) {
        Load(FormatText(R"({{"curStorey":{0},"firstWinRecvInfo":{1}}})", current, opened));
        EXPECT_EQ(Tower().GetRewardBoxStorey(), box) << current << opened;
    }
}

TEST_F(MagicTowerTest, ASweepEndsWhereStarsWereMissed) {
    using enum MagicTowerSweepState;
    // Only the full-star storey varies; the current one stays 9, so 8 falls one short and 9 is
    // just enough.
    for (const auto& [full, state] : {std::pair{0, NoSweep}, {8, StoreyOut}, {9, CanSweep}}) {
        Load(FormatText(R"({{"curStorey":9,"fullStarStorey":{0}}})", full));
        EXPECT_EQ(Tower().SweepState(), state) << full;
    }
}

}  // namespace
}  // namespace lordward
