#include "tools/editor/battle_editor_config_manager.h"

#include "config/language_manager.h"
#include "config/vorn_data_config_manager.h"
#include "engine/core/guard.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "net/balancer.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "net/socket_pinpon_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/editor/local_data_manager.h"
#include "tools/hooks.h"
#include "ui/models/model_animator_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<BattleEditorConfigManager>;

void BattleEditorConfigManager::Init(SystemDelegate::VoidDelegate onLoaded) {
    QZDebug::EnableDebug = true;
    if (BattleEditorScene::HasPlayer()) return onLoaded();
    onLoaded_ = std::move(onLoaded);
    SessionManager::GetInstance().Init();
    VornDataConfigManager::GetInstance().Init();
    ModelAnimatorManager::Instance().Init();
    GetServerList();
}

void BattleEditorConfigManager::GetServerList() {
    const SessionManager& session = SessionManager::GetInstance();
    SocketPinponCommand command(NetProtocol::ON_GET_SERVERS,
                                Bind<&BattleEditorConfigManager::GetServerSuccess>(this),
                                [](const JsonValue&) { BattleEditorScene::Leave(); });
    command.SetGiveUp(&BattleEditorScene::Leave);
    command.AddField("areaId", session.GetLastAreaId())
        .AddField("lang", LanguageManager::GetInstance().GetLanguage())
        .AddField("versionCode", PlatformMetaData::Instance().versionCode);
    if (session.HasLoginId()) command.AddField("loginId", session.GetLoginId());
    SendToBalancer(std::move(command));
}

void BattleEditorConfigManager::GetServerSuccess(const JsonValue& reply) {
    constexpr std::string_view aDevelopersOwn = "电脑";
    SessionManager& session = SessionManager::GetInstance();
    session.InitServersInfo(reply);
    const auto& servers = session.GetServers();
    if (servers.empty()) {
        WeakTipCtrl::CreateTip("editor_no_server");
        return;
    }
    const bool isOwn = servers[0]->GetName().find(aDevelopersOwn) != std::string::npos;
    const ServerList::Server server = servers[isOwn && servers.size() > 1 ? 1 : 0];
    session.SetCurrentServer(server);
    session.SetLastAreaId(session.GetCurrentServerId());
    SocketPinponManager::Instance().SetIPAddress(server->GetHost(), server->GetPort());
    toolHooks.loadModules();
}

void BattleEditorConfigManager::OnModulesLoaded() {
    if (onLoaded_) Guard("editor", std::exchange(onLoaded_, nullptr));
    LocalDataManager::Instance().LoadBattleLocalData();
}

}  // namespace lordward
