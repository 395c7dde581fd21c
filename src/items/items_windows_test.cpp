// The bag and the smithy, played by an account that has some of every item.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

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

// Uses up the first package, closes its reward with the next tap at the same place, and taps on there. Then
// uses one of the second package, which the player has chosen.
constexpr const char* packages = R"(
open KnapsackController
wait tab(Clone)#6
sleep 0.5
tap tab(Clone)#6
sleep 1
tap mUseBtn
sleep 1
tap @1114,644
sleep 1
tap @1114,644
sleep 1
tap @1114,644
sleep 1
tap @290,158
sleep 0.5
tap mUseBtn
sleep 1
)";

TEST(ItemsWindows, WhoTapsOnUsesNothingThatHeHasNotChosen) {
    constexpr int first = 60002, second = 60001;
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    server.Edit([&](server::World& world) {
        Json& bag = world.players.begin()->second["bagInfo"];
        std::erase_if(bag.get_ref<Json::array_t&>(), [](const Json& item) { return item["type"] >= second; });
        bag.push_back({{"type", first}, {"num", 1}});
        bag.push_back({{"type", second}, {"num", 2}});
    });
    EXPECT_EQ(PlaySteps(server, std::string(enterAgain) + packages), 0);
    server.Edit([&](server::World& world) {
        std::map<int, int> left;
        for (const Json& item : world.players.begin()->second["bagInfo"]) left[item["type"]] = item["num"];
        EXPECT_EQ(left[first], 0);
        EXPECT_EQ(left[second], 1);
    });
}

// Merged with others, it has the same uuid and another id.
TEST(ItemsWindows, AnArtifactThatWasMergedIsStillChosen) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Json merged;
    server.Edit([&](server::World& world) {
        Json& artifacts = world.players.begin()->second["artifacts"];
        merged = artifacts = Json::array({artifacts[0]});
    });
    merged[0]["artifactId"] = merged[0]["artifactId"].get<int>() + 100;
    EXPECT_EQ(PlaySteps(server, enterAgain +
                                    "open KnapsackController\nwait tab(Clone)#7\nsleep 0.5\n"
                                    "tap tab(Clone)#7\nsleep 1\nserver push 62001 " +
                                    merged.dump() + "\nsleep 1\ntap forgeBtn\n"),
              0);
}

}  // namespace
}  // namespace lordward
