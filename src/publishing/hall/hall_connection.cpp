/*
 * Connects the client to the real game hall in two ways: a WebSocket on this machine carries
 * messages, and web requests fetch the membership and send statistics. Open must come before Send,
 * but the web requests don't need the socket.
 */
#include "publishing/hall/hall_connection.h"

#include "foundation/qz_debug.h"
#include "net/http_mgr.h"
#include "net/platform_meta_data.h"

namespace lordward {

void HallConnection::Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
                          SystemDelegate::StringDelegate onMessage) {
    // Only the log tells of missing arguments: neither delegate is called, and without a socket
    // each later Send is logged as a failure.
    if (!arguments.IsComplete()) return QZDebug::Log("the game hall has given no port or no open id");
    socket_ = WebSocket::Open(
        "localhost", arguments.port, "/websocket/" + arguments.openId,
        {.onOpen = std::move(onOpen), .onText = std::move(onMessage), .onClosed = [](const std::string& why) {
             QZDebug::Log("the game hall has closed the connection: " + why);
         }});
}

void HallConnection::Send(const std::string& message) {
    // Nothing is queued, so a message that can't be sent is lost.
    if (!socket_ || !socket_->Send(message)) QZDebug::Log("the game hall can't be reached");
}

void HallConnection::LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) {
    constexpr const char* path = "/v3/user/get_info";
    const PlatformMetaData& build = PlatformMetaData::Instance();
    HttpCmd command(std::move(onInfo));
    command.AddField("appid", build.hallAppId)
        .AddField("openid", player.openId)
        .AddField("openkey", player.key)
        .AddField("pf", "qqgame");
    // The signature is made from the command as it stands, so it is added after all the other
    // fields.
    command.AddField("sig", command.GetSig(path, build.hallAppKey));
    // The address is set on the shared HttpMgr, so it must directly precede its own request.
    HttpMgr::Instance().InitURL(build.hallUrl + path + "?");
    HttpMgr::Instance().SendGet(command);
}

void HallConnection::Report(const JsonValue& report) {
    const PlatformMetaData& build = PlatformMetaData::Instance();
    if (build.hallReportUrl.empty()) return;
    HttpCmd command;
    for (const auto& [key, value] : report.GetDictionary()) command.AddField(key.TextView(), value);
    HttpMgr::Instance().InitURL(build.hallReportUrl);
    HttpMgr::Instance().SendPostHeaders(command, build.hallReportSecret);
}

}  // namespace lordward
