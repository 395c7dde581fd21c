/*
 * Turns a command into a web request and its answer into a call of the command's callbacks. The
 * three ways of sending differ in where the fields go: into the address, into a form, or into a
 * signed JSON body. Each starts the request at once and dispatches the coroutine Answer, which
 * looks at it once per frame and then tells success or failure.
 */
#include "net/http_mgr.h"

#include "config/language_tool.h"
#include "foundation/digests.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_debug.h"
#include "net/hooks.h"
#include "net/http_request.h"
#include "net/net_log.h"

namespace lordward {

template class ISingletonManager<HttpMgr>;

namespace {

constexpr std::size_t longestLoggedText = 100000;

void LogSending(int code, const std::string& fields) {
    LogTraffic("[http] Send Code:" + std::to_string(code) + " Body:", fields, longestLoggedText);
}

// Shows the error that a failed answer tells, if it is one. Tells whether it is.
bool ShowError(const JsonValue& reply) {
    if (!reply.IsObject() || !reply.HasKey("code")) return false;
    netHooks.showTip(LanguageTool::GetText("server_error_msg_" + reply.Get("code").GetString()));
    return true;
}

}  // namespace

std::string HttpCmd::Join(std::string (*encode)(std::string_view value)) const {
    std::string query;
    for (const auto& [key, value] : fieldMap_.GetDictionary()) {
        if (!query.empty()) query += '&';
        query += key.GetString() + "=" + encode(value.GetString());
    }
    return query;
}

// The fields are joined raw and then encoded as one piece, so their own separators are escaped:
// "/p" with a=1 and b=2 gives "GET&%2Fp&a%3D1%26b%3D2".
std::string HttpCmd::GetSig(std::string_view path, std::string_view appKey) const {
    const std::string fields = Join([](std::string_view value) { return std::string(value); });
    std::string text = "GET&" + WebUtility::UrlEncode(path) + "&" + WebUtility::UrlEncode(fields);
    // UrlEncode leaves '*' as it is, but the signed text needs it escaped.
    for (std::size_t star = 0; (star = text.find('*', star)) != std::string::npos;)
        text.replace(star, 1, "%2A");
    return WebUtility::HmacSha1Sign(std::string(appKey) + "&", text);
}

void HttpMgr::SendGet(const HttpCmd& command) {
    LogSending(command.code_, JsonUtility::ToString(command.fieldMap_));
    // Nothing is put between the address and the query, so the '?' has to come with the address
    // given to InitURL.
    OrdoCoroutine::DispatchService(Answer(HttpRequest::Get(url_ + command.GetGetData()), command));
}

void HttpMgr::SendPost(const HttpCmd& command) {
    const std::string fields = JsonUtility::ToString(command.fieldMap_);
    LogSending(command.code_, fields);
    const std::string form =
        "cmd=" + std::to_string(command.code_) + "&data=" + WebUtility::UrlEncode(fields);
    const auto request =
        HttpRequest::Post(url_, form, {{"Content-Type", "application/x-www-form-urlencoded"}});
    OrdoCoroutine::DispatchService(Answer(request, command));
}

void HttpMgr::SendPostHeaders(const HttpCmd& command, std::string_view secret) {
    // Serialised once, because the signature must cover exactly the bytes that are sent.
    const std::string fields = JsonUtility::ToString(command.fieldMap_);
    LogSending(command.code_, fields);
    const auto request = HttpRequest::Post(url_, fields,
                                           {{"Content-Type", "application/json"},
                                            {"signature", Md5Sum::Encode(fields + std::string(secret))},
                                            {"version", "1.0"}});
    OrdoCoroutine::DispatchService(Answer(request, command));
}

// Both parameters are taken by value, because the caller's command may be gone when the coroutine
// resumes.
Routine HttpMgr::Answer(std::shared_ptr<HttpRequest> request, HttpCmd command) {
    while (!request->IsDone()) co_await NextFrame();
    const std::string body = request->TakeBody();
    LogTraffic("[http] Recv Code:" + std::to_string(command.code_) + " Body:", body, longestLoggedText);
    try {
        // Only an answer that didn't arrive whole fails here; with a status such as 404 the body
        // decides.
        if (request->Status() == 0) throw std::runtime_error(request->Error());
        const JsonValue reply = JsonUtility::ToObject(body);
        (ShowError(reply) ? command.failCallback_ : command.successCallback_)(reply);
    } catch (const std::exception& error) {
        QZDebug::LogError(std::string("[http] error exception :") + error.what());
        // The value is empty here, but an object with "code" above: a fail callback must cope with
        // both.
        command.failCallback_(JsonValue());
    }
}

}  // namespace lordward
