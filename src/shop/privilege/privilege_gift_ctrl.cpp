/*
 * Shows the manager's tabs in a strip, with either a list of gifts or a single special gift below.
 * InitTab rebuilds the strip from the tabs that have something on offer, the strip reports a
 * choice to OpenTab, and OpenTab remembers the tab and lets ShowData fill the matching view. When
 * new data arrives, OnLoaded takes the same path again with the current tab, or closes the window
 * if nothing is on offer.
 */
#include "shop/privilege/privilege_gift_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_type.h"
#include "net/game_manager.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(PrivilegeGiftCtrl);
OPENS(Privilege, PrivilegeGiftCtrl, 0);

namespace {

PrivilegeGiftMgr& Gifts() { return PrivilegeGiftMgr::Instance(); }

// The variable exists only so that its initializer registers the greeting at program start. The
// order of the conditions matters, because the last one opens the window.
[[maybe_unused]] const bool greets =
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::PrivilegeGift, [] {
        return GotoFucManager::Instance().IsLevelFull(WndType::Privilege, false) && Gifts().HaveGift() &&
               PrivilegeGiftCtrl::Create(0);
    });

}  // namespace

PrivilegeGiftCtrl* PrivilegeGiftCtrl::Create(int tabId) {
    auto* window = UIManager::GetInstance().BringToTop<PrivilegeGiftCtrl>();
    if (!window) window = UIComponent::Create<PrivilegeGiftCtrl>(PATH);
    window->InitTab(tabId);
    return window;
}

void PrivilegeGiftCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    SetTitle(LanguageTool::GetText("privilege_gift_lab"));
    AddCostInfo({KnapsackType::Diamond});
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_PRIVILEGE_GIFT_INFO,
                                 Bind<&PrivilegeGiftCtrl::OnLoaded>(this));
}

void PrivilegeGiftCtrl::InitTab(int tabId) {
    Gifts().UpdateGiftState();
    // The strip works with positions, the manager with tab ids, so tabIds_ is filled in step with
    // the strip. If tabs 4, 7 and 9 exist and 7 has nothing on offer, tabIds_ is {4, 9}: a wish
    // for 9 opens position 1, a wish for 7 falls back to position 0.
    tabIds_.clear();
    std::vector<TabStrip::Tab> strip;
    for (const PrivilegeTabInfo& tab : Gifts().GetTabList()) {
        if (tab.isError) continue;
        tabIds_.push_back(tab.tabId);
        strip.push_back({.title = tab.tabName});
    }
    const auto wanted = std::ranges::find(tabIds_, tabId);
    const int number = wanted == tabIds_.end() ? 0 : static_cast<int>(wanted - tabIds_.begin());
    // Both views are hidden first, so that neither stays visible when there is no tab to open.
    normalObj->SetActive(false);
    special->Owner()->SetActive(false);
    tabs->Init(strip, Bind<&PrivilegeGiftCtrl::OpenTab>(this), tabIds_.empty() ? TabStrip::none : number);
}

void PrivilegeGiftCtrl::OpenTab(int number) {
    tabId_ = At(tabIds_, number);
    const PrivilegeTabInfo* tab = Gifts().GetTabInfo(tabId_);
    const bool isSpecial = tab && tab->type == PrivilegeTabInfo::special;
    normalObj->SetActive(!isSpecial);
    special->Owner()->SetActive(isSpecial);
    ShowData();
    scroll->ResetPosition();
}

void PrivilegeGiftCtrl::ShowData() {
    const PrivilegeTabInfo* tab = Gifts().GetTabInfo(tabId_);
    if (!tab) return;
    if (tab->type == PrivilegeTabInfo::special) {
        special->Init(tabId_, Bind<&PrivilegeGiftCtrl::End>(this));
    } else {
        ShowGifts();
    }
}

void PrivilegeGiftCtrl::ShowGifts() {
    // A copy, so that erasing the gifts outside their time leaves the manager's list whole.
    PrivilegeGiftMgr::Gifts running = Gifts().GetGiftInfoList(tabId_);
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    std::erase_if(running, [now](const auto& gift) { return !gift.IsRunning(now); });
    FillCells(grid, preItem, running, [this](PrivilegeNormalGiftItem& item, const PrivilegeGiftInfo& gift) {
        item.Init(gift, Bind<&PrivilegeGiftCtrl::End>(this));
    });
}

void PrivilegeGiftCtrl::OnLoaded() {
    // The manager has recomputed the flags behind HaveGift before it sends this message.
    if (!Gifts().HaveGift()) return End();
    InitTab(tabId_);
}

}  // namespace lordward
