/*
 * Tests what is sold for money and the rewards around it: orders, cards, gift codes, daily VIP
 * points, the wheels and the lottery. A purchase takes two steps, Order and then Pay with the
 * order's number, and the tests put other steps between them or repeat them. Time passes by
 * raising world.clockOffset, after which a request such as GET_USER_INFO or ON_TIME_RESET has to
 * follow before the new day shows in the player. Item 10000 is diamonds, so Count(10000) tells
 * what a step brought or cost.
 */
#include "net/codes/activities.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct SalesTest : ChallengeRequests {
    SalesTest() { Ask(NetProtocol::GET_USER_INFO); }
    std::int64_t Count(int item) { return ItemCount(Player(), item); }
    // Goes to the dispatcher with an envelope of its own instead of through Ask, and returns the
    // whole parsed answer, so tests read "sc" from it directly.
    Json AskPlatform(int code, const Json& fields) {
        Envelope request{
            .code = code, .opId = RandomHex(16), .gpId = gpId, .isSigned = true, .fields = fields};
        return Json::parse(dispatcher.Answer(request, true));
    }
    Json Order(int good, const std::string& gift = "") {
        return AskPlatform(NetProtocol::ON_GET_ORDER_NO, {{"goodId", good}, {"giftId", gift}});
    }
    // The product is given apart from the order, so that a test can pay with one that doesn't
    // belong to it.
    Json Pay(const Json& order, const char* product) {
        return AskPlatform(NetProtocol::ON_PAY_GOOGLE_PLAY,
                           {{"orderNo", order["orderNo"]}, {"productId", product}, {"storeOrderNo", "s"}});
    }
};

TEST_F(SalesTest, AReceiptIsPaidOutOnceAndOnlyForItsGood) {
    const std::int64_t before = Count(10000);
    const int score = Player()["vipScore"];
    const Json order = Order(2);
    // The refused payment must leave the order open, since the right product is accepted for it
    // next.
    EXPECT_NE(Pay(order, "diamonds_6680")["sc"], 0);
    // Repeating a paid order succeeds each time but brings nothing more: 300 diamonds doubled are
    // 600, and the VIP score rises by 300 once.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Pay(order, "diamonds_300")["sc"], 0);
    EXPECT_EQ(Count(10000), before + 600) << "the first one is doubled";
    EXPECT_EQ(Player()["vipScore"], score + 300);
}

TEST_F(SalesTest, NobodyPaysForWhatHeHasOrForNothing) {
    // Both orders have to be made before the first is paid, because afterwards a new one is
    // refused.
    const Json first = Order(21), second = Order(21);
    const std::int64_t before = Count(10000);
    Pay(first, "life_card");
    EXPECT_NE(Order(21)["sc"], 0);
    Pay(second, "life_card");
    EXPECT_EQ(Count(10000), before + 600) << "the second one comes back in diamonds";

    const Json gift = Order(301, "day_scrolls");
    EXPECT_NE(Order(301, "day_royal")["sc"], 0) << "another good sells it";
    Pay(gift, "gift_scrolls");
    EXPECT_NE(Order(301, "day_scrolls")["sc"], 0) << "one a day";
    // Ordered today and paid tomorrow. It counts for the day of the order, so the pack can still
    // be ordered after the payment.
    const Json paidLate = Order(302, "day_royal");
    world.clockOffset += 24 * 3600;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(Order(301, "day_scrolls")["sc"], 0);
    Pay(paidLate, "gift_royal");
    EXPECT_EQ(Order(302, "day_royal")["sc"], 0) << "the other was yesterday's";
}

TEST_F(SalesTest, AMonthCardBringsAGiftOnThirtyDays) {
    Pay(Order(20), "month_card");
    // Midnight is the first day after the purchase. 28 days more make the 29th, which is the last
    // of thirty with the day of purchase counted, and one day later the gift is gone.
    world.clockOffset += world.NextDay() - world.Now();  // earlier in the day than the purchase
    for (const auto& [passed, isThere] : {std::pair{28, true}, {1, false}}) {
        world.clockOffset += passed * day;
        Ask(NetProtocol::ON_TIME_RESET);
        EXPECT_EQ(Status(NetProtocol::ON_GET_MONTH_CARD_REWARD) == 0, isThere);
    }
}

TEST_F(SalesTest, AGiftCodeWorksOnce) {
    const auto redeem = [this](const char* code) { return Status(NetProtocol::GET_GIFT, {{"code", code}}); };
    EXPECT_EQ(redeem("OPENGATES"), 0);
    EXPECT_EQ(redeem("OPENGATES"), AlreadyReceived);
    EXPECT_NE(redeem("PLEASE"), 0);
    // The long code must end in the same status as a short unknown one, not in another error.
    EXPECT_EQ(redeem(std::string(100, 'X').c_str()), redeem("PLEASE")) << "no such code, however long";
}

TEST_F(SalesTest, EachDayInARowBringsMoreVipPoints) {
    const auto pointsAfter = [this](int days) {
        const int before = Player()["vipScore"];
        world.clockOffset += days * 86400;
        const Json told = Entry(Ask(NetProtocol::GET_USER_INFO), NetCall::SERVER_CREATE_USER_INFO);
        EXPECT_EQ(told["vipScore"], before + told["dailyVipScore"].get<int>());
        return told["dailyVipScore"];
    };
    // The login in the constructor was the first day, so this is the second in a row. The third
    // brings 5 more, and after a gap the points fall back to 15.
    EXPECT_EQ(pointsAfter(1), 20);
    EXPECT_EQ(pointsAfter(0), 0) << "once a day";
    EXPECT_EQ(pointsAfter(1), 25);
    EXPECT_EQ(pointsAfter(2), 15) << "a day was left out";
}

TEST_F(SalesTest, TurnsOfTheWheelStayForTheNextWeek) {
    Pay(Order(2), "diamonds_300");  // brings two turns
    EXPECT_EQ(Status(NetProtocol::ON_DIAMOND_TURNTABLE_START), 0);
    world.clockOffset += 7 * 24 * 3600;
    Ask(NetProtocol::GET_USER_INFO);
    Pay(Order(2), "diamonds_300");  // brings two more turns
    // One of the first two turns was used, so 2 - 1 + 2 = 3 are left, and the request after this
    // loop is refused.
    for (const int price : {100, 50, 100}) {
        const std::int64_t spent = Player()["diamondsSpent"];
        EXPECT_EQ(Status(NetProtocol::ON_DIAMOND_TURNTABLE_START), 0);
        EXPECT_EQ(Player()["diamondsSpent"], spent + price);
    }
    EXPECT_NE(Status(NetProtocol::ON_DIAMOND_TURNTABLE_START), 0);
}

TEST_F(SalesTest, TheBoxesOfTheLuckyWheelBeginAnewEachWeek) {
    const auto open = [this](int box) {
        return Status(NetProtocol::ON_GET_TURNTABLE_BOX_REWARD, {{"boxId", box}});
    };
    Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO);
    Player()["turntable"]["drawCount"] = 30;
    EXPECT_EQ(open(401), 0);
    EXPECT_EQ(open(401), AlreadyReceived);
    world.clockOffset += 7 * 24 * 3600;
    Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO);
    // BadRequest instead of AlreadyReceived shows that both the draws and the record of opened
    // boxes were cleared.
    EXPECT_EQ(open(401), BadRequest);
    // 30 draws had also earned a second box. It was left unopened, so its reward comes by mail
    // when the new week begins.
    EXPECT_EQ(Player()["mails"].back()["rewardInfo"], (Json{{{"type", 10000}, {"num", 60}}})) << "the other";
    Player()["turntable"]["drawCount"] = 10;
    EXPECT_EQ(open(401), 0);
}

TEST_F(SalesTest, TheLotteryHidesWhatWasChosenAndOpensEachCardOnce) {
    const auto choose = [this](const Json& prizes) {
        return Ask(NetProtocol::ON_CHOOSE_LOTTERY_REWARD, {{"rewardList", prizes}})["sc"];
    };
    EXPECT_NE(choose({1, 2, 11, 12, 21, 22, 23, 24}), 0) << "two first prizes";
    // 11.5 cut to a whole number would be 11 again, so it must not pass as a different prize.
    EXPECT_NE(choose({1, 11, 11.5, 21, 22, 23, 24}), 0) << "one of them twice";
    EXPECT_EQ(choose({1, 11, 12, 21, 22, 23, 24}), 0);
    Json& cells = Player()["lottery"]["cells"];
    // In descending order the seven chosen prizes lie in cells 0 to 6 and the empty cells after
    // them, so the test knows what each card hides.
    std::sort(cells.rbegin(), cells.rend());  // the prizes come first
    const auto open = [this](int card) {
        return Ask(NetProtocol::ON_OPEN_CARD_LOTTERY_REWARD, {{"index", card}});
    };
    const Json shown = Entry(open(5), NetCall::ON_UPDATE_LOTTERY_INFO);
    EXPECT_NE(shown["lotteryInfo"][5], 0);
    EXPECT_EQ(shown["lotteryInfo"][4], 0) << "still covered";
    EXPECT_NE(open(5)["sc"], 0);
    for (const int card : {0, 1, 2, 3, 4, 6}) open(card);
    // Seven cards were opened by request. The other five are empty and count as opened once the
    // last prize is out.
    EXPECT_EQ(Player()["lottery"]["opened"].size(), 12) << "nobody pays for the empty ones";
}

TEST_F(SalesTest, TheLotteryMakesNoDiamonds) {
    Pay(Order(3), "diamonds_980");
    // Read after the payment, so that only the cost and the prizes of the lottery are compared.
    const std::int64_t before = Count(10000);
    const Json diamondsAndMore = {1, 11, 13, 21, 22, 23, 24};
    Ask(NetProtocol::ON_CHOOSE_LOTTERY_REWARD, {{"rewardList", diamondsAndMore}});
    EXPECT_EQ(Ask(NetProtocol::ON_FAST_OPEN_CARD_LOTTERY_REWARD)["sc"], 0);
    EXPECT_LT(Count(10000), before);
}

}  // namespace
}  // namespace lordward::server
