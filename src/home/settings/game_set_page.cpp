/*
 * Runs the settings page: switches backed by the session record, and buttons whose presence
 * depends on the platform and the build record. OnStart binds the clicks and chooses the buttons
 * once. OnShow and each switch end in Refresh, which copies the record to the widgets, so the
 * record is always changed first. Deleting the account and changing the language go through chains
 * of dialogs, each opened by the callback of the one before.
 */
#include "home/settings/game_set_page.h"

#include "config/language_tool.h"
#include "engine/app/device.h"
#include "engine/core/checked.h"
#include "home/binding/bind_reward_ctrl.h"
#include "home/binding/overseas_bind_ctrl.h"
#include "home/settings/language_ctrl.h"
#include "home/settings/player_info_set_panel_ctrl.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/lock_toggle_ctrl.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(GameSetPage);

void GameSetPage::OnStart() {
    BindClick(musicCtrl->Owner(), Bind<&GameSetPage::SwitchMusic>(this));
    BindClick(soundCtrl->Owner(), Bind<&GameSetPage::SwitchSound>(this));
    BindClick(pushMsgCtrl->Owner(), Bind<&GameSetPage::SwitchPush>(this));
    BindClick(fullScreenCtrl->Owner(), Bind<&GameSetPage::SwitchFullScreen>(this));
    ChooseButtons();
}

void GameSetPage::ChooseButtons() {
    const bool isOversea = GamePlatform::IsQZOversea();
    const bool hasOffers = PlayerInfoSetPanelCtrl::HasSocialOffers();
    // Sets the visibility and binds the click in one go. A hidden button is bound as well, so each
    // line below needs only the condition for showing it. Button's values are indexes into btnArr,
    // so a new one must match the array's order.
    const auto show = [this](Button button, bool isShown, Callback<void(SceneObject*)> onClick) {
        At(btnArr, int{button})->SetActive(isShown);
        BindClick(btnArr[button], std::move(onClick));
    };
    const auto notOpen = [] { WeakTipCtrl::CreateTip("not_open_for_now"); };
    show(Forum, true, notOpen);
    show(Report, true, notOpen);
    show(About, true, notOpen);
    // Shown for either reason, while OpenBinding picks the window by IsQZOversea alone. Overseas
    // the same button leads to the account window, hence the other text below.
    show(Binding, hasOffers || isOversea, &GameSetPage::OpenBinding);
    if (isOversea) btnArr[Binding]->GetBelow<Label>(true)->SetTextKey("account_lab");
    show(AccountCentre, hasOffers && PlatformMetaData::Instance().isThirdSDK,
         [] { MobileSDK::InvokeSDKMethod(SdkType::OpenUserCenter, ""); });
    show(BackToLogin, true, [] { KXSceneManager::GetInstance().Logout(); });
    show(Contact, isOversea, [] { MobileSDK::InvokeSDKMethod(SdkType::OpenFBFans, ""); });
    show(DeleteAccount, GamePlatform::IsHalvek(), &GameSetPage::AskToDeleteAccount);
    // Overseas the button is there even if the build fixes the language; elsewhere a fixed
    // language hides it.
    show(Language, isOversea || !PlatformMetaData::Instance().isFixedLanguage, &GameSetPage::SwitchLanguage);
}

void GameSetPage::OpenBinding() {
    if (GamePlatform::IsQZOversea()) {
        OverseasBindCtrl::Create(true);
    } else {
        BindRewardCtrl::Create();
    }
}

// Deleting an account is for good, so the player is asked twice.
void GameSetPage::AskToDeleteAccount() {
    // Only the callback of the first dialog opens the second, and only that of the second leads to
    // TellHowToDeleteAccount. The nullptr in both means that the other answer has no action here.
    const auto askAgain = [] {
        ConfirmDlg::CreateBig(&GameSetPage::TellHowToDeleteAccount, nullptr,
                              LanguageTool::GetText("delete_account_sure"),
                              LanguageTool::GetText("delete_account_ask_again"));
    };
    ConfirmDlg::CreateBig(askAgain, nullptr, LanguageTool::GetText("delete_account"),
                          LanguageTool::GetText("delete_account_ask"));
}

// There is no request for it: the player has to write to the service, whose staff does it.
void GameSetPage::TellHowToDeleteAccount() {
    // The player's GpId is put into the text next to the contact, so that the message to the
    // service can name the account. It is the same id that Refresh shows on the page.
    ConfirmDlg::CreateInfo(LanguageTool::GetText(
        "delete_account_contact", PlatformMetaData::Instance().serviceContact, PlayerInfo::Instance().GpId));
}

void GameSetPage::OnShow() { Refresh(); }

// Goes one way, from the record to the page. The switches are set from here and never read back,
// so a click handler must change the record before calling this.
void GameSetPage::Refresh() {
    const SessionManager& session = SessionManager::GetInstance();
    accountID->SetText(PlayerInfo::Instance().GpId);
    serverLab->SetText(session.GetCurrentServerName());
    musicCtrl->SetLock(session.IsMusicOn());
    soundCtrl->SetLock(session.IsSoundOn());
    pushMsgCtrl->SetLock(session.IsPushMsg());
    fullScreenCtrl->SetLock(session.isFullScreen);
}

// The record holds "on" while the audio manager takes "mute", so the value is negated. With music
// on, a click stores false, saves it, and mutes with true, since IsMusicOn is read again after the
// change.
void GameSetPage::SwitchMusic() {
    SessionManager& session = SessionManager::GetInstance();
    session.SetMusicOn(!session.IsMusicOn());
    session.Save();
    AudioManager::Instance().SetMusicMute(!session.IsMusicOn());
    Refresh();
}

// Works like SwitchMusic: the mute is taken from the value just stored, so the two can't disagree.
void GameSetPage::SwitchSound() {
    SessionManager& session = SessionManager::GetInstance();
    session.SetSoundOn(!session.IsSoundOn());
    session.Save();
    AudioManager::Instance().SetSoundIsMute(!session.IsSoundOn());
    Refresh();
}

void GameSetPage::SwitchPush() {
    SessionManager& session = SessionManager::GetInstance();
    session.SetPushMsg(!session.IsPushMsg());
    session.Save();
    Refresh();
}

// The flag is flipped before Device is called, so the window gets the new state and Refresh shows
// the same one.
void GameSetPage::SwitchFullScreen() {
    SessionManager& session = SessionManager::GetInstance();
    session.isFullScreen = !session.isFullScreen;
    Device::SetFullScreen(session.isFullScreen);
    Refresh();
}

// Many texts on the screen were made in the old language: the new one shows everywhere after the next login.
void GameSetPage::SwitchLanguage() {
    // The inner callback logs out only when the notice is answered, so the player can read it
    // first. Neither callback captures the page, so they don't depend on it still being open.
    LanguageCtrl::Create([] {
        BasicWidgetFactory::CreateInfoDlg("lan_switch_succss_please_relogin",
                                          [] { KXSceneManager::GetInstance().Logout(); });
    });
}

}  // namespace lordward
