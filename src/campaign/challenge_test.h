// The base of tests that play a challenge against the stand-in server, with a player who may enter it.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "battle/battle_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "server/game_server.h"
#include "server/world.h"

namespace lordward {

struct ChallengeTest : testing::Test {
    // The player is of level 6; the test may change him further.
    explicit ChallengeTest(const std::function<void(server::Json& player)>& edit = nullptr) {
        server.Start();
        EXPECT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
        server.Edit([&](server::World& world) {
            server::Json& player = world.players.begin()->second;
            player["exp"] = 1500;
            for (server::Json& item : player["bagInfo"]) {
                if (item["type"] == 10004) item["num"] = 1500;
            }
            if (edit) edit(player);
        });
    }

    // Plays the steps with battles that run six times as fast.
    int Play(const std::string& steps) {
        return PlaySteps(server, enterAgain + steps, [] {
            QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, [](const Params&) {
                BattleManager::Instance().SetBattleTimeScale(6);
            });
        });
    }

    TestDataFolder folder;
    server::GameServer server{{.tables = BINARY_DIR "/assets/Config"}};
};

}  // namespace lordward
