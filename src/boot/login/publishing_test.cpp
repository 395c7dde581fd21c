/*
 * Tests which families each edition of the game belongs to, and how the receipts of paid orders
 * reach a server that refuses them at first. The first test sets the platform type in the shared
 * PlatformMetaData and asks the predicates. The second passes messages to the kit's handler, then
 * compares the requests that the test server has received with the receipts that are still open.
 * Both put the shared metadata back at the end, because other tests read it too.
 */
#include <algorithm>

#include "boot/login/mobile_sdk_platform_msg_handler.h"
#include "net/client_fixture.h"
#include "net/codes/shop.h"
#include "publishing/game_platform.h"
#include "publishing/open_receipts.h"
#include "server/world.h"

namespace lordward {
namespace {

TEST(GamePlatformTest, EditionsKnowTheirFamilies) {
    using Is = bool (*)();
    // A predicate in neither list isn't checked. The row for HalvekPlessaIOS, for example, says
    // nothing about IsHalvek.
    const struct {
        PlatformType edition;
        std::vector<Is> families, others;
    } cases[] = {
        {PlatformType::Tolvar, {&GamePlatform::IsTolvar}, {&GamePlatform::IsHalvek, &GamePlatform::IsPc}},
        {PlatformType::GuoNei, {&GamePlatform::IsGuoneiQuick}, {&GamePlatform::IsGuoneiMajia}},
        {PlatformType::GuoNeiMajia, {&GamePlatform::IsGuoneiQuick, &GamePlatform::IsGuoneiMajia}, {}},
        {PlatformType::HalvekSteam, {&GamePlatform::IsPc}, {&GamePlatform::IsHalvek}},
        {PlatformType::HalvekIOS,
         {&GamePlatform::IsHalvekIOSQuick, &GamePlatform::IsHalvekCW, &GamePlatform::IsHalvek},
         {&GamePlatform::IsHalvekYY}},
        {PlatformType::HalvekYYIOS,
         {&GamePlatform::IsHalvekYY, &GamePlatform::IsHalvekCW, &GamePlatform::IsHalvek},
         {&GamePlatform::IsHalvekIOSQuick, &GamePlatform::IsHalvekZeroPointOne}},
        {PlatformType::HalvekPlessaIOS,
         {&GamePlatform::IsHalvekZeroPointOne, &GamePlatform::IsHalvekCW},
         {&GamePlatform::IsHalvekYY}},
    };
    // A reference into the shared metadata, so each assignment in the loop changes the edition
    // that the predicates see.
    int& edition = PlatformMetaData::Instance().platformType;
    const int before = edition;
    for (const auto& test : cases) {
        edition = static_cast<int>(test.edition);
        // The expectations read the same for every row; the trace adds the edition's number to a
        // failure message.
        SCOPED_TRACE(edition);
        for (const Is is : test.families) EXPECT_TRUE(is());
        for (const Is is : test.others) EXPECT_FALSE(is());
    }
    // Reached after failed expectations too, since EXPECT doesn't leave the test.
    edition = before;
}

class ReceiptTest : public ClientTest {
  protected:
    ReceiptTest() {
        PlatformMetaData::Instance().isUseLocalServer = true;
        PlatformMetaData::Instance().slbLocalPort = server.BalancerPort();
        SceneObject::Create("kit")->Add<MobileSDKPlatformMsgHandler>();
    }
    ~ReceiptTest() override { PlatformMetaData::Instance() = build; }

    // Counts every receipt request that has arrived, refused and repeated ones included.
    int Sent() {
        const std::vector<int> codes = server.Requests();
        return static_cast<int>(std::count(codes.begin(), codes.end(), NetProtocol::ON_PAY_GOOGLE_PLAY));
    }

    // Initialised before the constructor's body runs, so it holds the values from before the
    // changes made there.
    const PlatformMetaData build = PlatformMetaData::Instance();
};

// A paid order must reach the server, even if the next one is paid meanwhile.
TEST_F(ReceiptTest, EachIsSentUntilTheServerTakesIt) {
    Connect();
    const auto receipt = [](const char* order, const char* product) {
        return R"({"orderNo":")" + playerId + order + R"(","storeOrderNo":"s","productId":")" + product +
               R"("})";
    };
    server.Edit([](server::World& world) {
        world.players[playerId]["orders"] = {{playerId + "-1", {{"goodId", 1}, {"isPaid", false}}},
                                             {playerId + "-2", {{"goodId", 2}, {"isPaid", false}}}};
    });
    // The first five receipt requests are refused, whichever order they carry. Two more are then
    // needed for the two orders, which gives the 7 expected below.
    server.Misbehave(NetProtocol::ON_PAY_GOOGLE_PLAY, {.status = 1, .times = 5});
    MobileSDKPlatformMsgHandler& kit = MobileSDKPlatformMsgHandler::Instance();
    kit.kTolvarPaySuccessNotification(receipt("-1", "diamonds_60"));
    kit.kTolvarPaySuccessNotification(receipt("-2", "diamonds_300"));
    // No step has run since the messages, so receipts are recorded as soon as they come in, and
    // the second doesn't replace the first.
    EXPECT_EQ(OpenReceipts::All().size(), 2u);
    ASSERT_TRUE(StepUntil([&] {
        Loop::Step(0.1f);
        return Sent() == 7;
    }));
    // The seventh request has arrived by now, but its receipt stays open until the answer has been
    // handled.
    EXPECT_TRUE(StepUntil([] { return OpenReceipts::All().empty(); }));
    // 300 steps of 0.1 make 30 seconds, three times the handler's retry step of 10, so a repeat
    // that was still due after one step would show up as an eighth request.
    for (int i = 0; i < 300; ++i) Loop::Step(0.1f);
    EXPECT_EQ(Sent(), 7) << "both are taken";
}

}  // namespace
}  // namespace lordward
