/*
 * Sends advertisement reports as GET requests whose answers are only logged. The public calls
 * build the end of the query, Call joins it to the address kept in GamePlatform, and the coroutine
 * Report sends it.
 */
#include "publishing/ad_report.h"

#include <algorithm>
#include <cctype>

#include "foundation/json_utility.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_debug.h"
#include "net/http_request.h"
#include "net/web_utility.h"
#include "publishing/game_platform.h"

namespace lordward {

namespace {

// The services at these addresses expect the whole address in lower case.
Routine Report(std::string address) {
    // The parameter is unsigned because tolower is undefined for negative characters. Percent
    // escapes keep their meaning: %7B and %7b are the same.
    std::ranges::transform(address, address.begin(), [](unsigned char c) { return std::tolower(c); });
    const auto request = HttpRequest::Get(address);
    while (!request->IsDone()) co_await NextFrame();
    QZDebug::Log("advertisement told: " + address + "  answer: " + request->TakeBody());
}

void Call(const std::string& event) {
    const std::string& url = GamePlatform::GetInstance().iosAdUrl;
    // The address must already contain a question mark, since the event is joined with an
    // ampersand.
    if (!url.empty()) OrdoCoroutine::DispatchService(Report(url + "&event_type=" + event));
}

}  // namespace

bool IOSADWebRequest::IsAddress(const std::string& url) {
    return url.starts_with("http://") || url.starts_with("https://");
}

void IOSADWebRequest::CallBackAdType(Type type) { Call(std::to_string(type)); }

void IOSADWebRequest::CallBackAdPayConfirm(double amount) {
    const std::string props = JsonUtility::ToString(JsonValue().Add("pay_amount", amount * 100));
    Call(std::to_string(PayConfirm) + "&props=" + WebUtility::UrlEncode(props));
}

}  // namespace lordward
