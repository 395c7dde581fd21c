/*
 * Plays one arena fight through the real panels and then checks what the managers hold. The script
 * moves a hero in the defending line-up, saves, fights, waits for the replay button and opens the
 * records. The checks rely on that order, since the log and the fight count come from the steps
 * before.
 */
#include "arena/arena/arena_manager.h"
#include "arena/team/team_chapter_manager.h"
#include "campaign/challenge_test.h"
#include "pvp/pvp_constants.h"
#include "vorn_arena_record_datas.pb.h"

namespace lordward {
namespace {

struct ArenaPlay : ChallengeTest {
    ArenaPlay() : ChallengeTest([](server::Json& player) { player["exp"] = 20000; }) {}
};

// A line-up is changed and saved, and the fight with its reward follows.
TEST_F(ArenaPlay, AFightCountsAndCanBeWatchedAgain) {
    EXPECT_EQ(
        Play(
            "open ArenaPanel\nsleep 1\ntap embattleBtn\nsleep 0.5\n"
            "drag teamEmbattlePitList_3/hero teamEmbattlePitList_7\nsleep 0.5\ntap saveEmbattleBtn\nsleep 1\n"
            "tap battleBtn\nsleep 0.5\ntap oneEmbattleBtn\nsleep 1\ntap saveEmbattleBtn\n"
            "wait rePlayBtn 120\nsleep 1\ntap closeBgBtn\nsleep 2\ntap recordBtn\nsleep 1\n"),
        0);
    const ArenaManager& arena = ArenaManager::Instance();
    EXPECT_EQ(arena.todayBattleCout, 1);
    EXPECT_EQ(ArenaManager::Instance().GetRecordDatas().arenalogs_size(), 1);
    const auto* defence = TeamChapterManager::Instance().GetDefendBattleFormationInfo(PvpPlayId::Arena);
    // Stops the test if there is no formation, because the next checks dereference it.
    ASSERT_TRUE(defence);
    EXPECT_NE(defence->at(7), 0) << "where he was pulled to";
    EXPECT_EQ(defence->at(3), 0) << "where the server had put him";
}

}  // namespace
}  // namespace lordward
