/*
 * Tests the saved line-ups and the opening days of TeamChapterManager against small tables. Each
 * test starts from a fresh Init and then feeds in JSON or moves the clock, as the server would.
 */
#include "arena/team/team_chapter_manager.h"

#include <gmock/gmock.h>

#include "game_config_pvp_battle_function.pb.h"
#include "game_config_team_chapter.pb.h"
#include "player/player_test.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::Pointee;

// The second difficulty of copy 7 has neither days nor a battleCount, so the checks below pass on
// the values of the first. Copy 7 is listed before copy 3. The tables are given before Init, which
// reads them.
struct TeamChapterManagerTest : PlayerTest {
    TeamChapterManagerTest() {
        GiveTable<GameConfigPvpBattleFunction>("root { id: 10110101 } root { id: 10111101 }");
        GiveTable<GameConfigTeamChapter>(
            "root { id: 7 difficulty: 1 openTime: [1, 7] battleCount: 2 } root { id: 7 difficulty: 2 }"
            "root { id: 3 difficulty: 1 openTime: [2] battleCount: 2 }");
        PvpBattleLogManager::Instance().Init();
        Teams().Init();
    }

    static TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }
    static void Save(const std::string& entries) { Teams().SetTeamBattleFormationInfo(Json(entries)); }
};

TEST_F(TeamChapterManagerTest, LineUpsAreKeptByPlayAndSide) {
    int changes = 0;
    Teams().refreshTeamDel.Set([&] { ++changes; });
    // The attackers' side is given once as false and once as 0, and both must be understood. Play
    // 99 is missing from the function table, so its line-up must be dropped.
    Save(R"([{"playId":10110101,"camp":false,"formation":[0,5]},
             {"playId":10111101,"camp":0,"formation":[],"hideIndex":1},{"playId":99,"camp":0,"formation":[1]}])");
    EXPECT_THAT(Teams().GetChaptersBattleFormationInfo(PvpPlayId::Arena), Pointee(ElementsAre(0, 5)));
    EXPECT_FALSE(Teams().IsEmBattle(PvpPlayId::Arena, true)) << "only the attackers'";
    EXPECT_TRUE(Teams().IsEmBattle(PvpPlayId::PeakGame)) << "an empty one is saved, too";
    EXPECT_FALSE(Teams().IsEmBattle(99)) << "there is no such play";
    // The first line-ups to arrive don't count as a change.
    EXPECT_EQ(changes, 0);

    Save(R"([{"playId":10110101,"camp":true,"formation":[6]},{"playId":10111101,"camp":0,"formation":[2]}])");
    EXPECT_THAT(Teams().GetDefendBattleFormationInfo(PvpPlayId::Arena), Pointee(ElementsAre(6)));
    EXPECT_EQ(Teams().GetHidTeamIndex(PvpPlayId::PeakGame), 1) << "not told: as before";
    // Two entries in one message bring one call, not two.
    EXPECT_EQ(changes, 1);
}

TEST_F(TeamChapterManagerTest, CopiesOpenOnTheirDays) {
    constexpr std::int64_t day = 86400, sunday = 1797764400;  // 2026-12-20, 11:00: the same day in every zone
    GameManager::Instance().SetCurrentTime(sunday);
    EXPECT_TRUE(Teams().IsOpenTime(7));
    EXPECT_FALSE(Teams().IsOpenTime(3));
    EXPECT_THAT(Teams().GetDifficulty(7), ElementsAre(1, 2));
    // A single object instead of an array. Copy 7 has 2 rewards and 2 are taken, and copy 3 is
    // closed, so nothing is left.
    Teams().SetTeamChapterAwardCountInfo(Json(R"({"chapterId":7,"count":2})"));
    EXPECT_FALSE(Teams().IsOpenTime()) << "open, but its rewards are taken";

    // Tuesday, day 2: copy 3 opens and copy 7, with days 1 and 7, closes. The table order 7, 3 is
    // thereby turned round.
    GameManager::Instance().SetCurrentTime(sunday + 2 * day);
    Teams().TeamCopyListSort();
    EXPECT_THAT(Teams().GetTeamCopyList(), ElementsAre(3, 7)) << "what is open comes first";
    EXPECT_TRUE(Teams().IsOpenTime());
}

}  // namespace
}  // namespace lordward
