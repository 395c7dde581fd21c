#include "boot/startup/system_startup.h"

#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/load_scene.h"
#include "boot/startup/splash_controller.h"
#include "config/global_config.h"
#include "config/language_manager.h"
#include "config/vorn_data_config_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/app/options.h"
#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/templates/templates.h"
#include "engine/ui/label.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "ui/models/model_animator_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(SystemStartup);

namespace {

std::shared_ptr<KXScene> FirstScene() {
    const std::string editor = std::exchange(BattleEditorScene::first, "");
    if (editor.empty()) return std::make_shared<LoadScene>(true);
    return std::make_shared<BattleEditorScene>(editor);
}

}  // namespace

void SystemStartup::OnStart() {
    Owner()->SurviveSceneLoads();
    LanguageManager::GetInstance().FetchLanguage();
    GamePlatform::GetInstance().Init();
    VornAccountManager::GetInstance().Init();
    Loom::noop();
    SessionManager::GetInstance().Init();
    QQGameMgr::Instance().Start(AppOptions::Current().launcher);
    ReportStart();
    DropOldTables();
    LoadSettings();
    Debug::Log("SystemStartup:" + GamePlatform::GetInstance().GetChannelName());
    GamePlatform::GetInstance().EnableLockScreen(false);
    StartRoutine(EnterLoginScene());
}

void SystemStartup::ReportStart() {
    StatManager& statistics = StatManager::GetInstance();
    statistics.OnNetStat(DotNetType::StartUp);
    if (PlatformMetaData::Instance().isUseOrdoSplash) {
        statistics.OnNetStat(DotNetType::ShowOrdoSplash);
        SplashController::Create();
    }
    MobileSDK::InvokeSDKMethod(SdkType::GameCloseSplash, "");
    statistics.OnStat(StatType::StartUp);
}

// Tables that another build has downloaded may not fit this one, and are removed.
void SystemStartup::DropOldTables() {
    SessionManager& session = SessionManager::GetInstance();
    const int version = PlatformMetaData::Instance().versionCode;
    if (session.GetConfigVersion() == version) return;
    session.SetConfigVersion(version);
    session.Save();
    VornDataManager::RemoveConfigs();
}

void SystemStartup::LoadSettings() {
    const bool isLoaded = Guard("SystemStartup", [] {
        ModelAnimatorManager::Instance().Init();
        GlobalConfig::Instance().Init();
        VornDataConfigManager::GetInstance().Init();
    });
    if (!isLoaded) QZDebug::LogError("[Ordo]: config init erro");
    // The splash already shows a text, so the texts are loaded first.
    Guard("texts", [] { LanguageManager::GetInstance().Init(); });
    Label::Retranslate();
}

Routine SystemStartup::EnterLoginScene() {
    if (PlatformMetaData::Instance().isUseOrdoSplash) {
        co_await NextFrame();
        // The template is read while the splash is shown, so that the login screen opens at once.
        Templates::Find("EnterGamePanel");
        co_await Seconds(1);
    }
    co_await Until([] { return GamePlatform::GetInstance().IsInitSDK(); });
    StatManager::GetInstance().OnSDKEvent(SDKEvent::SDK_INIT_END);

    KXSceneManager& scenes = KXSceneManager::GetInstance();
    scenes.LoadScene(FirstScene());
    while (scenes.IsLoadingScene()) co_await NextFrame();
    QZDebug::Log("[SystemStartup] Destroy Startup Scene");
    Owner()->Destroy();
}

}  // namespace lordward
