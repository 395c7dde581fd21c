// A player with too little stamina uses all ways to get more.
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "items/knapsack_manager.h"
#include "server/requests/requests.h"
#include "shop/stamina/player_power_rep_manager.h"

namespace lordward {
namespace {

using server::Json;

// The player reads when his stamina will be full, refills it for diamonds, eats a pack, takes two points out
// of the store, and raises the store by a level.
constexpr const char* getStamina = R"(
press add_10010
sleep 1.5
release
sleep 0.5
tap add_10010
wait PowerPublicPanel
sleep 0.5
tap goBtn#2
wait CostConfirmDlg
sleep 0.5
tap confirmBtn
wait RewardTipPanel
sleep 0.5
tap sureBtn
sleep 0.5
tap goBtn#3
wait RewardTipPanel
sleep 0.5
tap sureBtn
sleep 0.5
tap goBtn
wait PowerRepertoryPanel
sleep 0.5
tap addBtn
tap addBtn
tap addBtn
tap reduceBtn
tap recBtn
wait RewardTipPanel
sleep 0.5
tap sureBtn
sleep 0.5
tap levelUpBtn
wait PowerRepertoryLevelUp
sleep 0.5
tap levelUpBtn#2
wait confirmBtn
sleep 0.5
tap confirmBtn
sleep 1
)";

TEST(Stamina, ComesFromDiamondsPacksAndTheStore) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    std::int64_t before = 0;
    server.Edit([&](server::World& world) {
        Json& player = world.players.begin()->second;
        player["chargingStation"] = {{"level", 0}, {"power", 5}};
        before = server::ItemCount(player, KnapsackType::Power);
    });
    ASSERT_EQ(PlaySteps(server, std::string(enterAgain) + getStamina), 0);
    constexpr int refill = 120, smallPack = 30, taken = 2;
    EXPECT_EQ(KnapsackManager::Instance().GetItemNum(KnapsackType::Power),
              before + refill + smallPack + taken);
    EXPECT_EQ(PlayerPowerRepManager::Instance().CurPowerMemory, 5 - taken);
    EXPECT_EQ(PlayerPowerRepManager::Instance().CurPowerPerLevel, 1);
}

}  // namespace
}  // namespace lordward
