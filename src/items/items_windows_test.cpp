// The bag and the smithy, played by an account that has some of every item.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

using server::Json;

// Opens a box for the first of its rewards, and no second box without a new choice. Leaves the smithy's first
// tab before its answer comes, then takes the eight least valuable artifacts apart.
constexpr const char* bagAndSmithy = R"(
open KnapsackController
wait tab(Clone)#6
sleep 0.5
tap tab(Clone)#6
wait item_grid/RewardItem
sleep 0.5
tap item_grid/RewardItem
sleep 0.3
tap mUseBtn
wait sureBtn
sleep 0.5
tap sureBtn
sleep 1
tap mUseBtn
sleep 1
open SmithyPanel
wait strengThen
sleep 0.5
tap strengThen
sleep 1
tap tab(Clone)#5
sleep 1
tap oneKeyAddBtn
sleep 0.5
tap decomposeBtn
sleep 1
)";

constexpr int lastOfLowestQuality = 40200;

TEST(ItemsWindows, WhatIsTakenApartIsTheLeast) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    std::size_t artifacts = 0, pieces = 0;
    server.Edit([&](server::World& world) {
        const Json& player = world.players.begin()->second;
        artifacts = player["artifacts"].size();
        pieces = player["equipInfo"].size();
    });
    ASSERT_EQ(PlaySteps(server, std::string(enterAgain) + bagAndSmithy), 0);
    server.Edit([&](server::World& world) {
        const Json& player = world.players.begin()->second;
        EXPECT_EQ(player["equipInfo"].size(), pieces + 1) << "from the box";
        EXPECT_TRUE(
            std::ranges::any_of(player["equipInfo"], [](const Json& piece) { return piece["level"] == 2; }));
        EXPECT_EQ(player["artifacts"].size(), artifacts - 8);
        EXPECT_TRUE(std::ranges::all_of(player["artifacts"], [](const Json& artifact) {
            return artifact["artifactId"].get<int>() > lastOfLowestQuality;
        }));
    });
}

}  // namespace
}  // namespace lordward
