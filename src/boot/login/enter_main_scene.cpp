/*
 * Takes the player's data out of the server's reply, loads it and leaves the login for the main
 * scene. Everything after the check of GpId relies on that data, so a refusal returns before the
 * session is saved or a scene is opened. Once the check is passed, the remaining steps run
 * straight through to true.
 */
#include "boot/login/enter_main_scene.h"

#include "battle/battle_manager.h"
#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_info.h"
#include "powers/artifacts/artifact_manager.h"
#include "publishing/stat_manager.h"
#include "ui/hooks.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

bool EnterMainScene(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::SERVER_CREATE_USER_INFO);
    if (!data.IsNull()) Guard("login data", [&] { PlayerInfo::Instance().NetLoadInfo(data); });
    // Data that is there but leaves GpId empty is refused as well, so a load that yields no player
    // ends here too.
    if (data.IsNull() || PlayerInfo::Instance().GpId.empty()) {
        WeakTipCtrl::Create(LanguageTool::GetText("login_data_unreadable"));
        return false;
    }
    SessionManager& session = SessionManager::GetInstance();
    // The server is noted as the last one only after its data was accepted: a failed entry doesn't
    // change the stored choice.
    session.SetLastAreaId(session.GetCurrentServerId());
    session.Save();
    if (PlatformMetaData::Instance().isDebugMode) {
        VornDataManager::WriteData("UserDataJson", data, VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
    }
    Guard("heroes' anger", [] { BattleManager::Instance().ReadHerosAngerFromFile(); });
    ArtifactManager::Instance().LoadArtifactInfo();
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
    SocketIOManager::Instance().DispatchHeartbeatMessage();
    for (StatType type : {StatType::LoginServer, StatType::LoginGame, StatType::RoleLevelUp}) {
        StatManager::GetInstance().OnStat(type);
    }
    return true;
}

}  // namespace lordward
