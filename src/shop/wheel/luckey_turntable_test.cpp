#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "server/requests/requests.h"

namespace lordward {
namespace {

// Ten turns are paid once, whatever else is tapped while the wheel turns, and end on what was won.
TEST(LuckeyTurntable, TenTurnsArePaidOnce) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    std::string steps = enterAsNewPlayer;
    steps += "tap luckTurntableBtn\nwait tenBtn\nsleep 0.5\ntap tenBtn\nsleep 0.5\ntap oneBtn\n";
    steps += "wait RewardTipPanel 10\nsleep 0.5\ntap sureBtn\nsleep 0.3\n";
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit(
        [](server::World& world) { EXPECT_EQ(world.players.begin()->second["turntable"]["drawCount"], 10); });
}

}  // namespace
}  // namespace lordward
