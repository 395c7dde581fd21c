#include <gtest/gtest.h>

#include "battle/battle_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "server/game_server.h"

namespace lordward {
namespace {

// A rich player, soon after the world boss has come.
struct BossesPlay : testing::Test {
    BossesPlay() {
        server.Start();
        server.Edit([](server::World& world) { world.clockOffset = 420 - world.Now() % 3600; });
    }

    // Fights from that window, sees the result, and comes back.
    server::Json Fight(const std::string& window) {
        const std::string steps =
            std::string(enterAsNewPlayer) + "open " + window +
            "wait startBtn 60\nsleep 1\ntap startBtn\nsleep 0.7\ntap confirmBtn\n"
            "wait quitGameBtn 400\nsleep 1\ntap quitGameBtn\nwait coolBtn 30\nsleep 1\n";
        EXPECT_EQ(PlaySteps(server, steps,
                            [] {
                                QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, [](const Params&) {
                                    BattleManager::Instance().SetBattleTimeScale(6);
                                });
                            }),
                  0);
        server::Json player;
        server.Edit([&](server::World& world) { player = world.players.begin()->second; });
        return player;
    }

    TestDataFolder folder;
    server::GameServer server{{.tables = BINARY_DIR "/assets/Config", .veterans = true}};
};

TEST_F(BossesPlay, AFightAgainstTheWorldBossCounts) {
    const server::Json player = Fight("WorldBossPanel\nsleep 1\ntap fightBtn\n");
    ASSERT_EQ(player["worldBossVisit"]["hits"].size(), 1);
    EXPECT_GT(player["worldBossVisit"]["hits"][0]["injury"], 0);
    EXPECT_EQ(player["worldBoss"]["count"], 1);
}

TEST_F(BossesPlay, ARedDotCallsWhoeverNeverFoughtTheWorldBoss) {
    EXPECT_EQ(PlaySteps(server, enterAsNewPlayer + "wait worldBossBtn/RedPoint 5\n"), 0);
}

TEST_F(BossesPlay, ARedBagThatOpensByItselfTakesNoTapThatWasMeantForWhatItCovers) {
    server.Edit([](server::World& world) { world.clockOffset += 600; });
    const std::string look = "tap worldBossBtn\nwait middleBtn 10\nsleep 0.1\n";
    const std::string slip = "tap @640,470\nsleep 1\n", buy = "tap middleBtn\nsleep 1\n";
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer + look + slip + buy), 0);
    server.Edit([](const server::World& world) {
        EXPECT_EQ(world.players.begin()->second["worldBossVisit"]["bags"].size(), 1);
    });
}

TEST_F(BossesPlay, AFightAgainstAWildBossLeadsBackToHim) {
    const server::Json player =
        Fight("WildBossListPanel\nsleep 1\ntap fightBtn\nsleep 1\ntap fightPart/fightBtn\n");
    EXPECT_GT(player["wildBossHunt"]["best"], 0);
    EXPECT_NE(player["wildBoss"]["id"], "");
}

}  // namespace
}  // namespace lordward
