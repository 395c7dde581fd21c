#include <algorithm>

#include "boot/login/mobile_sdk_platform_msg_handler.h"
#include "net/client_fixture.h"
#include "publishing/game_platform.h"

namespace lordward {
namespace {

TEST(GamePlatformTest, EditionsKnowTheirFamilies) {
    using Is = bool (*)();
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
    int& edition = PlatformMetaData::Instance().platformType;
    const int before = edition;
    for (const auto& test : cases) {
        edition = static_cast<int>(test.edition);
        SCOPED_TRACE(edition);
        for (const Is is : test.families) EXPECT_TRUE(is());
        for (const Is is : test.others) EXPECT_FALSE(is());
    }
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

    int Sent() {
        const std::vector<int> codes = server.Requests();
        return static_cast<int>(std::count(codes.begin(), codes.end(), NetProtocol::ON_PAY_GOOGLE_PLAY));
    }

    const PlatformMetaData build = PlatformMetaData::Instance();
};

// A paid order must reach the server, also when the next one is paid meanwhile.
TEST_F(ReceiptTest, EachIsSentUntilTheServerTakesIt) {
    server.Misbehave(NetProtocol::ON_PAY_GOOGLE_PLAY, {.status = 1, .times = 5});
    MobileSDKPlatformMsgHandler& kit = MobileSDKPlatformMsgHandler::Instance();
    kit.kTolvarPaySuccessNotification(R"({"orderNo":"a","productId":"60"})");
    kit.kTolvarPaySuccessNotification(R"({"orderNo":"b","productId":"300"})");
    ASSERT_TRUE(StepUntil([&] {
        Loop::Step(0.1f);
        return Sent() == 7;
    }));
    for (int i = 0; i < 300; ++i) Loop::Step(0.1f);
    EXPECT_EQ(Sent(), 7) << "both are taken";
}

}  // namespace
}  // namespace lordward
