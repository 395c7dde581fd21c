/*
 * Builds requests that several parts of the login share, and keeps the session and the login
 * screen in step when the server or the language changes. The states and panels add their own
 * fields and handlers to these commands and send them themselves. Where the login screen is
 * refreshed, it may already be gone, so the LoginManager is checked first.
 */
#include "boot/login/requests.h"

#include "boot/login/login_manager.h"
#include "config/language_manager.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"

namespace lordward {

SocketPinponCommand LoginCommand(const Object* owner, int code, NetCommand::NetDelegate success,
                                 NetCommand::NetDelegate fail) {
    // `fail` is copied, not moved, because the give-up handler below needs it as well.
    SocketPinponCommand command(owner, code, std::move(success), fail);
    // Giving up is passed on as a null reply, which is how handlers tell it from an answer of the
    // server.
    command.SetGiveUp(Bind(owner, [fail] { fail(nullptr); }));
    return command;
}

void AddServerListFields(SocketPinponCommand& command) {
    const SessionManager& session = SessionManager::GetInstance();
    command.AddField("areaId", session.GetLastAreaId())
        .AddField("lang", LanguageManager::GetInstance().GetLanguage())
        .AddField("versionCode", PlatformMetaData::Instance().versionCode);
    // Without a login id the field is left out altogether, not sent empty.
    if (session.HasLoginId()) command.AddField("loginId", session.GetLoginId());
}

void TranslateServers() {
    SocketPinponCommand command(NetProtocol::ON_GET_SERVERS, [](const JsonValue& reply) {
        SessionManager& session = SessionManager::GetInstance();
        session.InitServersInfo(reply);
        // The new list brings new entries, so the current server is looked up again by its id to
        // get the translated name. If the id is no longer listed, the earlier choice stays.
        if (const auto server = session.GetServer(session.GetCurrentServerId())) {
            session.SetCurrentServer(server);
            session.LoadNotice(server->GetID());
        }
        if (LoginManager* login = LoginManager::GetInstance()) login->RefreshServerName();
    });
    command.SetNoBlock();
    AddServerListFields(command);
    SendToBalancer(std::move(command));
}

void ChooseServer(const ServerList::Server& server) {
    SessionManager& session = SessionManager::GetInstance();
    session.SetCurrentServer(server);
    session.SetLastAreaId(server->GetID());
    if (LoginManager* login = LoginManager::GetInstance()) login->RefreshServerName();
}

}  // namespace lordward
