/*
 * Lets the player bind a Facebook or Google account and collect the reward for it.
 * OverseasBindRewardCtrl claims the reward if an account is bound, and otherwise closes and opens
 * OverseasBindCtrl, which starts the login for the chosen network. Both panels take the state from
 * OverseasMgr and don't change it themselves. The second one can also log the player out to change
 * accounts.
 */
#include "home/binding/overseas_bind_ctrl.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "icon_entity.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/overseas_mgr.h"
#include "publishing/sdk_type.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/hero_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(OverseasBindCtrl);
REGISTER_COMPONENT(OverseasBindRewardCtrl);

OverseasBindCtrl* OverseasBindCtrl::Create(bool hadSwitch) {
    auto* panel = UIComponent::Create<OverseasBindCtrl>("OverseasBindPanel");
    // The reward panel passes false here, so on that way the player can only bind and not switch.
    panel->switchBtn->SetActive(hadSwitch);
    return panel;
}

void OverseasBindCtrl::OnCreate() {
    UIComponent::OnCreate();
    ShowPlayer();
    ShowOffer(SdkType::Facebook, *fbBtn, *fbLab, "fb");
    ShowOffer(SdkType::Google, *googleBtn, *googleLab, "google");
    // Comes after both offers, since each of them may have hidden its button.
    grid->Reposition();
    BindClick(switchBtn, Bind<&OverseasBindCtrl::OnSwitch>());
    BindClick(closeBtn, Bind<&OverseasBindCtrl::End>(this));
}

void OverseasBindCtrl::ShowPlayer() {
    const PlayerInfo& player = PlayerInfo::Instance();
    // For an unknown icon the sprite stays as it was.
    if (const IconEntity* head = PlayerManager::Instance().GetPlayerHeadConfig(player.Icon)) {
        headIcon->SetSprite(head->FileName());
    }
    headFrame->SetSprite(GameUtil::GetHeroIconFrame(player.HeadFrame));
    nameLab->SetText(LanguageTool::GetText("player_name_format", player.Name));
    levelLab->SetText(LanguageTool::GetText("my_team_member_level") + std::to_string(player.Level));
    serverLab->SetText(LanguageTool::GetText("player_info_server") + ": " +
                       SessionManager::GetInstance().GetCurrentServerName());
}

// Once an account is bound, only its network is shown.
void OverseasBindCtrl::ShowOffer(int type, SceneObject& button, Label& label, const char* network) {
    const OverseasMgr& binding = OverseasMgr::Instance();
    // With nothing bound, both buttons are shown and usable. With Google bound, the Facebook
    // button is hidden, and Google's stays as a mere notice that can't be pressed.
    button.SetActive(!binding.isBinded || binding.bindType == type);
    label.SetTextKey(
        FormatText(binding.isBinded ? "you_had_binded_{0}_account" : "please_bind_{0}_account", network));
    button.Get<Button>()->SetUsable(!binding.isBinded);
    BindClick(&button, Bind(this, [this, type] { LogIn(type); }));
}

// The kit's answer binds the account.
void OverseasBindCtrl::LogIn(int type) {
    // Tested again at the tap, because the panel may be closing or an account may have been bound
    // since the button was drawn.
    if (IsClosed() || OverseasMgr::Instance().isBinded) return;
    // Login takes no network, so InitSDK has to choose it beforehand.
    MobileSDK::InitSDK(type);
    MobileSDK::Login();
    End();
}

void OverseasBindCtrl::OnSwitch() {
    // Captures nothing, so it can still run if the panel is gone when the player answers. Refusing
    // has no callback and changes nothing.
    const auto leave = [] {
        KXSceneManager::GetInstance().Logout();
        GamePlatform::GetInstance().Logout();
    };
    ConfirmDlg::CreateTwo(leave, nullptr, LanguageTool::GetText("switch_account"),
                          LanguageTool::GetText("is_quit_curren_account"));
}

void OverseasBindRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    // Decides only what the panel shows at first. OnBind asks for the state anew, so a binding
    // made in the meantime leads to the reward even if the label still speaks of binding.
    const bool isBound = OverseasMgr::Instance().isBinded;
    warnObj->SetActive(!isBound);
    bindLab->SetTextKey(isBound ? "get_lab" : "go_for_bind");
    ShowRewards(*grid, RewardsOf(GlobalConfig::Instance().accountReward_103));
    BindClick(bindBtn, Bind<&OverseasBindRewardCtrl::OnBind>(this));
    BindClick(closeBtn, Bind<&OverseasBindRewardCtrl::End>(this));
    BindClick(bg, Bind<&OverseasBindRewardCtrl::End>(this));
}

void OverseasBindRewardCtrl::OnBind() {
    if (IsClosed()) return;
    if (OverseasMgr::Instance().isBinded) {
        // End is the callback of the request, so the panel stays open until the server has
        // answered.
        return Ask(NetProtocol::BING_ACCOUNT_GET_REWARD, {{"type", OverseasMgr::bindReward}},
                   Bind<&OverseasBindRewardCtrl::End>(this));
    }
    End();
    OverseasBindCtrl::Create(false);
}

}  // namespace lordward
