#include "boot/startup/start_client.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "arena/peak/start_peak_game.h"
#include "arena/start_arena.h"
#include "battle/battle_manager.h"
#include "battle/ui/start_battle_ui.h"
#include "boot/accounts/overseas_login_ctrl.h"
#include "boot/accounts/tolvar_login_controller.h"
#include "boot/accounts/tolvar_sign_up_binding_controller.h"
#include "boot/login/load_scene.h"
#include "boot/login/login_manager.h"
#include "boot/login/mobile_sdk_platform_msg_handler.h"
#include "boot/modules/game_module_load_controller.h"
#include "boot/modules/game_module_manager.h"
#include "boot/startup/application_manager.h"
#include "bosses/start_bosses.h"
#include "campaign/start_campaign.h"
#include "config/hooks.h"
#include "config/stored_file.h"
#include "engine/app/app.h"
#include "engine/app/options.h"
#include "engine/app/steps.h"
#include "engine/core/data_folder.h"
#include "engine/core/loop.h"
#include "engine/core/scenes.h"
#include "guild/start_guild.h"
#include "home/feature_hooks.h"
#include "net/game_manager.h"
#include "net/hooks.h"
#include "net/http_request.h"
#include "net/net_cmd_manager.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "net/socket_pinpon_manager.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/hooks.h"
#include "publishing/mobile_sdk.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"
#include "publishing/videos/gg_mgr.h"
#include "pvp/start_pvp.h"
#include "tools/hooks.h"
#include "tools/start_tools.h"
#include "tutorial/start_tutorial.h"
#include "ui/hooks.h"
#include "ui/navigation/opens.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/start_interface.h"

namespace lordward {
namespace {

// The settings come from the build record, then from the file "settings.txt" in the data folder, then from
// the command line.
void ReadSettings() {
    const AppOptions& options = AppOptions::Current();
    PlatformMetaData& build = PlatformMetaData::Instance();
    std::ostringstream text;
    if (std::ifstream file(options.data + "/settings.txt"); file) text << file.rdbuf();
    build.Read(text.str());
    for (const auto& [field, value] : options.settings) build.Set(field, value);
}

void FillHooksOfConfig() {
    configHooks.savedLanguage = [] {
        const bool isChosen = GamePlatform::IsQZOversea() || !PlatformMetaData::Instance().isFixedLanguage;
        return isChosen ? ApplicationManager::Instance().GetLanguage() : "";
    };
    configHooks.saveLanguage = [](const std::string& suffix) {
        ApplicationManager::Instance().SetLanguage(suffix);
        ApplicationManager::Instance().Save();
    };
}

void FillHooksOfNet() {
    netHooks.uniqueId = [] { return ApplicationManager::Instance().GetUniqueId(); };
    netHooks.storeValue = [] { return GamePlatform::GetInstance().GetStoreValue(); };
    netHooks.channelName = [] { return GamePlatform::GetInstance().GetChannelName(); };
    netHooks.balancerHost = [] { return GamePlatform::GetInstance().tempServerIp; };
    netHooks.isPc = &GamePlatform::IsPc;
    netHooks.isGameHall = &GamePlatform::IsHalvekQQGame;
    netHooks.logoutOfKit = [] {
        if (GamePlatform::IsHalvek()) MobileSDK::Logout();
    };
    netHooks.quitGame = &Loop::Quit;
}

void FillHooksOfPublishing() {
    publishingHooks.offerLogin = [] {
        LoginManager* login = LoginManager::GetInstance();
        if (login) login->ShowLoginAgain(true);
        return login != nullptr;
    };
    publishingHooks.openAccountLogin = [] { TolvarLoginController::Create(); };
    publishingHooks.openOverseasLogin = &OverseasLoginCtrl::Create;
    publishingHooks.openAccountBinding = [] { TolvarSignUpBindingController::Create(); };
    using Kit = MobileSDKPlatformMsgHandler;
    publishingHooks.onKitLogin = [](const std::string& text) { Kit::Instance().kLoginNotification(text); };
    publishingHooks.onKitLogout = [](const std::string& text) {
        Kit::Instance().kLeavePlatformNotification(text);
    };
    publishingHooks.onKitPaid = [](const std::string& text) {
        Kit::Instance().kTolvarPaySuccessNotification(text);
    };
    publishingHooks.onKitThirdPaid = [] { Kit::Instance().kThirdPaySuccessNotification(""); };
    publishingHooks.onKitReady = [](const std::string& text) {
        Kit::Instance().kSDKInitFinishNotification(text);
    };
    publishingHooks.onKitBusy = [](const std::string& text) {
        Kit::Instance().kSwitchWaitLayerNotification(text);
    };
    publishingHooks.onKitPrices = [](const std::string& text) {
        Kit::Instance().kLoadAppShopNotification(text);
    };
    publishingHooks.onKitResult = [](const std::string& text) { Kit::Instance().kResultNotification(text); };
    publishingHooks.onKitQuit = [] { Kit::Instance().kNdGameCenterExit(); };
}

void FillHooksOfUi() {
    uiHooks.makeLoginScene = []() -> std::shared_ptr<KXScene> { return std::make_shared<LoadScene>(); };
    uiHooks.isOverseaEdition = &GamePlatform::IsQZOversea;
    uiHooks.reportFilmFailure = [] { StatManager::GetInstance().OnNetStat(DotNetType::PlayCGFail); };
    uiHooks.openAgreement = [](const std::string& key) { GamePlatform::GetInstance().UserPrivacy(key); };
    uiHooks.onApplicationPause = [](bool isPaused) {
        GamePlatform::GetInstance().EnableLockScreen(isPaused);
        // Called when the player quits, too. A record that couldn't be written before may be written now.
        if (isPaused) SessionManager::GetInstance().Save();
        // While the player is away a battle is held, unless its heroes fight by themselves.
        BattleManager& battle = BattleManager::Instance();
        const bool isMissed = isPaused && !battle.selfmotionBattle && !Loop::IsQuitting();
        isMissed ? battle.whileAway.Take() : battle.whileAway.Release();
        if (isPaused && SocketPinponManager::HasInstance()) SocketPinponManager::Instance().Clear();
    };
    uiHooks.clearGame = [] {
        if (SocketIOManager::HasInstance()) SocketIOManager::Instance().Leave();
        if (GameManager::HasInstance()) GameManager::Instance().StopRefreshTime();
        // The battle goes before the tables, because its units use their rows.
        BattleManager::Instance().ForgetPlayer();
        GameModuleLoadController::Stop();
        GameModuleManager::GetInstance().Clear();
        NetCmdManager::Instance().Clear();
        OtherSDKMgr::Instance().ForgetBindings();
        GGMgr::Instance().OnKitAnswer(false);  // the film of this player gives the next one no reward
        MobileSDK::InvokeSDKMethod(SdkType::StatGameReady, "");
        StatManager::GetInstance().OnStat(StatType::LogoutGame);
    };
}

bool AwaitsReply() {
    if (!SocketPinponManager::HasInstance()) return false;
    return SocketPinponManager::Instance().AwaitsReply() || SocketIOManager::Instance().AwaitsReply() ||
           HttpRequest::AwaitsAnswer() || IsSaving();
}

}  // namespace

void StartClient() {
    DataFolder::Set(AppOptions::Current().data);
    RemoveUnfinishedFiles(DataFolder::Path());
    ReadSettings();
    FillHooksOfLowerLayers();
    FillHooksOfConfig();
    FillHooksOfNet();
    FillHooksOfPublishing();
    StartInterface();
    FillHooksOfUi();
    FillFeatureHooks();
    StartBattleUi();
    StartCampaign();
    StartBosses();
    StartPvp();
    StartPeakGame();
    StartArena();
    StartGuild();
    StartTools();
    StartTutorial();
    toolHooks.loadModules = [] { GameModuleLoadController::Create(); };
    Steps::SetOpen(&OpenPanelByName);
    App::SetAwaitsReply(&AwaitsReply);
    App::SetMayQuit([] { return !GamePlatform::IsHalvekQQGame() || QQGameMgr::WantsToQuit(); });
    App::SetOnPause([](bool isPaused) {
        if (KXSceneManager::HasInstance()) KXSceneManager::GetInstance().OnApplicationPause(isPaused);
        // The system may end a program in the background, so all files are written first.
        if (isPaused) FinishSaving();
    });
    Scenes::Load(KXSceneManager::SCENE_STARTUP);
}

}  // namespace lordward
