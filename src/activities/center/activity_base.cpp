/*
 * Keeps a strip of tabs in step with the activities and shows the page of the chosen one. A
 * subclass tells through Tabs which tabs exist now; ShowData sorts them by the settings, redraws
 * what changed and replaces a page whose campaign is gone. Init, a tap and a replacement all reach
 * a page through OpenActContent, which looks it up in ActivityPages. curEventId_ is the open page,
 * or 0 for none, and it need not have a tab in tabs_.
 */
#include "activities/center/activity_base.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/center/activity_pages.h"
#include "activities/event_ids.h"
#include "activities/task_manager.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "net/game_manager.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "shop/promotion/promotion_gift_data.h"
#include "shop/war_token/war_token_mgr.h"
#include "ui/navigation/opens.h"
#include "ui/toolkit/wix_utility.h"

namespace lordward {

REGISTER_COMPONENT(ActivityBasePanelCtrl);
REGISTER_COMPONENT(WelfareBasePanelCtrl);
OPENS(ActivityCenter, ActivityBasePanelCtrl, At(values, 0));
OPENS(Welfare, WelfareBasePanelCtrl, At(values, 0));

namespace {

ActivityManager& Activities() { return ActivityManager::Instance(); }

// Whether a campaign is gone. One that has only ended can still be looked at.
bool IsWithdrawn(int eventId) {
    constexpr int firstTab = 100000;  // numbers from here on belong to tabs, not to events
    // Just the numbers from SumPayMoney up to the first tab can be withdrawn. For others this is
    // false, so their page stays open even when their tab goes.
    return eventId >= OperateEvenType::SumPayMoney && eventId < firstTab &&
           !Activities().GetOperationActivities(eventId);
}

// The place of a tab in the settings; tabs that are missing there come last.
std::ptrdiff_t PlaceOf(int eventId) {
    const auto& order = GlobalConfig::Instance().activityPanelTabIndex;
    // A missing number gives the size of the list: with two numbers in the settings they have
    // places 0 and 1, and a missing one gets 2.
    return std::ranges::find(order, eventId) - order.begin();
}

}  // namespace

void ActivityBase::Init(int eventId) {
    const std::vector<Tab> all = Tabs();
    if (eventId == 0 && !all.empty()) eventId = all.front().eventId;
    // The page opens before the tabs are shown. ShowData then finds curEventId_ set and keeps this
    // page, and ShowTabs marks its tab.
    if (eventId != 0) OpenActContent(eventId);
    ShowData();
    // Activities begin and end by the clock, too.
    CallLater(Bind<&ActivityBase::ShowData>(this), 1, 1);
    Activities().LoadAllActivity();
}

void ActivityBase::ShowData() {
    std::vector<Tab> now = Tabs();
    // Tabs missing in the settings share one place, and the stable sort keeps them in the order of
    // Tabs.
    std::ranges::stable_sort(now, {}, [](const Tab& tab) { return PlaceOf(tab.eventId); });
    if (now != tabs_) ShowTabs(std::move(now));
    // With no tabs left, curEventId_ stays 0 and the next call tries again.
    if (curEventId_ != 0 && !IsWithdrawn(curEventId_)) return;
    ClosePage();
    if (!tabs_.empty()) OpenActContent(tabs_.front().eventId);
}

void ActivityBase::ShowTabs(std::vector<Tab> now) {
    // Just the events are compared here, so a changed dot doesn't rebuild the strip.
    const bool areSame = std::ranges::equal(now, tabs_, {}, &Tab::eventId, &Tab::eventId);
    tabs_ = std::move(now);
    if (!areSame) {
        std::vector<TabStrip::Tab> shown;
        for (const Tab& tab : tabs_) {
            shown.push_back(
                {FormatText("act_tab_{0}", tab.eventId), FormatText("act_icon_{0}", tab.eventId)});
        }
        // The open page may have lost its tab, and then no tab is marked.
        const auto chosen = std::ranges::find(tabs_, curEventId_, &Tab::eventId);
        tabs->Init(shown, Bind<&ActivityBase::OnTab>(this),
                   chosen == tabs_.end() ? TabStrip::none : static_cast<int>(chosen - tabs_.begin()));
    }
    for (int i = 0; i < std::ssize(tabs_); ++i) {
        tabs_[i].isNews ? tabs->SetNews(i, tabs_[i].isRed) : tabs->SetRed(i, tabs_[i].isRed);
    }
}

void ActivityBase::OnTab(int number) { OpenActContent(At(tabs_, number).eventId); }

void ActivityBase::ClosePage() {
    curEventId_ = 0;
    contentPos->DestroyChildren(true);
}

void ActivityBase::OpenActContent(int eventId) {
    if (eventId == curEventId_) return;
    ClosePage();
    // Set before Choose, so a call back into OnTab for the same event would return at the top.
    curEventId_ = eventId;
    const auto tab = std::ranges::find(tabs_, eventId, &Tab::eventId);
    if (tab != tabs_.end()) tabs->Choose(static_cast<int>(tab - tabs_.begin()));
    const auto* open = ActivityPages::Find(eventId);
    if (!open) return;
    (*open)(contentPos.Get(), {eventId, Bind<&ActivityBase::End>(this)});
    WixUtility::AdjustPanelDepth(contentPos.Get(), GetDepth());
}

ActivityBasePanelCtrl* ActivityBasePanelCtrl::Create(int eventId) {
    auto* panel = UIComponent::Create<ActivityBasePanelCtrl>(PATH);
    // This must come before Init, which already asks Tabs. It gives a lasting event a tab in this
    // window, where TabsOfNow has none for it.
    if (Activities().GetLongTimeActs().contains(eventId)) panel->lasting_ = eventId;
    panel->Init(eventId);
    return panel;
}

std::vector<ActivityBase::Tab> ActivityBasePanelCtrl::Tabs() const {
    std::vector<Tab> tabs = TabsOfNow();
    if (lasting_ != 0) tabs.push_back({lasting_, Activities().HasReward(lasting_)});
    return tabs;
}

// Static, so that HasTabs can ask without a window. Both campaigns and festivals are gone at their
// end time itself, and a festival also needs show above 0.
std::vector<ActivityBase::Tab> ActivityBasePanelCtrl::TabsOfNow() {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    std::vector<Tab> tabs;
    if (PromotionGiftData::Instance().IsOpen())
        tabs.push_back({PROMOTION_GIFT, Activities().PromotionGiftRed(), true});
    for (const auto& [event, campaign] : Activities().GetOperationActivitiesDict()) {
        if (now < campaign.endTime) tabs.push_back({event, Activities().GetEventRed(event)});
    }
    for (const auto& [event, festival] : Activities().GetFestivalDic()) {
        if (festival.show > 0 && now < festival.EndTime) {
            tabs.push_back({event, Activities().GetEventRed(event), OperateEvenType::IsExchange(event)});
        }
    }
    // Events with a window of their own have no page here.
    std::erase_if(tabs, [](const Tab& tab) { return !ActivityPages::Find(tab.eventId); });
    return tabs;
}

WelfareBasePanelCtrl* WelfareBasePanelCtrl::Create(int eventId) {
    auto* panel = UIComponent::Create<WelfareBasePanelCtrl>(PATH);
    panel->Init(eventId);
    return panel;
}

// Sign-in, VIP gift and month card come first and don't depend on any list; the others follow if
// their conditions hold.
std::vector<ActivityBase::Tab> WelfareBasePanelCtrl::Tabs() const {
    using Event = LongTimeActivityEventId;
    const bool isVipGiftDue =
        TaskManager::Instance().GetDailyTaskStateOfTaskId(TaskManager::VipGift) == TaskState::Complete;
    std::vector<Tab> tabs{{MONTHLY_SIGNIN, Activities().monthlySigninToday < 1},
                          {VIP_DAILY_ACT, isVipGiftDue},
                          {MONTH_CARD, false}};
    if (Activities().IsShowFirstDayOnline()) {
        tabs.push_back({OPEN_SERVER_ONLINE, Activities().IsFirstDayOnlineRed()});
    }
    for (const auto& [event, state] : Activities().GetLongTimeActs()) {
        if (event == Event::AllPlayerGift) continue;  // the page of the growth fund leads to these gifts
        // The gifts for owners have no tab here, so their dot is shown on the fund's tab.
        const bool isOwnersGiftDue =
            event == Event::GrowthFun && Activities().HasReward(Event::AllPlayerGift);
        tabs.push_back({event, Activities().HasReward(event) || isOwnersGiftDue});
    }
    for (int token : WarTokenMgr::Instance().GetAllWarToken()) {
        // Token 1 becomes tab 100101. Numbers must stay below 4, as 100104 is already
        // FALLOW_FB_FANS.
        tabs.push_back({WAR_TOKEN_STAR + token, WarTokenMgr::Instance().IsWarTokenRed(token)});
    }
    // Ending here leaves out the gift code tab as well as the two after it.
    if (SessionManager::GetInstance().IsForQA()) return tabs;
    tabs.push_back({CDK_GIFT_ACT, false});
    if (!GamePlatform::IsQZOversea()) return tabs;
    tabs.push_back({FALLOW_FB_FANS, false});
    tabs.push_back({APPSTORE_RATE, false});
    return tabs;
}

}  // namespace lordward
