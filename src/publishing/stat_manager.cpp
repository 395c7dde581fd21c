#include "publishing/stat_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "engine/core/log.h"
#include "foundation/json_utility.h"
#include "foundation/player_text.h"
#include "foundation/qz_debug.h"
#include "net/balancer.h"
#include "net/codes/login.h"
#include "net/net_log.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/hooks.h"
#include "publishing/sdk_type.h"
#include "ui/hooks.h"

namespace lordward {
namespace {

// The kits' number of each event, in the order of StatType; 0 for events that aren't reported to them.
constexpr int statistics[] = {
    SdkType::StatRegister,
    SdkType::StatLoginServer,
    SdkType::StatCreateRole,
    SdkType::StatRoleLevelup,
    SdkType::StatGameReady,
    SdkType::StatTutorialCompletion,
    0,
    0,
    SdkType::LogoutGame,
    0,
    0,
    SdkType::StartUp,
    0,
    SdkType::ResourceLoadOver,
    SdkType::FirstArenaFight,
    SdkType::D2,
    SdkType::D7,
    SdkType::SDKLoginFinish,
};

bool IsLogin(StatType type) {
    return type == StatType::LoginServer || type == StatType::CreateRole || type == StatType::RoleLevelUp ||
           type == StatType::LoginGame;
}

}  // namespace

StatManager& StatManager::GetInstance() {
    static StatManager instance;
    return instance;
}

void StatManager::OnStat(StatType type, const JsonValue& payment) {
    try {
        Report(type, payment);
    } catch (const std::exception& error) {
        Log::Exception(error.what());
    }
}

void StatManager::Report(StatType type, const JsonValue& payment) {
    isLogin_ = isLogin_ || IsLogin(type);
    if (type == StatType::PayConfirm) return HandlePayConfirm(payment.IsNull() ? CreateRoleData() : payment);
    if (type == StatType::RoleLevelUp && !IsLevelReported()) return;
    const int statistic = statistics[static_cast<std::size_t>(type)];
    if (statistic == 0) return;
    const std::string data = JsonUtility::ToString(CreateRoleData());
    QZDebug::Log("HandleStat sdktype:" + std::to_string(statistic) + "    data:" + MaskSecrets(data));
    if (GamePlatform::IsHalvekQQGame()) return QQGameMgr::Instance().UpLoadDataToQQGame(statistic);
    GamePlatform::GetInstance().Stat(statistic, data);
}

// One partner gets reports of certain levels only.
bool StatManager::IsLevelReported() const {
    if (!GamePlatform::IsSelvora()) return true;
    const std::vector<int>& levels = GlobalConfig::Instance().quorinSdkLevelDot;
    return std::find(levels.begin(), levels.end(), uiHooks.playerLevel()) != levels.end();
}

void StatManager::HandlePayConfirm(const JsonValue& payment) {
    GamePlatform::GetInstance().PayConfirm(payment.Get("orderNo").GetString(),
                                           payment.Get("itemId").GetString(),
                                           payment.Get("price").GetDouble(), JsonUtility::ToString(payment));
}

JsonValue StatManager::CreateRoleData() const {
    JsonValue data;
    AddAccount(data);
    data.Add("acountId", WireText(SessionManager::GetInstance().GetLoginName()));
    if (isLogin_) publishingHooks.addRole(data);
    return data;
}

void StatManager::AddAccount(JsonValue& data) {
    const SessionManager& session = SessionManager::GetInstance();
    data.Add("loginId", session.GetLoginId())
        .Add("serverId", session.GetLastAreaId())
        .Add("serverName", session.GetCurrentServerName());
}

void StatManager::OnNetStat(DotNetType step) {
    if (!GamePlatform::IsHalvekQQGame()) return;
    SocketPinponCommand command(NetProtocol::ON_DOT_CODE);
    command.SetBlock(false);
    command.SetDoGlobalHandle(false);
    command.AddField("step", static_cast<int>(step));
    SendToBalancer(std::move(command));
}

}  // namespace lordward
