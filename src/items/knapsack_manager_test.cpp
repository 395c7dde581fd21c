/*
 * Checks that the bag follows the login's amounts and later pushes, through a logged in test
 * player. The cases cover sums, the number of events, red dots, items with amount 0 and the flag
 * for new scrolls.
 */
#include "items/knapsack_manager.h"

#include "game_config_item.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

TEST_F(PlayerTest, BagFollowsTheServer) {
    GiveTable<GameConfigItem>(
        "root { id: 10000 type: 1 } root { id: 10 type: 10 useLevel: 1 } root { id: 4 type: 4 }");
    LoadTables();
    Login(R"({"bagInfo":[{"type":10000,"num":50},{"type":10,"num":1}]})");
    // Loading the bag can raise the red flag too, so it is reset to see just what the pushes do.
    Bag().ClearRed();
    Heard diamonds(KnapsackManager::ChangeEvent(10000)), packages(KnapsackManager::ChangeEvent(10)),
        equipment(KnapsackManager::ChangeEvent(4));
    const auto change = [](const std::string& entries) {
        Bag().OnBagInfoChange(Json(R"({"data":[)" + entries + "]}"));
    };

    // 50 + 5 - 20 = 35; both entries touch one id in one push, hence a single event.
    change(R"({"cmd":50009,"data":[{"type":10000,"num":5}]},{"cmd":50004,"data":[{"type":10000,"num":20}]})");
    EXPECT_EQ(Bag().GetItemNum(10000), 35);
    EXPECT_EQ(diamonds.times, 1);
    EXPECT_FALSE(Bag().IsBagRed());

    // Item 4 has the type of equipment, so SetItemNum returns before it counts or announces it.
    change(R"({"cmd":50009,"data":[{"type":10,"num":1},{"type":4,"num":1}]})");
    EXPECT_EQ(packages.times, 1);
    EXPECT_EQ(equipment.times, 0);
    EXPECT_TRUE(Bag().IsBagRed());

    // Item 10 stands at 1 + 1 = 2 and drops to 0. Item 77 was never owned, so its loss must not
    // leave -1.
    change(R"({"cmd":50004,"data":[{"type":10,"num":2},{"type":77,"num":1}]})");
    EXPECT_EQ(Bag().GetItemNum(10), 0);
    EXPECT_EQ(Bag().GetItemNum(77), 0);
    EXPECT_EQ(packages.times, 2);
}

TEST_F(PlayerTest, WhatIsUsedUpDoesNotComeBackIntoTheBag) {
    GiveTable<GameConfigItem>("root { id: 10 type: 10 } root { id: 11 type: 10 }");
    LoadTables();
    // LoadBag keeps an entry for item 10 with amount 0, so GetItem has to leave it out.
    Login(R"({"bagInfo":[{"type":10,"num":0},{"type":11,"num":2}]})");
    const KnapsackManager::Items packages = Bag().GetItem(BagType::Package);
    ASSERT_EQ(packages.size(), 1u);
    EXPECT_EQ(packages[0]->id, 11);
}

TEST_F(PlayerTest, OnlyScrollsThatComeAreNews) {
    GiveTable<GameConfigItem>("root { id: 10012 type: 50 }");
    LoadTables();
    Login(R"({"bagInfo":[{"type":10012,"num":5}]})");
    EXPECT_TRUE(Bag().isNewReel);

    Bag().isNewReel = false;
    // A loss of scrolls goes through UpdateRedInfo as well, but must not set the flag again.
    Bag().OnBagInfoChange(Json(R"({"data":[{"cmd":50004,"data":[{"type":10012,"num":1}]}]})"));
    EXPECT_FALSE(Bag().isNewReel);
}

}  // namespace
}  // namespace lordward
