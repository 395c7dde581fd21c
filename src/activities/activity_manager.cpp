/*
 * Joins the separate kinds of activities into one manager and decides when their data is loaded
 * again. Init registers for a new day, a payment and a new level, and each of these events reloads
 * the parts that depend on it. Some red dots that draw on several kinds are worked out here as
 * well.
 */
#include "activities/activity_manager.h"

#include "activities/event_ids.h"
#include "activities/hooks.h"
#include "activities/prayer/pray_data_mgr.h"
#include "activities/task_manager.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_cmd_manager.h"
#include "shop/promotion/promotion_gift_data.h"

namespace lordward {

template class ISingletonManager<ActivityManager>;

void ActivityManager::Init() {
    // Clear removes the handlers for day and level first, so that a second Init doesn't leave them
    // registered twice.
    Clear();
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ActivityManager::OnNewDay>(this));
    constexpr int payment = 11;
    NetCmdManager::RegisterMessage(payment, Bind<&ActivityManager::OnPaid>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, Bind<&ActivityManager::OnLevel>(this));
    // Each base has its own Init, so the calls must name the base. A new base has to be added here
    // and in Clear.
    TimedActivities::Init();
    SignIns::Init();
    WeekGoals::Init();
    WeekRanks::Init();
    GrowthFeast::Init();
    FirstDayOnline::Init();
    PrayDataMgr::Instance().Init();
}

void ActivityManager::Clear() {
    // Has to name the same method and object as the registration in Init.
    QZMsgDispatcher::RemoveMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ActivityManager::OnNewDay>(this));
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, Bind<&ActivityManager::OnLevel>(this));
    TimedActivities::Clear();
    SignIns::Clear();
    WeekGoals::Clear();
    WeekRanks::Clear();
    GrowthFeast::Clear();
    FirstDayOnline::Clear();
}

void ActivityManager::LoadClicks() {
    WeekGoals::LoadSeen();
    WeekRanks::LoadSeen();
}

// Events begin and end at midnight.
void ActivityManager::OnNewDay() {
    // The marks of what the player has seen are loaded again too, not only the activities.
    LoadClicks();
    LoadAllActivity();
}

// Many activities count the player's payments.
void ActivityManager::OnPaid() {
    Load();
    LoadLongTime();
    LoadFestival();
}

// LevelGift and GrowthFun, both long-time activities, are measured by the player's level.
void ActivityManager::OnLevel() { LoadLongTime(); }

void ActivityManager::UpdateInfo(const JsonValue& user) {
    LoadClicks();
    SignIns::UpdateInfo(user);
    WeekGoals::UpdateInfo(user);
    GrowthFeast::UpdateInfo(user);
    FirstDayOnline::UpdateInfo(user);
}

void ActivityManager::LoadAllActivity() {
    Load();
    LoadLongTime();
    PromotionGiftData::Instance().Load();
    LoadFestival();
}

bool ActivityManager::PromotionGiftRed() const {
    // Shown while the gift is open, until SetPromotionSeen has marked it.
    return PromotionGiftData::Instance().IsOpen() && !Seen().IsClicked(PROMOTION_GIFT);
}

void ActivityManager::SetPromotionSeen() {
    SetSetSevenAchieveClick(PROMOTION_GIFT);
    // Sent after the mark is set, so that listeners who ask for the red dot find it gone.
    QZMsgDispatcher::FireMsg(SceneEvent::ACTIVITY_UPDATA);
}

bool ActivityManager::IsWelfareRed() const {
    using Event = LongTimeActivityEventId;
    // One reason is enough: no sign-in yet today, a VIP gift that is complete but not taken, or a
    // reward waiting in one of the activities.
    return monthlySigninToday < 1 ||
           TaskManager::Instance().GetDailyTaskStateOfTaskId(TaskManager::VipGift) == TaskState::Complete ||
           IsFirstDayOnlineRed() || HasReward(Event::LevelGift) || HasReward(Event::LoginTotalGift) ||
           HasReward(Event::AllPlayerGift) || activityHooks.isWarTokenRed();
}

}  // namespace lordward
