/*
 * Sends both kinds of report to a local server and reads the addresses back from the log.
 */
#include "publishing/ad_report.h"

#include "net/client_fixture.h"
#include "net/http_request.h"
#include "publishing/game_platform.h"

namespace lordward {
namespace {

class AdReportTest : public ClientTest {};

TEST_F(AdReportTest, AReportNamesItsEventAndThePriceInCents) {
    GamePlatform& platform = GamePlatform::GetInstance();
    platform.iosAdUrl = "http://127.0.0.1:" + std::to_string(server.HttpPort()) + "/Callback?Ad=1";
    IOSADWebRequest::CallBackAdType(IOSADWebRequest::Regist);
    IOSADWebRequest::CallBackAdPayConfirm(6);
    // Both requests must have their answers first; the extra step below then lets the waiting
    // coroutines go on and write their log lines.
    EXPECT_TRUE(StepUntil([] { return !HttpRequest::AwaitsAnswer(); }));
    Loop::Step(0.1f);
    // The platform object is shared by the whole process, so the address must not stay for other
    // tests.
    platform.iosAdUrl.clear();
    EXPECT_THAT(LogText(), testing::HasSubstr("/callback?ad=1&event_type=1 "));
    EXPECT_THAT(LogText(), testing::HasSubstr("&event_type=2&props=%7b%22pay_amount%22%3a600%7d "));
    EXPECT_FALSE(IOSADWebRequest::IsAddress("file:///etc/passwd"));
}

}  // namespace
}  // namespace lordward
