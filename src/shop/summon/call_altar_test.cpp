#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "net/codes/shop.h"
#include "server/requests/requests.h"

namespace lordward {
namespace {

using server::Json;

// The player taps twice, and later taps on where the next draw's button appears. When a free draw turns to
// diamonds, he is asked first; a price in diamonds that stood there from the start needs no question.
TEST(CallAltar, EveryDrawIsPaidOnceAndShown) {
    constexpr int scrolls = 10012;
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    server.Misbehave(NetProtocol::ON_CALL_ALTAR, {.delay = std::chrono::milliseconds(100), .times = 2});
    std::string steps = enterAsNewPlayer;
    steps += "tap summonAltarBtn\nwait callAltarItemCtrls_1/callTenBtn\nsleep 1\n";
    steps += "tap @1144,643\ntap @1144,643\n";
    steps += "wait stopPreludeAnimPart\ntap stopPreludeAnimPart\nwait callBtn 60\ntap @920,646\n";
    steps += "tap callBtn\nsleep 1\nwait sureBtn 60\ntap sureBtn\nsleep 0.5\n";
    steps += "tap tab(Clone)#2\nsleep 1\ntap callAltarItemCtrls_3/Object/freeBtn\n";
    steps += "wait sureBtn 60\ntap sureBtn\nsleep 2\n";
    steps += "tap callAltarItemCtrls_3/Object/callOneBtn\nwait costTipObj\nsleep 0.5\n";
    steps += "tap buttons/closeBtn\nsleep 0.5\n";
    steps += "tap heroPreviewBtn\nwait discussBtn\nsleep 0.3\ntap 70006\nsleep 0.3\n";
    std::int64_t before = 0;
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit([&](server::World& world) {
        const Json& player = world.players.begin()->second;
        EXPECT_EQ(player["drawRewardBaseInfo"][1]["usedFreeCount"], 0);
        before = server::ItemCount(player, scrolls);
    });
    EXPECT_EQ(before, 128400 - 2 * 10);
    const std::string drawAgain =
        "tap summonAltarBtn\nwait callAltarItemCtrls_1/callTenBtn\nsleep 1\ntap tab(Clone)#2\nsleep 1\n"
        "tap callAltarItemCtrls_3/Object/callOneBtn\nwait sureBtn 60\n";
    EXPECT_EQ(PlaySteps(server, enterAgain + drawAgain), 0);
}

}  // namespace
}  // namespace lordward
