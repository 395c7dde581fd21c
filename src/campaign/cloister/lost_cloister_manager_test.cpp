/*
 * Checks the manager's repeating waves, claim rules, server pushes and closed hours against small
 * tables. The fixture gives 100 equal wave rows, two bands of idle rewards and a reward for every
 * tenth wave, and the tests set or push the run that they need. Pushes go through the normal
 * receiving path, so that test calls InitCmd before the first Tell.
 */
#include "campaign/cloister/lost_cloister_manager.h"

#include "endless_cloister_wave_entity.pb.h"
#include "game_config_endless_cloister_drop.pb.h"
#include "game_config_endless_cloister_wave.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct LostCloisterManagerTest : PlayerTest {
    LostCloisterManagerTest() {
        std::string rows;
        for (int level = 1; level <= 100; ++level) {
            rows += FormatText("root {{ level: {0} rewardInfo {{ type: 10001 num: 10 add: 2.5 }} }} ", level);
        }
        GiveTable<GameConfigEndlessCloisterWave>(rows);
        GiveTable<GameConfigEndlessCloisterDrop>(
            "root { minWave: 1 maxWave: 9 } root { minWave: 10 maxWave: 300 }");
        GlobalConfig::Instance().limitCloisterWave = 50;
        GlobalConfig::Instance().cloisterFirstPassRewardLevel = 10;
        GlobalConfig::Instance().cloisterOneKeyGetRewardCount = 3;
        // Init collects pointers to the table rows, so the tables must be in place before it.
        Cloister().Init();
    }

    static LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }
    // The data is pasted in as raw JSON, so the text null becomes a JSON null and not a string.
    static void Tell(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(FormatText(R"({{"notifyList":[{{"resCmd":{0},"data":{1}}}]}})", code, data)), false);
    }
};

TEST_F(LostCloisterManagerTest, TheWavesBeginAnewWithoutTheFirstOnes) {
    // Wave 0 is treated as wave 1. Waves 101 and 251 both start a repeat and land on row 51, the
    // first one behind the limit of 50.
    for (const auto& [wave, row] : {std::pair{0, 1}, {1, 1}, {100, 100}, {101, 51}, {250, 100}, {251, 51}}) {
        EXPECT_EQ(Cloister().GetCurWaveEntity(wave)->Level(), row) << wave;
    }
    // Wave 100 is still in round 0, as 99 / 100 is 0. Wave 301 is in round 3: 10 + 7.5 is cut to
    // 17.
    for (const auto& [wave, gold] : {std::pair{100, 10}, {101, 12}, {201, 15}, {301, 17}}) {
        EXPECT_EQ(Cloister().GetRewardInfoList(wave).at(0).num, gold) << wave;
    }
}

TEST_F(LostCloisterManagerTest, FirstVisitsAreClaimedInTheirOrder) {
    EXPECT_FALSE(Cloister().CanRecvedFristReward()) << "the server has told nothing yet";
    Cloister().lostCloisterData.emplace();
    struct Case {
        int best, claimed, next, last;
        bool isAllOffered;
    };
    // With a best wave of 35 and no claims, waves 10, 20 and 30 wait, which just reaches the limit
    // of 3. Once 10 is claimed only two are left, and claiming all at once is no longer offered.
    for (const Case& test : {Case{9, 0, 10, 0, false}, Case{35, 0, 10, 30, true}, Case{35, 10, 20, 30, false},
                             Case{35, 30, 40, 0, false}}) {
        Cloister().lostCloisterData->highWave = test.best;
        Cloister().lostCloisterData->recvedMaxWaves = test.claimed;
        EXPECT_EQ(Cloister().GetNextRewardWave(), test.next) << test.best;
        EXPECT_EQ(Cloister().GetMaxRewardWave(), test.last) << test.best;
        EXPECT_EQ(Cloister().CanOneKeyGetReward(), test.isAllOffered) << test.best;
    }
    GlobalConfig::Instance().cloisterFirstPassRewardLevel = 0;
    EXPECT_FALSE(Cloister().CanRecvedFristReward()) << "there are no such rewards";
}

TEST_F(LostCloisterManagerTest, AnEntryWithoutARunKeepsTheOldOne) {
    NetCmdManager::Instance().InitCmd();
    // This push creates the run. Having currWave 4 makes 5 the wave to fight next.
    Tell(51500,
         R"({"rank":7,"cloisterInfo":{"currWave":4,"highWave":6,"battleArray":[70002],"buffInfo":[301]}})");
    // The rank is taken over although the run is null, while wave and cards stay.
    Tell(51501, R"({"rank":5,"cloisterInfo":null})");
    Tell(51501, "null");
    // Updates change the run in place, so this reference also sees the push that follows.
    const LostCloisterData& run = *Cloister().lostCloisterData;
    EXPECT_EQ(run.myRank, 5);
    EXPECT_EQ(run.battleWave, 5);
    EXPECT_EQ(run.buffInfo, std::vector{301});
    Tell(51501, R"({"currWave":5,"highWave":6})");
    EXPECT_EQ(run.battleWave, 6) << "the entry is the run itself";
}

TEST_F(LostCloisterManagerTest, ItIsClosedForAWhileEveryDay) {
    // Closed from midnight until five. The times below are the last closed minute and the first
    // open moment.
    GlobalConfig::Instance().endlessCloisterCdArea = {0, 0, 5, 0};
    const std::int64_t midnight = TimeUtility::GetCurrentDayUnix();
    GameManager::Instance().SetCurrentTime(midnight + 5 * 3600 - 60);
    EXPECT_FALSE(Cloister().IsOpenTime(false));
    GameManager::Instance().SetCurrentTime(midnight + 5 * 3600);
    EXPECT_TRUE(Cloister().IsOpenTime(false));
}

}  // namespace
}  // namespace lordward
