/*
 * Checks the score arena's manager against small tables and hand-written server messages. The
 * fixture fills both tables before it calls Init on the manager, then sets up the commands so that
 * Receive can send a notification through the general handler. The manager is a singleton, so the
 * tests read their results from its public state.
 */
#include "arena/score/score_arena_manager.h"

#include "game_config_score_match_division.pb.h"
#include "game_config_summit_active_reward.pb.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {
namespace {

struct ScoreArenaTest : PlayerTest {
    ScoreArenaTest() {
        GiveTable<GameConfigScoreMatchDivision>(R"(root { id: 4 scoreMin: 3000 scoreMax: 3999 name: "d" }
            root { id: 1 scoreMin: 0 scoreMax: 1000 name: "a" } root { id: 2 scoreMin: 1000 scoreMax: 1999 name: "b" })");
        GiveTable<GameConfigSummitActiveReward>(
            "root { id: 1 score: 30 } root { id: 2 score: 60 } root { id: 3 score: 90 } root { id: 4 score: "
            "120 }");
        Arena().Init();
        NetCmdManager::Instance().InitCmd();
    }
    static ScoreArenaManager& Arena() { return ScoreArenaManager::Instance(); }
    // The data goes into the message as raw JSON, so it must itself be valid JSON: the text null
    // arrives as a JSON null, not as a string.
    static void Receive(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(R"({"sc":0,"notifyList":[{"resCmd":)" + std::to_string(code) + R"(,"data":)" + data + "}]}"),
            true);
    }

    TestDataFolder folder;
};

TEST_F(ScoreArenaTest, EveryScoreHasADivision) {
    // 1000 lies in both divisions 1 and 2, and division 1, the earlier row, wins. 2500 and 5000
    // lie in none and get the last row, id 2, while -5 gets the first row, id 4.
    for (const auto& [score, id] :
         {std::pair{1000, 1}, {1500, 2}, {3500, 4}, {5000, 2}, {2500, 2}, {-5, 4}}) {
        EXPECT_EQ(Arena().GetScoreMatchDivision(score)->Id(), id) << score;
    }
}

TEST_F(ScoreArenaTest, TheBarReachesEachBoxAtItsScore) {
    // The four boxes split the bar into quarters, with even steps between two boxes: 45 is halfway
    // from 30 to 60, so 0.25 + 0.125 = 0.375. Beyond 120 the bar stays full.
    for (const auto& [score, part] :
         {std::pair{0, 0.0f}, {15, 0.125f}, {30, 0.25f}, {45, 0.375f}, {120, 1.0f}, {500, 1.0f}}) {
        Arena().MyActivityScore = score;
        EXPECT_FLOAT_EQ(Arena().ActivityProgress(), part) << score;
    }
}

TEST_F(ScoreArenaTest, AChallengeIsToldOnlyToWhoeverIsLoggedIn) {
    const std::string challenge = R"({"id":"b1","createAt":90,"type":1,"battleName":"Ann","battleAreaId":7})";
    Receive(NetCall::SCORE_ARENA_DEFEND_TIP, challenge);
    EXPECT_EQ(Arena().GetRecordDatas().scorearenalogs_size(), 0);
    Arena().ReadLogFromFile();
    // A notification without data must add no entry, which is why the count below is 1.
    Receive(NetCall::SCORE_ARENA_DEFEND_TIP, "null");
    Receive(NetCall::SCORE_ARENA_DEFEND_TIP, challenge);
    ASSERT_EQ(Arena().GetRecordDatas().scorearenalogs_size(), 1);
    EXPECT_EQ(Arena().GetRecordDatas().lastlogtime(), 0) << "the player's own fight may be older";
}

TEST_F(ScoreArenaTest, AnOddOpponentCostsOnlyHimself) {
    // Opponent b has an object where a number belongs and is dropped, while a and c stay. The
    // 5000000000 of a doesn't fit into 32 bits.
    Receive(
        NetCall::SCORE_ARENA_ENEMY_INFO,
        R"([{"gpId":"a","battleSword":5000000000},{"gpId":"b","level":{}},{"gpId":"c","hideTeamIndex":0}])");
    ASSERT_EQ(Arena().enemies.size(), 2U);
    EXPECT_EQ(Arena().enemies[0].BattleSword, 5000000000);
    EXPECT_EQ(Arena().enemies[0].ShownTeam(), 0);
    // Team 0 is hidden here, so the next one is shown. Without a hidden index, as above, it is
    // team 0.
    EXPECT_EQ(Arena().enemies[1].ShownTeam(), 1);
}

}  // namespace
}  // namespace lordward
