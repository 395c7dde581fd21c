/*
 * Shows the training offer and lets the player refresh it or train with the hero. ShowData draws
 * the whole panel from the camp manager. The click handlers check the limits and the price first,
 * show a tip when a limit is reached, and otherwise hand over to the manager; they don't redraw
 * the panel themselves.
 */
#include "campaign/time_temple/time_cultivation_ctrl.h"

#include "base_entity.pb.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "time_cultivation_entity.pb.h"
#include "ui/controls/help_controller.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/items/reward_grid.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TimeCultivationCtrl);

namespace {

CampTrialMgr& Temple() { return CampTrialMgr::Instance(); }

std::string Left(int count) { return LanguageTool::GetText("remain_count") + " " + std::to_string(count); }

}  // namespace

void TimeCultivationCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&TimeCultivationCtrl::End>(this));
    BindClick(refreshBtn, Bind<&TimeCultivationCtrl::OnRefresh>(this));
    BindClick(trialBtn, Bind<&TimeCultivationCtrl::OnTrial>(this));
    BindClick(helpBtn, [] { HelpController::Create("help_desc_135"); });
}

void TimeCultivationCtrl::ShowData() {
    const TimeCultivationEntity* row = Temple().GetTimeCultivationEntity();
    // Without an offer the panel keeps what it showed before.
    if (!row) return;
    const int price = Temple().RefreshPrice();
    price > 0 ? refreshBtn->SetCost(KnapsackType::Diamond, price) : refreshBtn->SetFree();
    leftCountValLab->SetText(Left(Temple().RefreshesLeft()));
    rightCountValLab->SetText(Left(Temple().CultivationsLeft()));
    ShowRewards(*grid, RewardsOf(row->RewardInfo()));
    // The exchange stores the new model and yields the old one, so the hero is rebuilt only when
    // the model changes; a refresh of counts or price alone leaves him standing.
    if (std::exchange(model_, row->HeroModule()) == row->HeroModule()) return;
    modelParent->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(model_, modelParent.Get(), 1, "UI", "UIHero");
}

void TimeCultivationCtrl::OnRefresh() {
    if (!Temple().timeCultivationInfo) return;
    if (Temple().RefreshesLeft() < 1) return (void)WeakTipCtrl::CreateTip("server_error_message_5022");
    // Without a training left a new offer would be of no use, so this is checked before any
    // diamonds are asked for.
    if (Temple().CultivationsLeft() < 1) {
        return (void)WeakTipCtrl::CreateTip("not_trial_time_not_need_refresh");
    }
    const int price = Temple().RefreshPrice();
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    // A free refresh needs no confirmation; a paid one is sent only from the dialog's callback.
    if (price == 0) return SendRefresh();
    CostConfirmDlg::Create(KnapsackType::Diamond, price, Bind<&TimeCultivationCtrl::SendRefresh>(this),
                           nullptr, LanguageTool::GetText("buy_confirm"), "",
                           LanguageTool::GetText("buy_refresh_count_content"));
}

void TimeCultivationCtrl::SendRefresh() { Temple().RefreshCultivation(); }

void TimeCultivationCtrl::OnTrial() {
    if (!Temple().timeCultivationInfo) return;
    if (Temple().CultivationsLeft() < 1) return (void)WeakTipCtrl::CreateTip("cultivation_reach_max");
    Temple().Cultivate();
}

}  // namespace lordward
