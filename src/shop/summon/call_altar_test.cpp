#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "net/net_protocol.h"
#include "server/requests/requests.h"

namespace lordward {
namespace {

using server::Json;

// The player taps twice. Later he closes the window before the answer to his next draw is there, and still
// sees what it brings.
TEST(CallAltar, EveryDrawIsPaidOnceAndShown) {
    constexpr int scrolls = 10012;
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    server.Misbehave(NetProtocol::ON_CALL_ALTAR, {.delay = std::chrono::milliseconds(100), .times = 2});
    std::string steps = enterAsNewPlayer;
    steps += "tap summonAltarBtn\nwait callAltarItemCtrls_1/callTenBtn\nsleep 0.5\n";
    steps += "tap callAltarItemCtrls_1/callTenBtn\ntap callAltarItemCtrls_1/callTenBtn\n";
    const std::string toTheEnd =
        "wait stopPreludeAnimPart\ntap stopPreludeAnimPart\nwait callBtn 60\nsleep 0.3\n";
    steps += toTheEnd + "tap callBtn\ntap sureBtn\n" + toTheEnd + "tap sureBtn\nsleep 0.5\n";
    steps += "tap heroPreviewBtn\nwait discussBtn\nsleep 0.3\ntap 70006\nsleep 0.3\n";
    std::int64_t before = 0;
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit([&](server::World& world) {
        const Json& player = world.players.begin()->second;
        EXPECT_EQ(player["drawRewardBaseInfo"][1]["usedFreeCount"], 0);
        before = server::ItemCount(player, scrolls);
    });
    EXPECT_EQ(before, 128400 - 2 * 10);
}

}  // namespace
}  // namespace lordward
