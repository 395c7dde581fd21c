/*
 * Takes a new player from the table of lords to the main scene. Create makes a head for each row
 * and selects the first; a click on a head comes back to Choose, which keeps the row in curConfig.
 * OnEnterGame sends that row with the session's ids, and OnSuccess enters the main scene. If that
 * fails, or the player closes the window, OnClose empties the managers and hands control back to
 * the login.
 */
#include "boot/role/game_create_ctrl.h"

#include "boot/login/enter_main_scene.h"
#include "boot/login/login_manager.h"
#include "boot/modules/game_module_manager.h"
#include "boot/role/gc_head_ctrl.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "game_config_main_hero.pb.h"
#include "net/codes/login.h"
#include "net/net_cmd_manager.h"
#include "net/session_manager.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/stat_manager.h"

namespace lordward {

REGISTER_COMPONENT(GameCreateCtrl);

GameCreateCtrl* GameCreateCtrl::Create() {
    auto* panel = UIComponent::Create<GameCreateCtrl>("GameCreatePanel");
    panel->ShowHeads();
    return panel;
}

void GameCreateCtrl::ShowHeads() {
    for (const PlayerMainHeroEntity& lord : LoadTable<GameConfigMainHero>().root()) {
        SceneObject* cell = mainHeroIconPrefab->Copy(heroIconGrid->Owner());
        // The copy is switched on explicitly, so the prefab itself can stay hidden.
        cell->SetActive(true);
        auto* head = cell->Get<GCHeadCtrl>();
        head->Init(lord, Bind<&GameCreateCtrl::Choose>(this));
        headCtrlList.push_back(head);
    }
    heroIconGrid->Reposition();
    // This has to follow the loop, because Choose marks the heads found in headCtrlList. With an
    // empty table curConfig stays null, and OnEnterGame then throws.
    if (!headCtrlList.empty()) Choose(headCtrlList.front()->Lord());
}

void GameCreateCtrl::OnStart() {
    UIComponent::OnStart();
    StatManager::GetInstance().OnNetStat(DotNetType::CreateRole);
    BindClick(closeBtn, Bind<&GameCreateCtrl::OnClose>(this));
    BindClick(enterGameBtn, Bind<&GameCreateCtrl::OnEnterGame>(this));
}

void GameCreateCtrl::Choose(const PlayerMainHeroEntity* lord) {
    // A second click on the chosen lord changes nothing.
    if (!lord || lord == curConfig) return;
    curConfig = lord;
    // Comparing addresses is enough, since a head returns the very row that it got in Init.
    // Setting all heads also takes the mark from the previous one.
    for (const auto& head : headCtrlList) head->SetSelected(head->Lord() == lord);
    descLabel->SetText(LanguageTool::GetText(lord->Desc()));
    nameLabel->SetText(LanguageTool::GetText(lord->Name()));
    // Any id other than the boy's shows the girl.
    const bool isBoy = lord->Id() == static_cast<int>(SuzerainType::BoySuzerain);
    NpcBoy->SetActive(isBoy);
    NpcGirl->SetActive(!isBoy);
}

void GameCreateCtrl::OnEnterGame() {
    if (!curConfig) throw MissingData("no lord to choose");
    const SessionManager& session = SessionManager::GetInstance();
    SocketIOCommand command(this, NetProtocol::CREATE_USER_INFO, Bind<&GameCreateCtrl::OnSuccess>(this));
    command.UnAddGID();
    command.SetBlockAndMask();
    command.AddField("loginId", session.GetLoginId())
        .AddField("areaId", session.GetLastAreaId())
        .AddField("heroId", curConfig->Id())
        .AddField("icon", curConfig->Icon())
        .AddField("sex", curConfig->Type())
        .AddField("userGpId", session.gpId);
    const std::string& advertisingId = GamePlatform::GetInstance().idfa;
    if (!advertisingId.empty()) command.AddField("idfa", advertisingId);
    // The hall's account goes into an object of its own first, then field by field into the
    // command. If nothing was added, the command stays as it is.
    JsonValue hallAccount;
    QQGameMgr::Instance().AddAccount(hallAccount);
    for (const auto& [key, value] : hallAccount.GetDictionary()) command.AddField(key.TextView(), value);
    SocketIOManager::Instance().Send(std::move(command));
}

void GameCreateCtrl::OnSuccess(const JsonValue& reply) {
    StatManager::GetInstance().OnNetStat(DotNetType::CreateRoleSuccess);
    // CreateRoleSuccess is counted for the reply itself, but StatType::CreateRole only once the
    // main scene could be entered.
    if (!EnterMainScene(reply)) return OnClose();
    StatManager::GetInstance().OnStat(StatType::CreateRole);
}

void GameCreateCtrl::OnClose() {
    GameModuleManager::GetInstance().Clear();
    NetCmdManager::Instance().Clear();
    End();
    // Without a login manager the window just closes.
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::Idle);
}

}  // namespace lordward
