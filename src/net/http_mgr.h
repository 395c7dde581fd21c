// Requests to web services that answer in JSON:
//
//     HttpCmd command(Bind<&QQGameMgr::OnUserInfo>(this));
//     command.AddField("openid", openId);
//     HttpMgr::Instance().InitURL(address);
//     HttpMgr::Instance().SendGet(command);
//
// An answer with the key "code" is a failure; the player sees its text.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/routine.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "net/web_utility.h"

namespace lordward {

class HttpRequest;

class HttpCmd {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    explicit HttpCmd(NetDelegate success = nullptr, NetDelegate fail = nullptr)
        : HttpCmd(0, std::move(success), std::move(fail)) {}
    HttpCmd(int code, NetDelegate success, NetDelegate fail)
        : code_(code), successCallback_(std::move(success)), failCallback_(std::move(fail)) {}

    HttpCmd& AddField(std::string_view key, const JsonValue& value) {
        fieldMap_.Add(key, value);
        return *this;
    }

    // The fields as a query, encoded.
    std::string GetGetData() const { return Join(&WebUtility::UrlEncode); }
    // The signature that an open platform wants, made from a path and the fields in the order in which they
    // were added.
    std::string GetSig(std::string_view path, std::string_view appKey) const;

  private:
    friend class HttpMgr;
    std::string Join(std::string (*encode)(std::string_view value)) const;

    int code_;
    JsonValue fieldMap_;
    NetDelegate successCallback_;
    NetDelegate failCallback_;
};

class HttpMgr : public ISingletonManager<HttpMgr> {
  public:
    // Sets the address of the next requests.
    void InitURL(const std::string& url) { url_ = url; }
    const std::string& GetUrl() const { return url_; }

    void SendGet(const HttpCmd& command);
    // Sends the command's code and fields as a form.
    void SendPost(const HttpCmd& command);
    // Sends the fields as JSON, signed with a secret that the service knows, too.
    void SendPostHeaders(const HttpCmd& command, std::string_view secret);

  private:
    static Routine Answer(std::shared_ptr<HttpRequest> request, HttpCmd command);

    std::string url_;
};

}  // namespace lordward
