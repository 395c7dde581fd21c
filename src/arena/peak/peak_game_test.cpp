/*
 * Tests the stages, the time range and the bet log by handing JSON to the code directly, without
 * windows or a played match. The stage tests watch both managers, since a new stage in
 * PeakGameManager also changes OutGameManager. The log test follows a bet through the states it
 * can have, in the order in which they occur.
 */
#include "arena/peak/bet_log.h"
#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/peak/ui_bet_recording.h"
#include "foundation/time_utility.h"
#include "peak_bet_record_datas.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

// The managers are singletons and outlive a test, so both are started anew for each one; otherwise
// a stage left by an earlier test would decide whether onStage fires.
struct PeakGameTest : PlayerTest {
    PeakGameTest() {
        Peak().Init();
        OutGameManager::Instance().Init();
    }
    static PeakGameManager& Peak() { return PeakGameManager::Instance(); }

    // As a member it is built before the constructor's body runs, so it is there before the
    // managers start.
    TestDataFolder folder;
};

TEST_F(PeakGameTest, OnlyANewStageClosesWhatIsOpen) {
    int closed = 0;
    Peak().onStage.Add([&closed] { ++closed; });
    // From stage 0 to 3: the first firing. The two messages after it repeat the stage or leave it
    // out, so the count stays at 1 and the match number 7 survives.
    Peak().SetState(Json(R"({"processStatus":3,"groupBattleCount":64})"));
    OutGameManager::Instance().myTeamId = 7;
    Peak().SetState(Json(R"({"processStatus":3,"betStatus":3})"));
    Peak().SetState(Json(R"({"scoreMatchEndTime":99})"));
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(OutGameManager::Instance().myTeamId, 7);
    EXPECT_FALSE(OutGameManager::Instance().isKingGame);
    // A new stage and one player too few for two groups: onStage fires again, the match is
    // forgotten and the kings' group is chosen.
    Peak().SetState(Json(R"({"processStatus":4,"groupBattleCount":63})"));
    EXPECT_EQ(closed, 2);
    EXPECT_EQ(OutGameManager::Instance().myTeamId, 0);
    EXPECT_TRUE(OutGameManager::Instance().isKingGame) << "there are no others";
}

TEST_F(PeakGameTest, BothEndsBelongToAWindow) {
    // The times in the table are seconds from ten o'clock: -1 is 09:59:59, 36000 is exactly
    // 20:00:00 and still inside, 36001 is one second too late.
    const std::int64_t ten = TimeUtility::GetSomeDayUnix(now) + 10 * 3600;
    for (const auto& [range, time, isOpen] : {std::tuple{"", 0, true},
                                              {"10:00", 0, true},
                                              {"10:00-20:00", -1, false},
                                              {"10:00 - 20:00", 0, true},
                                              {"10:00-20:00", 36000, true},
                                              {"10:00-20:00", 36001, false}}) {
        GameManager::Instance().SetCurrentTime(ten + time);
        EXPECT_EQ(PeakGameManager::Checkime(range), isOpen) << range << " " << time;
    }
}

// An entry as the server's history has it. With id "0" and isWin -1 it looks like a bet that the
// client has just noted itself.
std::string Bet(const std::string& id, int time, int isWin) {
    return R"({"id":")" + id +
           R"(","attack":{"gpId":"a"},"defend":{"gpId":"d","name":"Ann"},"betId":"d","teamId":3,)" +
           R"("groupName":"king","isWin":)" + std::to_string(isWin) + R"(,"createAt":)" +
           std::to_string(time) + "}";
}

TEST_F(PeakGameTest, ABetStandsThereOnceFromThePromiseToItsEnd) {
    auto log = LoadBetLog();
    MergeBetLog(*log, Json("[" + Bet("7", 100, 1) + "]"));
    MergeBetLog(*log, Json("[" + Bet("0", 205, -1) + "]"));
    EXPECT_LT(TimeOfNews(*log), 205) << "the server hasn't told how it went";
    // The server's entry has another id and an earlier time than the client's, 200 against 205,
    // and must still replace it. Being open, it still holds TimeOfNews below 200.
    MergeBetLog(*log, Json("[" + Bet("8", 200, -1) + "]"));
    EXPECT_LT(TimeOfNews(*log), 200);
    MergeBetLog(*log, Json("[" + Bet("8", 200, 0) + "]"));

    // Read again from storage, so the checks cover what was saved and not just what was in memory.
    // Of the four entries merged, bets 8 and 7 are left, the newer one first.
    log = LoadBetLog();
    ASSERT_EQ(log->betinfologs_size(), 2);
    EXPECT_EQ(log->betinfologs(0).id(), "8");
    EXPECT_EQ(TimeOfNews(*log), 200);
    // Both bets have the same players and target and differ in isWin, so the sentence has to tell
    // the result.
    EXPECT_NE(OutGameRecordItem::Sentence(log->betinfologs(0)),
              OutGameRecordItem::Sentence(log->betinfologs(1)))
        << "one was won";
}

}  // namespace
}  // namespace lordward
