/*
 * Opens a popup for new VIP points or a new VIP level and hides the half that doesn't apply.
 * CreateAddScore decides which it is and hands over to CreateLevelUp if the points changed the
 * level.
 */
#include "shop/vip/vip_add_ctrl.h"

#include <utility>

#include "config/language_tool.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(VIPAddCtrl);

namespace {

// The constant exists so that the greeting is registered while the program starts. The exchange
// sets the points to 0 as it reads them, so they are announced once; with 0 no popup opens and the
// greeting returns false.
[[maybe_unused]] const bool greets = GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::VipScore, [] {
    return VIPAddCtrl::CreateAddScore(std::exchange(PlayerInfo::Instance().dailyVipScore, 0), false) !=
           nullptr;
});

}  // namespace

VIPAddCtrl* VIPAddCtrl::CreateAddScore(int score, bool isHideLevelTip) {
    if (score < 1) return nullptr;
    const PlayerInfo& player = PlayerInfo::Instance();
    // The player's score must already include the new points. With 120 points now and 30 of them
    // new, the level is looked up for 90 and compared with the present one.
    const int before = PlayerManager::Instance().GetPlayerVipLvByScore(player.VipScore() - score);
    if (before != player.VipLevel()) return CreateLevelUp();
    auto* popup = UIComponent::Create<VIPAddCtrl>(PATH);
    popup->levelObj->SetActive(false);
    popup->tipLab->SetText(LanguageTool::GetText("get_vip_score", score));
    popup->progress->Refresh();
    popup->progress->loginLab->Owner()->SetActive(!isHideLevelTip);
    return popup;
}

VIPAddCtrl* VIPAddCtrl::CreateLevelUp() {
    auto* popup = UIComponent::Create<VIPAddCtrl>(PATH);
    popup->scoreObj->SetActive(false);
    popup->levelLab->SetText(LanguageTool::GetText("vip{0}", PlayerInfo::Instance().VipLevel()));
    return popup;
}

void VIPAddCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeZone, Bind<&VIPAddCtrl::End>(this));
}

}  // namespace lordward
