/*
 * Brings the game's configuration up to date and loads it, while a panel shows the progress. The
 * server's answer determines which files are downloaded, one after the other; then the game
 * modules load their configs. This part runs as a coroutine, so the game keeps running between the
 * steps. Success moves the login on to PlayerLogin. A failure shows a message and returns to Idle
 * when it is closed, while giving up on the server returns there directly.
 */
#include "boot/modules/game_module_load_controller.h"

#include "boot/login/login_manager.h"
#include "boot/login/requests.h"
#include "boot/modules/game_module_manager.h"
#include "config/config_file_manager.h"
#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/socket_pinpon_command.h"
#include "net/socket_pinpon_manager.h"
#include "publishing/stat_manager.h"
#include "tools/editor/battle_editor_config_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(GameModuleLoadController);

namespace {

// Two states of the server have their own texts; every other status gets the general one.
const char* ErrorKey(int status) {
    switch (status) {
        case -15:
            return "server_close";
        case -5:
            return "dialog_server_maintain";
        default:
            return "sync_config_error";
    }
}

}  // namespace

GameModuleLoadController* GameModuleLoadController::Create() {
    SceneObject* panel =
        ResourceManager::Instance().Create("GameModuleLoadPanel", UIManager::GetInstance().GetUIAnchor());
    auto* controller = panel->Get<GameModuleLoadController>();
    // Set before Init sends the request, so that Stop can find the panel from then on.
    current_ = controller;
    controller->Init();
    return controller;
}

void GameModuleLoadController::Stop() {
    // Without a current controller there is nothing to stop, and the call does nothing.
    if (current_) current_->Owner()->DestroyNow();
}

void GameModuleLoadController::Init() {
    progress->SetValue(0);
    progressTxt->SetText(LanguageTool::GetText("loading_resource_please_wait"));
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_SYNC_CONFIG_HTTP, Bind<&GameModuleLoadController::OnSuccess>(this),
                     Bind<&GameModuleLoadController::OnFail>(this));
    command.SetBlock(false);
    command.SetDoGlobalHandle(false);
    command.UnAddGID();
    SocketPinponManager::Instance().Send(std::move(command));
    StatManager::GetInstance().OnNetStat(DotNetType::StartGame);
}

void GameModuleLoadController::OnSuccess(const JsonValue& reply) {
    StatManager::GetInstance().OnSDKEvent(SDKEvent::START_UPDATE_CONFIG);
    if (PlatformMetaData::Instance().isDebugMode) {
        // In debug mode the whole answer is written out before the first download, so it can be
        // looked at even if the sync fails.
        VornDataManager::WriteData("20006JsonConfig", reply, VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
    }
    // The routine takes the reply by value, because it goes on after this handler has returned and
    // the reference may have ended.
    StartRoutine(RunSync(reply));
}

void GameModuleLoadController::OnFail(const JsonValue& reply) {
    // The player has given up on a server that doesn't answer.
    if (reply.IsNull()) return ModuleLoadFail();
    constexpr int hasText = -2000;
    const int status = QZUtility::GetStatusCode(reply);
    // With -2000 the server names the text itself in "errorMsg"; it goes through GetText like the
    // keys chosen here.
    const std::string key = status == hasText ? reply.Get("errorMsg").GetString() : ErrorKey(status);
    FailWith(LanguageTool::GetText(key));
}

// An error in the routine ends the loading as a failed download does.
Routine GameModuleLoadController::RunSync(JsonValue reply) {
    try {
        // Awaiting inside the try block brings errors from every step of the sync here, also those
        // thrown after it has been suspended. Without this, the panel would stay open with no
        // message.
        co_await SyncConfig(reply);
    } catch (...) {
        LogCurrentError("GameModuleLoadController");
        FailWithTables();
    }
}

Routine GameModuleLoadController::SyncConfig(JsonValue reply) {
    ConfigFileManager& downloads = *ConfigFileManager::GetInstance();
    // If nothing has to be downloaded, the loop is skipped and the modules load at once.
    const std::vector<ConfigFileItem> files = downloads.GetDownloadList(reply);
    for (std::size_t i = 0; i < files.size(); ++i) {
        // Counts the file that is about to be loaded: with 4 files the bar starts at 0.25 and
        // already stands at 1 while the last one is on its way.
        progress->SetValue(static_cast<float>(i + 1) / static_cast<float>(files.size()));
        progressTxt->SetText(LanguageTool::GetText("sync_config_progress", i + 1, files.size()));
        co_await downloads.DownLoadConfigFile(files[i].configId);
        // Checked after each file, so the first failure ends the sync and later files aren't
        // requested.
        if (downloads.IsError()) {
            FailWithTables();
            co_return;
        }
    }
    // Reached only when every file has arrived, so a sync that broke off isn't saved.
    VornDataConfigManager::GetInstance().Save();

    StatManager::GetInstance().OnNetStat(DotNetType::ResourceLoadStart);
    GameModuleManager& modules = GameModuleManager::GetInstance();
    progressTxt->SetText(LanguageTool::GetText("load_config_progress"));
    // The bar is used a second time, now for the modules: a percentage of 45 sets it to 0.45.
    co_await modules.LoadConfigs(Bind<&GameModuleLoadController::ShowPercent>(this));
    modules.IsError() ? FailWithTables() : ModuleLoadSuccess();
}

void GameModuleLoadController::ShowPercent(int percent) {
    progress->SetValue(static_cast<float>(percent) / 100);
}

void GameModuleLoadController::ModuleLoadSuccess() {
    StatManager::GetInstance().OnStat(StatType::ResourceLoadFinish);
    StatManager::GetInstance().OnNetStat(DotNetType::ResourceLoadFinish);
    Owner()->Destroy();
    // The loading may run without a login manager; then only the battle editor is told that the
    // modules are ready.
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::PlayerLogin);
    BattleEditorConfigManager::Instance().OnModulesLoaded();
}

void GameModuleLoadController::ModuleLoadFail() {
    QZDebug::Log("ModuleLoadFail");
    Owner()->Destroy();
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::Idle);
    // In the battle editor's scene a failed load leaves the scene, in addition to the login's
    // return to Idle where there is a login.
    if (KXSceneManager::GetInstance().IsBattleEditorBattleScene()) BattleEditorScene::Leave();
}

void GameModuleLoadController::FailWith(const std::string& text) {
    const auto close = Bind<&GameModuleLoadController::ModuleLoadFail>(this);
    // Both ways of closing the dialog do the same, so the loading ends in ModuleLoadFail either
    // way. Until then the panel stays open behind the message.
    BasicWidgetFactory::CreateConfirmDlg(close, close, text);
}

void GameModuleLoadController::FailWithTables() {
    // After a failed download or load the tables may be only partly renewed, so they are removed
    // before the message appears. OnFail doesn't do this, since no file has been touched when the
    // first request fails.
    VornDataManager::RemoveConfigs();
    FailWith(LanguageTool::GetText("sync_config_error"));
}

}  // namespace lordward
