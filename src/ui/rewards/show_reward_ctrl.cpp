/*
 * Fills the dialog of rewards that can be earned, and its variant with a second list. Create makes
 * the panel, and Init sets texts and buttons, keeps the callback and starts ShowReward, a routine
 * that fills one grid. The variant starts the same routine once more for its own grid. Confirming
 * runs the callback and ends the dialog.
 */
#include "ui/rewards/show_reward_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(ShowRewardCtrl);
REGISTER_COMPONENT(ShowRewardCtrl_1);

ShowRewardCtrl* ShowRewardCtrl::Create(const std::vector<Reward>& rewards, const std::string& title,
                                       const std::string& upTip, const std::string& downTip, int shownButton,
                                       VoidDelegate confirm) {
    auto* panel = UIComponent::Create<ShowRewardCtrl>(PATH);
    panel->Init(rewards, title, upTip, downTip, shownButton, std::move(confirm));
    return panel;
}

void ShowRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    SetButtonLab(LanguageTool::GetText("basic_confirm"));
    for (auto& button : {button1, button2}) {
        if (button) BindClick(button, Bind<&ShowRewardCtrl::OnConfirm>(this));
    }
    // Bound to End directly, so leaving the dialog this way doesn't run the confirm callback.
    BindClick(closeZone, Bind<&ShowRewardCtrl::End>(this));
}

void ShowRewardCtrl::SetButtonLab(const std::string& text) {
    for (auto& label : {button1Lab, button2Lab}) {
        if (label) label->SetText(text);
    }
}

void ShowRewardCtrl::Init(const std::vector<Reward>& rewards, const std::string& title,
                          const std::string& upTip, const std::string& downTip, int shownButton,
                          VoidDelegate confirm) {
    // Any value other than 1 or 2 hides both buttons.
    if (button1) button1->SetActive(shownButton == FirstButton);
    if (button2) button2->SetActive(shownButton == SecondButton);
    titleLab->SetText(title);
    upTipLab->SetText(upTip);
    downTipLab->SetText(downTip);
    confirmFun_ = std::move(confirm);
    StartRoutine(ShowReward(rewards, uIGrid, scrollView));
}

// The arguments are taken by value because the routine reads them after waiting a frame, when a
// caller's vector may be gone.
Routine ShowRewardCtrl::ShowReward(std::vector<Reward> rewards, Ref<Grid> grid, Ref<ScrollView> view) {
    for (const Reward& reward : rewards) {
        ItemCell::Create(grid->Owner(), reward.type, reward.num);
    }
    grid->Reposition();
    co_await ::lordward::NextFrame();
    // Three rewards or fewer leave the view where it is.
    if (rewards.size() > 3) view->ResetPosition();
}

void ShowRewardCtrl::OnConfirm() {
    if (IsClosed()) return;
    // A callback that fails doesn't keep the dialog from ending.
    Guard("a dialog's callback", [&] { confirmFun_(); });
    End();
}

ShowRewardCtrl_1* ShowRewardCtrl_1::Create(const std::vector<Reward>& rewards,
                                           const std::vector<Reward>& firstRewards, const std::string& title,
                                           const std::string& upTip, const std::string& firstTip,
                                           const std::string& downTip, int shownButton,
                                           VoidDelegate confirm) {
    // PATH is this class's own constant here, which hides the one in the base class.
    auto* panel = UIComponent::Create<ShowRewardCtrl_1>(PATH);
    panel->Init(rewards, title, upTip, downTip, shownButton, std::move(confirm));
    // Init has already started the first list; this one fills the other grid independently.
    panel->StartRoutine(panel->ShowReward(firstRewards, panel->f_grid, panel->f_scrollView));
    panel->f_tip_lab->SetText(firstTip.empty() ? LanguageTool::GetText("mirror_first_over_reward")
                                               : firstTip);
    return panel;
}

}  // namespace lordward
