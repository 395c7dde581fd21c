/*
 * Tests the stores through requests: limits, refreshes and the visits of the trader. The login in
 * the constructor deals the stores, so each test starts with goods on offer. Later days and hours
 * are reached by moving world.clockOffset and then sending a request that notices the change.
 */
#include "net/codes/login.h"
#include "net/codes/shop.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct StoresTest : ChallengeRequests {
    StoresTest() { Ask(NetProtocol::GET_USER_INFO); }
    std::int64_t Diamonds() { return ItemCount(Player(), 10000); }
};

TEST_F(StoresTest, GoodsWithALimitSellOut) {
    const auto buy = [this](int count) {
        return Ask(NetProtocol::BUY_SHOP_ITEM, {{"storeType", 3}, {"goodId", 304}, {"count", count}});
    };
    const std::int64_t before = Diamonds();
    EXPECT_EQ(Entry(buy(4), NetCall::UPDATE_GOOD_DATA)["boughtCount"], 4);
    EXPECT_EQ(Diamonds(), before - 4 * 8);
    // 4 + 2 is more than the limit of 5, and the refusal must cost nothing. A week later all 5 can
    // be bought at once.
    EXPECT_NE(buy(2)["sc"], 0);
    EXPECT_EQ(Diamonds(), before - 4 * 8);
    world.clockOffset += 7 * 24 * 3600;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(buy(5)["sc"], 0) << "a new week";
}

TEST_F(StoresTest, OffersOfTheFirstDaysAreNoGoodsOfAStore) {
    EXPECT_NE(Status(NetProtocol::BUY_SHOP_ITEM, {{"storeType", 11}, {"goodId", 1102}, {"count", 1}}), 0);
}

TEST_F(StoresTest, NewGoodsCostNothingOnceTheirTimeHasCome) {
    const auto refresh = [this] {
        return Entry(Ask(NetProtocol::REFRESH_STORE, {{"storeType", 2}}), NetCall::UPDATE_FIXTIME_STORE);
    };
    const std::int64_t before = Diamonds();
    // The goods dealt at login aren't due yet, so this refresh is a paid one.
    EXPECT_EQ(refresh()["refreshedCount"], 1);
    EXPECT_EQ(Diamonds(), before - 20);
    // Seven hours are more than the six that goods last, so the next refresh is free and the count
    // starts again at 0.
    world.clockOffset += 7 * 3600;
    EXPECT_EQ(refresh()["refreshedCount"], 0);
    EXPECT_EQ(Diamonds(), before - 20);
}

TEST_F(StoresTest, TheTraderWaitsForWhoeverComesBack) {
    world.clockOffset += world.NextDay() - world.Now() - 12 * 3600;
    PassDay();  // the player is online at midnight
    const auto ask = [this] { return Status(NetProtocol::REFRESH_STORE, {{"storeType", 4}}); };
    EXPECT_EQ(ask(), 1306);
    // The first login brings the trader. Three hours later his two are over, and another login on
    // the same day doesn't bring him back.
    for (const int status : {0, 1306}) {
        Ask(NetProtocol::GET_USER_INFO);
        EXPECT_EQ(ask(), status);
        world.clockOffset += 3 * 3600;
    }
}

TEST_F(StoresTest, TheTraderAlsoComesToWhoeverNeverLogsOut) {
    world.clockOffset += world.NextDay() - world.Now() + 3 * hour;
    Ask(NetProtocol::ON_TIME_RESET);
    for (const int status : {1306, 0}) {  // the store's status by night, and in the morning
        // No login follows here, so an ordinary request has to bring the trader: not yet at 3:00,
        // but at 7:00.
        EXPECT_EQ(Status(NetProtocol::BUY_COIN), 0);
        EXPECT_EQ(Status(NetProtocol::REFRESH_STORE, {{"storeType", 4}}), status);
        world.clockOffset += 4 * hour;
    }
}

}  // namespace
}  // namespace lordward::server
