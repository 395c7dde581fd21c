/*
 * Shows the gifts for time spent online, one cell for each entry of GetFirstDayOnline. Init fills
 * the head and sets a timer that calls ShowData every 5 seconds, as the time online grows while
 * the page stays open. Each run compares the minutes so far with what an entry needs and so turns
 * its cell from Later to Ready.
 */
#include "activities/online/open_server_online_ctrl.h"

#include "activities/activity_manager.h"
#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "config/language_tool.h"
#include "first_day_online_reward.pb.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(OpenServerOnlineCtrl);
SHOWS_ACTIVITY(OpenServerOnline, ActivityBase::OPEN_SERVER_ONLINE, &OpenActivityPage<OpenServerOnlineCtrl>);

void OpenServerOnlineCtrl::Init(int tab) {
    constexpr float checkEvery = 5;
    head->Init(tab, LanguageTool::GetText("online_reward_title1"),
               LanguageTool::GetText("long_time_online_get_reward"));
    CallLater(Bind<&OpenServerOnlineCtrl::ShowData>(this), checkEvery, checkEvery);
}

void OpenServerOnlineCtrl::ShowData() {
    ActivityManager& activities = ActivityManager::Instance();
    const int minutes = activities.OnlineMinutes();
    head->SetValue(LanguageTool::GetText("you_had_online_time_format", minutes));
    FillCells(ItemGrid, preItem, activities.GetFirstDayOnline(), [&](GiftDay& cell, const auto& entry) {
        const auto& [gear, row] = entry;
        // Whole-number division drops the remainder: a Time() of 150 gives 2, so the gift is ready
        // as soon as OnlineMinutes() reaches 2.
        const std::int64_t needed = row->Time() / 60;
        cell.Show(LanguageTool::GetText("online_minute_format", needed), RewardsOf(row->rewardinfo()),
                  activities.IsFirstDayTaken(gear) ? GiftDay::Taken
                  : minutes >= needed              ? GiftDay::Ready
                                                   : GiftDay::Later,
                  [gear = gear] { ActivityManager::Instance().TakeFirstDayReward(gear, nullptr); });
    });
}

}  // namespace lordward
