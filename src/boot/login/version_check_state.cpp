/*
 * Asks the balancer for the newest build and decides whether the player is asked to update before
 * the login goes on. The answer also brings settings for later steps, such as the size of a server
 * page and the channel, and these are stored before the versions are compared. The login then goes
 * on to LoadServer, except that a forced update leaves only the update page or quitting. A failed
 * check doesn't stop the login.
 */
#include "boot/login/login_manager.h"
#include "boot/login/login_states.h"
#include "boot/login/requests.h"
#include "config/language_tool.h"
#include "engine/core/loop.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "publishing/ad_report.h"
#include "publishing/game_platform.h"
#include "publishing/preferences.h"
#include "publishing/stat_manager.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/dialogs/confirm_dlg.h"

namespace lordward {
namespace {

void LoadServers() { LoginManager::GetInstance()->UpdateState(LoginState::LoadServer); }

void OpenUpdatePage() {
    // OnSuccess fills this before the dialog can appear, so an empty value means that the answer
    // held no address.
    const std::string& url = SessionManager::GetInstance().UpgradeUrl;
    if (url.empty()) {
        GamePlatform::GetInstance().RateApp();
    } else {
        GamePlatform::GetInstance().GoToURL(url);
    }
}

// A player who returns from the update page without the new build is asked again.
void AskToUpdate(bool isForced) {
    // The flag is captured by value because the dialog outlives this call. Each new dialog is
    // opened from a click in the one before.
    const auto update = [isForced] {
        OpenUpdatePage();
        AskToUpdate(isForced);
    };
    // Declining a forced update quits the game; declining an optional one goes on with the login.
    const auto close = isForced ? &Loop::Quit : &LoadServers;
    ConfirmDlg* dialog =
        BasicWidgetFactory::CreateConfirmDlg(update, close, LanguageTool::GetText("update_request_dlg"));
    if (isForced) dialog->CloseBgClick();
}

// Keeps a new value for later runs and returns it; without a new one, returns the value that was kept.
std::string Remember(const std::string& preference, const std::string& value) {
    // With "a" kept, an empty value returns "a" and changes nothing, while "b" replaces it and is
    // returned.
    if (value.empty()) return Preferences::Get(preference);
    Preferences::Set(preference, value);
    return value;
}

}  // namespace

void VersionCheckStateAction::OnEnter() {
    QZDebug::Log("[State] VersionCheck");
    StatManager::GetInstance().OnNetStat(DotNetType::VersionCheck);
    QZDebug::Log("host: " + PlatformMetaData::Instance().Host());
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_GET_VERSION, Bind<&VersionCheckStateAction::OnSuccess>(this),
                     Bind<&VersionCheckStateAction::OnFail>(this));
    command.SetNoBlock();
    command.AddField("versionCode", PlatformMetaData::Instance().versionCode)
        .AddField("storeId", GamePlatform::GetInstance().GetDevice());
    SendToBalancer(std::move(command));
}

void VersionCheckStateAction::OnFail() {
    StatManager::GetInstance().OnNetStat(DotNetType::VersionCheckFail);
    // Handled as if there were no newer build; the session keeps the settings that it had.
    LoadServers();
}

void VersionCheckStateAction::OnSuccess(const JsonValue& reply) {
    StatManager::GetInstance().OnNetStat(DotNetType::VersionCheckSuccess);
    SessionManager& session = SessionManager::GetInstance();
    session.UpgradeUrl = reply.Get("upgradeUrl").GetString();
    // A value of 0 switches the QA mode on, 1 or more switches it off.
    session.SetForQA(reply.Get("openSocial").GetInt() < 1);
    session.serverNumPerPage = reply.Get("pageNum").GetInt();
    KeepChannel(reply);

    const int newest = reply.Get("versionCode").GetInt();
    // With build 120 installed, a newest build of 121 asks for the update, while 120 or 119 goes
    // on. Zero or less counts as no version given.
    if (newest <= 0 || PlatformMetaData::Instance().versionCode >= newest) return LoadServers();
    AskToUpdate(reply.Get("force").GetInt() >= 1);
}

void VersionCheckStateAction::KeepChannel(const JsonValue& reply) {
    GamePlatform& platform = GamePlatform::GetInstance();
    const std::string channel = reply.Get("channel").GetString();
    // The channel isn't written to the preferences here; that happens when a new player starts to
    // create a role.
    platform.serverChannel = channel.empty() ? Preferences::Get("serverChannel") : channel;
    const std::string callback = reply.Get("callback").GetString();
    // A callback that isn't an address is passed on as empty, so it can't overwrite one kept from
    // an earlier run.
    const std::string url = Remember("adCallBack", IOSADWebRequest::IsAddress(callback) ? callback : "");
    // Checked again, because the value may come from the preferences and may be empty.
    platform.iosAdUrl = IOSADWebRequest::IsAddress(url) ? url : "";
    // The start is reported once for each installation.
    if (platform.iosAdUrl.empty() || !Preferences::Get("iosadtype_active").empty()) return;
    IOSADWebRequest::CallBackAdType(IOSADWebRequest::Active);
    // Any text would do as the mark, since the check above only asks whether the preference is
    // empty.
    Preferences::Set("iosadtype_active", "1");
}

}  // namespace lordward
