/*
 * Checks three rules of the camps: the order in which they open, the grouping of waves by five,
 * and when a box waits. The fixture puts small tables in place before it calls Init, and the tests
 * that depend on progress pass it to Load as JSON.
 */
#include "campaign/time_temple/camp_trial_mgr.h"

#include "foundation/time_utility.h"
#include "game_config_time_temple.pb.h"
#include "game_config_time_temple_wave.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct CampTrialTest : PlayerTest {
    CampTrialTest() {
        std::string rows;
        // Bosses stand at waves 5 and 10, so the camp ends two waves behind its last boss.
        for (int wave = 1; wave <= 12; ++wave) {
            rows += FormatText("root {{ id: {0} trialType: 1 preId: {1} isBoss: {2} }} ", wave, wave - 1,
                               wave % 5 == 0 ? 1 : 0);
        }
        GiveTable<GameConfigTimeTempleWave>(rows);
        // The nextId values form a ring: 1, 2, 3 and back to 1.
        GiveTable<GameConfigTimeTemple>(
            "root { id: 1 nextId: 2 } root { id: 2 nextId: 3 } root { id: 3 nextId: 1 }");
        Temple().Init();
    }
    static CampTrialMgr& Temple() { return CampTrialMgr::Instance(); }
    static void Load(int open, int passed, int received) {
        Temple().Load(Json(FormatText(
            R"({{"timeTempleInfo":{{"currTrial":{0},"trialInfo":[{{"trialType":1,"passedWave":{1},"currWave":{2},"receivedWave":{3}}}]}}}})",
            open, passed, passed + 1, received)));
    }
};

TEST_F(CampTrialTest, CampsTakeTurns) {
    constexpr int day = 24 * 60 * 60;
    Load(2, 0, 0);
    const std::int64_t midnight = TimeUtility::GetCurrentDayUnix();
    EXPECT_EQ(Temple().GetOpenTime(2), 0);
    EXPECT_EQ(Temple().GetOpenTime(3), midnight + day);
    // Camp 1 is reached through the ring behind camp 3, hence two days.
    EXPECT_EQ(Temple().GetOpenTime(1), midnight + 2 * day);
}

TEST_F(CampTrialTest, FiveWavesStandTogether) {
    for (const auto& [wave, first] : {std::pair{0, 1}, {1, 1}, {5, 1}, {6, 6}, {10, 6}, {11, 11}}) {
        const std::vector<int> waves = CampTrialMgr::GetCurWaveList(wave);
        EXPECT_EQ(waves.front(), first) << wave;
        EXPECT_EQ(waves.size(), 5u);
    }
}

TEST_F(CampTrialTest, ABossLeavesABox) {
    // With 9 passed and 5 received, waves 6 to 9 hold no boss, so no box waits.
    for (const auto& [passed, received, hasBox] :
         {std::tuple{4, 0, false}, {5, 0, true}, {9, 5, false}, {10, 5, true}, {12, 10, false}}) {
        Load(1, passed, received);
        EXPECT_EQ(Temple().HasBox(1), hasBox) << passed << " " << received;
    }
    // The loop's last case left all 12 waves passed.
    EXPECT_TRUE(Temple().IsCurCampPassed());
}

}  // namespace
}  // namespace lordward
