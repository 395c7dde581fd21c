#include <gtest/gtest.h>

#include "battle/battle_manager.h"
#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "net/platform_meta_data.h"
#include "server/requests/requests.h"

namespace lordward {
namespace {

struct CheatPanel : testing::Test {
    void Play(const std::string& steps) {
        const auto asTester = [] { PlatformMetaData::Instance().isDebugMode = true; };
        ASSERT_EQ(
            PlaySteps(server, std::string(enterAsNewPlayer) + "tap cheatBtn\nsleep 0.5\n" + steps, asTester),
            0);
    }
    server::Json Player() {
        server::Json player;
        server.Edit([&](server::World& world) { player = world.players.begin()->second; });
        return player;
    }

    TestDataFolder folder;
    server::GameServer server{{.tables = BINARY_DIR "/assets/Config", .testers = true}};
    CheatPanel() { server.Start(); }
};

TEST_F(CheatPanel, ChangesTheAccount) {
    constexpr int rune = 30011, emblem = 40025;
    Play(
        "type heroExperimentInput 3\ntap heroLvBtn\ntap angerBtn\nsleep 0.2\n"
        "type gotoGuideInput 20\ntap gotoGuideBtn\nsleep 0.2\n"
        "tap oneGetHeraldyBtn\ntap oneGetEmblemBtn\nsleep 0.5\n"
        "type idInput 10012\ntap addItemObj\nsleep 0.3\n"  // without a count nothing is added
        "type numInput 7\ntap addItemObj\nsleep 0.5\n"
        "type storyInput 110102\ntap Row/storyBtn\nsleep 0.5\n");
    const server::Json player = Player();
    EXPECT_EQ(server::ItemCount(player, 10012), 17);
    for (int item : {rune, emblem}) EXPECT_EQ(server::ItemCount(player, item), 100) << item;
    ASSERT_EQ(player["chapterInfo"].size(), 1);
    EXPECT_EQ(player["chapterInfo"][0]["waves"].size(), 2);
    EXPECT_EQ(player["guideInfo"].size(), 3);
    EXPECT_EQ(BattleManager::Instance().experimentLv, 3);
    EXPECT_TRUE(BattleManager::Instance().pveUseAnger);
}

TEST_F(CheatPanel, PlaysALogInWhichNothingIsLocked) {
    Play(
        "server fight\nwait PvpBattleResultPanel 300\nsleep 1\ntap closeBgBtn\nwait battleLogBtn 60\n"
        "sleep 1\ntype battleLogInput ../DebugConfig/PvpBattleLog\ntap battleLogBtn\n"
        "wait printBtn 60\nsleep 1.2\ntap rightGrid/stopBtn\nwait PvpBattleResultPanel 2\n");
}

}  // namespace
}  // namespace lordward
