/*
 * Shows the month's gifts as a list of cells. Each cell's state follows from two values in
 * ActivityManager: the number of signed days and the mark for today.
 */
#include "activities/sign_in/monthly_signin_ctrl.h"

#include <utility>

#include "activities/activity_manager.h"
#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "config/language_tool.h"
#include "sign_in_entity.pb.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(MonthlySigninCtrl);
SHOWS_ACTIVITY(MonthlySignin, ActivityBase::MONTHLY_SIGNIN, &OpenActivityPage<MonthlySigninCtrl>);

void MonthlySigninCtrl::Init(int tab) { head->Init(tab); }

// The list scrolls only when the count is lower than at the last call. shownDays_ starts at
// INT_MAX, so the first call scrolls; going from 4 to 5 doesn't, and from 30 to 0 does.
void MonthlySigninCtrl::ShowData() {
    const ActivityManager& activities = ActivityManager::Instance();
    const int signedDays = activities.monthlySigninDays;
    head->SetValue(LanguageTool::GetText("act_5_des_5", signedDays));
    FillCells(ItemGrid, preItem, activities.GetMonthlySignin(), [&](GiftDay& cell, const auto& entry) {
        const auto& [day, row] = entry;
        // With 4 signed days only day 5 can be due, and only until today's mark is set.
        const bool isDue = day == signedDays + 1 && activities.monthlySigninToday < 1;
        cell.Show(LanguageTool::GetText("act_5_target", day), RewardsOf(row->rewardinfo()),
                  day <= signedDays ? GiftDay::Taken
                  : isDue           ? GiftDay::Ready
                                    : GiftDay::Later,
                  [] { ActivityManager::Instance().SendMonthlySignIn(nullptr, nullptr); });
    });
    // A new month begins with no days.
    if (signedDays < std::exchange(shownDays_, signedDays)) ScrollToCell(*ItemGrid, signedDays);
}

}  // namespace lordward
