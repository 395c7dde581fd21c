/*
 * Checks the offers, counts, refresh prices and red dots of the stores with small tables and a
 * made-up player. The fixture gives the tables first, because Init reads them, then logs in and
 * loads the store data. Store 2 has dealt goods, store 16 has goods from the table, so the tests
 * can compare the two ways of counting. Pushes are given straight to UpdateGoodData.
 */
#include "shop/shop_manager.h"

#include "game_config_store.pb.h"
#include "game_config_store_good.pb.h"
#include "player/player_test.h"
#include "shop/store_types.h"

namespace lordward {
namespace {

struct ShopManagerTest : PlayerTest {
    ShopManagerTest() {
        GiveTable<GameConfigStore>(
            "root { storeType: 2 storeTab: 1 refreshType: 1 }"
            "root { storeType: 3 storeTab: 2 isOpen: 1 }"
            "root { storeType: 5 storeTab: 4 refreshType: 1 refreshCostInfo { type: 10000 num: 50 } }"
            "root { storeType: 16 storeTab: 10 }");
        GiveTable<GameConfigStoreGood>(
            "root { id: 7 type: 16 rewardType: 10001 rewardNum: 5 costType: 10000 costNum: 3 limitBuyCount: "
            "4 }"
            "root { id: 8 type: 16 rewardType: 10001 rewardNum: 5 costType: 10000 costNum: 3 }");
        Shop().Init();
        Login("{}");
        Shop().LoadStoreDatas(Json(R"({"fixedTimeStoreInfo":[{"storeType":2,"goodInfo":[
            {"goodId":1,"allowBuyCount":5,"hasBoughtCount":2,"discount":8,
             "rewardInfo":[{"type":10001,"num":1}],"costInfo":[{"type":10000,"num":90}]},
            {"goodId":2,"allowBuyCount":5}]}],
            "reincarnationStoreInfo":{"refreshedCount":12}})"));
    }
    static ShopManager& Shop() { return ShopManager::Instance(); }
};

TEST_F(ShopManagerTest, DealtGoodsWithoutAPriceAreNotForSale) {
    const std::vector<StoreOffer> offers = Shop().Offers(StoreType::KarlStore);
    // Good 2 has no costInfo, so only good 1 is offered.
    ASSERT_EQ(offers.size(), 1u);
    EXPECT_EQ(offers[0].left, 3);
    // 90 is the price at a discount of 8, that is 80 percent: 90 / 0.8 = 112.5, cut to 112.
    EXPECT_EQ(offers[0].OldPrice(), 112) << "cut, not rounded";
}

TEST_F(ShopManagerTest, PurchasesCountWhereTheStoreKeepsThem) {
    // Both pushes carry both counts, with a wrong one as bait. Store 2 has a record and must take
    // 5 of 5; store 16 has none and must take 3 of 4, which leaves 1.
    Shop().UpdateGoodData(Json(R"({"data":{"storeType":2,"goodId":1,"boughtCount":9,"hasBoughtCount":5}})"));
    Shop().UpdateGoodData(Json(R"({"data":{"storeType":16,"goodId":7,"boughtCount":3,"hasBoughtCount":9}})"));
    EXPECT_TRUE(Shop().FindOffer(StoreType::KarlStore, 1)->IsSoldOut());
    EXPECT_EQ(Shop().FindOffer(StoreType::PeakStore, 7)->left, 1);
    EXPECT_FALSE(Shop().FindOffer(StoreType::PeakStore, 8)->left) << "no limit";
}

TEST_F(ShopManagerTest, AGoodWithTheSameNumberInAnotherStoreCountsApart) {
    Shop().UpdateGoodData(Json(R"({"data":{"storeType":16,"goodId":1,"boughtCount":3}})"));
    // Still 5 - 2 = 3: the push for store 16 went to the player's counts, not to the record of
    // store 2.
    EXPECT_EQ(Shop().FindOffer(StoreType::KarlStore, 1)->left, 3);
}

TEST_F(ShopManagerTest, TheCloisterGetsDearerAfterTenRefreshes) {
    // 12 refreshes are 2 beyond the ten cheap ones: 50 + 2 * 10 = 70. The other store has no
    // refresh cost in its row.
    EXPECT_EQ(Shop().GetStoreRefreshCost(StoreType::ReincarnationStore), (Reward{10000, 70}));
    EXPECT_EQ(Shop().GetStoreRefreshCost(StoreType::KarlStore), Reward());
}

TEST_F(ShopManagerTest, ATabIsRedUntilItWasOpenedToday) {
    Shop().GetRedEntity();
    EXPECT_FALSE(Shop().GetTabRed(StoreTabId::RuinStore)) << "switched off";
    EXPECT_TRUE(Shop().GetTabRed(StoreTabId::PeakGameStore));
    Shop().SetClick(StoreTabId::PeakGameStore);
    // Init clears the red state and GetRedEntity loads it again, so the click can only come from
    // storage.
    Shop().Init();
    Shop().GetRedEntity();
    EXPECT_FALSE(Shop().GetTabRed(StoreTabId::PeakGameStore)) << "remembered on this device";
}

}  // namespace
}  // namespace lordward
