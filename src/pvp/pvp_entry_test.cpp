/*
 * Checks the manager's line-ups and its list of team plays against small JSON pushes and table
 * rows, with the game's time set by hand.
 */
#include "battle_total_function_entity.pb.h"
#include "game_config_battle_total_function.pb.h"
#include "player/player_test.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp_battle_function_entity.pb.h"

namespace lordward {
namespace {

// Each test starts with a newly initialised manager, and Dispose keeps its state from reaching the
// next test.
struct PvpEntryTest : PlayerTest {
    PvpEntryTest() { Pvp().Init(); }
    ~PvpEntryTest() override { PvpBattleLogManager::Dispose(); }
    static PvpBattleLogManager& Pvp() { return PvpBattleLogManager::Instance(); }
};

TEST_F(PvpEntryTest, LineUpsAreKeptByTheirType) {
    // Nine zeros, the line-up expected for a type that has none.
    const std::vector<int> none(9);
    int heard = 0;
    Pvp().teamDel.Add([&] { ++heard; });
    // The first entry's type is no number; it must not keep the second from loading.
    Pvp().LoadTeamInfo(Json(R"([{"teamType":"odd"},{"teamType":3,"team":[1,0,2]}])"));
    EXPECT_EQ(Pvp().GetTeamInfoByType(3), std::vector({1, 0, 2}));
    EXPECT_EQ(Pvp().GetTeamInfoByType(2), none);

    Pvp().UpdateTeamInfo(Json(R"({"data":{"teamType":2,"team":[7]}})"));
    EXPECT_EQ(Pvp().GetTeamInfoByType(2), std::vector({7}));
    // This push has neither a data wrapper nor a team, and empties line-up 3.
    Pvp().UpdateTeamInfo(Json(R"({"teamType":3})"));
    EXPECT_EQ(Pvp().GetTeamInfoByType(3), none);
    EXPECT_EQ(heard, 1);
}

TEST_F(PvpEntryTest, TeamsFightWhatIsOpenNow) {
    GiveTable<GameConfigBattleTotalFunction>(
        "root { id: 50110101 maxPlayer: 3 isOpen: 1 unlockDay: 7 unlockTime: [20, 0, 21, 30] }"
        "root { id: 90110101 maxPlayer: 3 isOpen: 1 unlockDay: 7 unlockTime: [10, 0, 12] }"
        "root { id: 180110101 maxPlayer: 3 isOpen: 1 unlockDay: 7 unlockTime: [0, 0, 24, 0] }"
        "root { id: 90110102 maxPlayer: 1 isOpen: 1 unlockDay: 7 unlockTime: [0, 0, 24, 0] }"
        "root { id: 170110101 maxPlayer: 3 isOpen: 1 functionId: 68 unlockDay: 7 unlockTime: [0, 0, 24, 0] "
        "}");
    // The fixture's Init ran before the table was given, so the plays are loaded again.
    Pvp().Init();
    const auto open = [](int day, int hour, int minute) {
        GameManager::Instance().SetCurrentTime(
            TimeUtility::GetTime({.year = 2026, .month = 12, .day = day, .hour = hour, .minute = minute}));
        std::vector<int> ids;
        for (const PvpBattleFunctionEntity* play : Pvp().GetTeamPageList()) ids.push_back(play->Id());
        return ids;
    };
    // The three rows open from 0 to 24 are missing for reasons other than the hour.
    EXPECT_EQ(open(20, 21, 29), std::vector({50110101}));  // a Sunday
    // The closing minute is already outside: 21:29 is open, 21:30 is not.
    EXPECT_TRUE(open(20, 21, 30).empty());
    // The hour fits, but it is a Monday and the row names day 7.
    EXPECT_TRUE(open(21, 20, 0).empty());
}

}  // namespace
}  // namespace lordward
