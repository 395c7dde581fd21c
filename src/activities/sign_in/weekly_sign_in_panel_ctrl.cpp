/*
 * Shows a week of gifts and sends the player's taps on to the server. ShowData pairs the rows of
 * the weekly table with the cells, and SetData works out each cell's state from the day and the
 * signed days that ActivityManager holds. A tap on today's gift signs in at once; a tap in another
 * state goes through OnMakeUp, which may ask for a price first.
 */
#include "activities/sign_in/weekly_sign_in_panel_ctrl.h"

#include "activities/activity_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "sign_in_entity.pb.h"
#include "ui/dialogs/cost_confirm_dlg_1.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(WeeklySignInPanelCtrl);

namespace {

[[maybe_unused]] const bool greets =
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::WeeklySignIn, [] {
        const ActivityManager& activities = ActivityManager::Instance();
        // Day 0 means that the server's data hasn't come yet, and then nothing can be said about
        // today.
        const bool isKnown = activities.WeekDay() != 0;
        if (!isKnown || activities.IsTodaySignIn()) return false;
        if (!GotoFucManager::Instance().IsLevelFull(WndType::Welfare, false)) return false;
        WeeklySignInPanelCtrl::Create();
        return true;
    });

}  // namespace

void WeeklySignInPanelCtrl::Create() { UIComponent::Create<WeeklySignInPanelCtrl>(PATH); }

void WeeklySignInPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeTip, Bind<&WeeklySignInPanelCtrl::End>(this));
    // ShowData turns on one cell for each row, so cells without a row stay hidden.
    for (const auto& cell : weekItemCtrlList) cell->Owner()->SetActive(false);
}

void WeeklySignInPanelCtrl::End() {
    // A second End must not take another entry from the queue of greetings.
    if (IsClosed()) return;
    UIComponent::End();
    GotoFucManager::Instance().DequeueFunc();
}

void WeeklySignInPanelCtrl::ShowData() {
    auto cell = weekItemCtrlList.begin();
    for (const auto& [day, row] : ActivityManager::Instance().GetWeeklySignInDic()) {
        if (cell == weekItemCtrlList.end()) return;
        (*cell)->Owner()->SetActive(true);
        SetData(**cell++, *row);
    }
}

void WeeklySignInPanelCtrl::SetData(GiftDay& cell, const SignInEntity& row) {
    const ActivityManager& activities = ActivityManager::Instance();
    const int day = row.Day();
    // The signed days are tested first, or today's gift would stay Ready after it was taken. On
    // day 3 with days 1 and 3 signed, days 1 and 3 are Taken, day 2 is Missed and day 4 is Later.
    const GiftDay::State state = activities.IsSignInByWeekday(day) ? GiftDay::Taken
                                 : day == activities.WeekDay()     ? GiftDay::Ready
                                 : day < activities.WeekDay()      ? GiftDay::Missed
                                                                   : GiftDay::Later;
    cell.Show(LanguageTool::GetText("day_format", day), RewardsOf(row.rewardinfo()), state, [day, state] {
        if (state != GiftDay::Ready) return OnMakeUp(day);
        ActivityManager::Instance().SendWeeklySignInMsg(nullptr, nullptr);
    });
}

void WeeklySignInPanelCtrl::OnMakeUp(int day) {
    // In the week in which the player was created, making up is free and needs no dialog.
    if (TimeUtility::IsSameWeek(PlayerInfo::Instance().CreatedTime,
                                GameManager::Instance().GetCurrentTime())) {
        return MakeUp(day);
    }
    const CostList& costs = GlobalConfig::Instance().weekSupplementCost;
    if (costs.empty()) return;
    const int type = costs[0].Type(), num = static_cast<int>(costs[0].Num());
    CostConfirmDlg_1::Create(
        LanguageTool::GetText("week_sign_make_up_title"), type, num,
        LanguageTool::GetText("week_sign_make_up_tips_1"), LanguageTool::GetText("week_sign_make_up_tips_2"),
        "",
        [day, type, num] {
            // The request goes out only if the player confirms and holds enough of the item at
            // that moment.
            if (KnapsackManager::Instance().IsItemEnoughWithTip(type, num, true)) {
                MakeUp(day);
            }
        },
        nullptr, LanguageTool::GetText("week_sign_make_up"));
}

void WeeklySignInPanelCtrl::MakeUp(int day) {
    ActivityManager::Instance().SendWeeklySignMakeInMsg(day, nullptr, nullptr);
}

}  // namespace lordward
