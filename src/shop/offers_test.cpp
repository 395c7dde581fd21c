/*
 * Tests the managers behind several offers by feeding them server messages and asking for the
 * result. Receive sends each message through the normal command handling, so parsing is tested
 * along with the rules. The managers are singletons, which is why each test calls Init before it
 * sends its own data.
 */
#include "foundation/text_format.h"
#include "game_config_war_token.pb.h"
#include "game_config_war_token_grade.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "shop/lottery/happy_lottery_mgr.h"
#include "shop/mall/eleven_mall_data_mgr.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/war_token/war_token_mgr.h"

namespace lordward {
namespace {

struct OffersTest : PlayerTest {
    // Receives data as the server sends it.
    static void Receive(int code, const std::string& data) {
        NetCmdManager::Instance().InitCmd();
        // The data is pasted in without quotes, so it must be a JSON value itself, such as an
        // object or an array.
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(R"({"sc":0,"notifyList":[{"resCmd":)" + std::to_string(code) + R"(,"data":)" + data + "}]}"),
            true);
    }
};

TEST_F(OffersTest, ATabIsThereWhileSomethingOnItCanBeHad) {
    PrivilegeGiftMgr& gifts = PrivilegeGiftMgr::Instance();
    gifts.Init();
    Player().SetLevel(9);
    const auto load = [](std::int64_t begin, std::int64_t end, int level) {
        // Doubled braces stand for single ones in the result; only {0}, {1} and {2} are filled in.
        Receive(66000,
                FormatText(R"({{"tabInfo":[{{"id":1,"type":2}}],"giftInfo":{{"1":{{"giftList":[)"
                           R"({{"id":"a","timeRule":3,"beginTime":{0},"endTime":{1},"minLevel":{2}}}]}}}}}})",
                           begin, end, level));
        // The only gift in the message is tied to a level, so both questions must have the same
        // answer.
        EXPECT_EQ(PrivilegeGiftMgr::Instance().HaveLevelGift(), PrivilegeGiftMgr::Instance().HaveGift());
        return PrivilegeGiftMgr::Instance().HaveGift();
    };
    // A start 2 seconds ahead is tolerated, one 20 seconds ahead isn't.
    EXPECT_TRUE(load(now + 2, now + 60, 9)) << "the server's clock may be ahead";
    EXPECT_FALSE(load(now + 20, now + 60, 9));
    EXPECT_FALSE(load(now - 60, now - 1, 9));
    EXPECT_FALSE(load(now - 60, now + 60, 10)) << "for a higher level";
    EXPECT_TRUE(load(now - 60, 0, 9)) << "without an end";
}

TEST_F(OffersTest, ABasketGetsTheBestCouponThatItReaches) {
    ElevenMallDataMgr& mall = ElevenMallDataMgr::Instance();
    mall.Init();
    Receive(51810, R"({"coupon":[{"full":100,"reduce":50},{"full":500,"reduce":180}]})");
    // Each tuple holds the sum, the price and the next level. 99 misses the first coupon, and 100
    // just reaches it. 520 pays 520 - 180 = 340, so coupons don't add up, and the last level stays
    // the next one.
    for (const auto& [total, price, next] : {std::tuple(99, 99, 100), {100, 50, 500}, {520, 340, 500}}) {
        EXPECT_EQ(mall.PriceOf(total), price);
        EXPECT_EQ(mall.GetNextCouponInfoWithCost(total).offLevel, next);
    }
    Receive(51810, R"({"coupon":[{"full":100,"reduce":150}]})");
    EXPECT_EQ(mall.PriceOf(120), 120) << "nothing is for free";
}

TEST_F(OffersTest, LuxuryRewardsNeedTheirToken) {
    // Rows 1 and 2 share a grade and a target, but row 2 is of the edition that has to be bought.
    // Row 3 belongs to the next grade.
    GiveTable<GameConfigWarToken>(
        "root { id: 1 type: 1 grade: 1 target: 5 } root { id: 2 type: 1 grade: 1 edition: 1 target: 5 }"
        "root { id: 3 type: 1 grade: 2 target: 10 }");
    GiveTable<GameConfigWarTokenGrade>("root { tokenId: 1 grade: 1 orderType: 77 }");
    WarTokenMgr& tokens = WarTokenMgr::Instance();
    tokens.Init();
    EXPECT_FALSE(tokens.IsWarTokenRed()) << "nobody knows yet how far they are";
    // A value of 9 reaches the target of 5 but not that of 10.
    Receive(71000, R"([{"warTokenId":1,"currValue":9,"grade":1}])");
    EXPECT_EQ(tokens.GetOpenGrades(1), std::vector{1});
    EXPECT_TRUE(tokens.IsWarTokenRed());
    Receive(71001, R"({"recvItems":[1]})");
    EXPECT_EQ(tokens.GetOpenGrades(1), std::vector({1, 2})) << "all that is for everybody is taken";
    EXPECT_FALSE(tokens.IsWarTokenRed());
    // Order 77 belongs to grade 1 and unlocks row 2, whose target was reached long before.
    Receive(71001, R"({"boughtItems":[77]})");
    EXPECT_TRUE(tokens.IsWarTokenRed());
}

TEST_F(OffersTest, AllCardsTogetherAreCheaperOnlyBeforeTheFirst) {
    GlobalConfig& settings = GlobalConfig::Instance();
    settings.happyLotteryGridCount = {9};
    settings.happyLotteryAllCostRate = 0.1f;
    settings.happyLotterySingleCost.Clear();
    auto* cost = settings.happyLotterySingleCost.Add();
    cost->set_type(10000);
    cost->set_num(20);
    HappyLotteryMgr& lottery = HappyLotteryMgr::Instance();
    lottery.Init();
    Receive(63000, R"({"lotteryInfo":[0,0,0,0,0,0,0,0,0],"pickUpInfo":[]})");
    // Nine cards at 20 cost 180, and a tenth of that is 18. As a float, 0.1 is slightly more than
    // a tenth, so simply rounding up could give 19.
    EXPECT_EQ(lottery.CostOfAll().num, 18) << "not 19";
    Receive(63000, R"({"pickUpInfo":[3]})");
    // One card is taken, so the other eight cost the full 8 * 20.
    EXPECT_EQ(lottery.CostOfAll().num, 160);
}

}  // namespace
}  // namespace lordward
