#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

// Three goods lie in the basket when only the second one stays on sale.
constexpr const char* shopping = R"(
open ActivityElevenMallPanel
wait moreBtn#2
sleep 1
tap moreBtn#1
tap moreBtn#2
tap moreBtn#3
sleep 0.5
server push 51810 {"endTime":9999999999,"items":[{"id":1002,"type":10010,"num":120,"limit":5,"cost":25}]}
sleep 0.5
tap buyBtn
sleep 1
tap confirmBtn
sleep 1
)";

TEST(ElevenMall, WhatIsNoLongerSoldLeavesTheBasket) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    EXPECT_EQ(PlaySteps(server, enterAsNewPlayer + shopping), 0);
    server.Edit([](server::World& world) {
        EXPECT_EQ(world.players.begin()->second["mallBought"], server::Json({{"1002", 1}}));
    });
}

}  // namespace
}  // namespace lordward
