/*
 * Holds the tabs and gifts that the server has sent and answers what is on offer now. A push of
 * the full list replaces both, recomputes the isError flags of the tabs and then tells the
 * listeners; a push of a single gift replaces only that gift. The flags are as old as the last
 * UpdateGiftState, whereas the methods that compare times with the clock are always current.
 * Pointers and references handed out lead into the stored lists, so they must not be kept across a
 * full push.
 */
#include "shop/privilege/privilege_gift_mgr.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"

namespace lordward {

template class ISingletonManager<PrivilegeGiftMgr>;

namespace {
std::int64_t Now() { return GameManager::Instance().GetCurrentTime(); }
}  // namespace

// Clear comes first because it takes Reload off NEW_DAY_UPDATE, so that a repeated Init doesn't
// leave it registered twice.
void PrivilegeGiftMgr::Init() {
    Clear();
    constexpr int reload = 30;
    NetCmdManager::Register(NetCall::ON_LOAD_PRIVILEGE_GIFT_INFO, Bind<&PrivilegeGiftMgr::Load>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_PRIVILEGE_GIFT_INFO,
                            Bind<&PrivilegeGiftMgr::UpdateSingleGift>(this));
    NetCmdManager::RegisterMessage(reload, Bind<&PrivilegeGiftMgr::Reload>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&PrivilegeGiftMgr::Reload>(this));
}

void PrivilegeGiftMgr::Clear() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&PrivilegeGiftMgr::Reload>(this));
    tabs_.clear();
    gifts_.clear();
}

void PrivilegeGiftMgr::LoadPrivilegeGiftInfo(NetDelegate success) const {
    Ask(NetProtocol::ON_LOAD_PRIVILEGE_GIFT_INFO, {}, std::move(success));
}

// The order of the steps matters. LoadGifts walks tabs_, so the tabs are read first;
// UpdateGiftState needs both; and the listeners of the message rely on the flags it has set.
void PrivilegeGiftMgr::Load(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    Refill(tabs_, data.Get("tabInfo"), [](auto& tabs, const JsonValue& tab) {
        tabs.push_back({tab.Get("id").GetInt(), PlayerText(tab.Get("tabName")), tab.Get("type").GetInt()});
    });
    LoadGifts(data.Get("giftInfo"));
    UpdateGiftState();
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_PRIVILEGE_GIFT_INFO);
    // Reports at most one gift, the first in tab order whose minLevel is exactly the player's
    // level. At level 20 a gift for level 20 is reported, but one for level 15 that still runs is
    // not.
    for (const PrivilegeGiftInfo* gift : RunningLevelGifts()) {
        const bool isNew = gift->minLevel == PlayerInfo::Instance().Level;
        if (isNew && gift->Left() > 0) return onLevelGift(gift->tabId);
    }
}

// The server's clock may be a little ahead of the client's.
void PrivilegeGiftMgr::LoadGifts(const JsonValue& all) {
    constexpr int allowance = 3;
    // Without this, gifts of tabs that the server no longer sends would stay in the map.
    gifts_.clear();
    for (const PrivilegeTabInfo& tab : tabs_) {
        Refill(gifts_[tab.tabId], all.Get(std::to_string(tab.tabId)).Get("giftList"),
               [&](Gifts& gifts, const JsonValue& json) {
                   PrivilegeGiftInfo gift(json);
                   // Lookups go by tab and gift id, so the gift gets the id of the tab under whose
                   // list it came, whatever its own field says.
                   gift.tabId = tab.tabId;
                   gift.beginTime = TimeUtility::Later(gift.beginTime, -allowance);
                   // A gift id that comes twice is kept once: the later entry takes the place of
                   // the earlier one, and the order of the list stays.
                   const auto same = std::ranges::find(gifts, gift.giftId, &PrivilegeGiftInfo::giftId);
                   if (same != gifts.end()) {
                       *same = std::move(gift);
                   } else {
                       gifts.push_back(std::move(gift));
                   }
               });
    }
}

// The gift is looked up by the tab id in its own data. If the tab or the gift isn't held, the push
// is dropped and no message is sent.
void PrivilegeGiftMgr::UpdateSingleGift(const JsonValue& push) {
    PrivilegeGiftInfo changed(push.Get("data"));
    Gifts* gifts = Find(gifts_, changed.tabId);
    if (!gifts) return;
    const auto held = std::ranges::find(*gifts, changed.giftId, &PrivilegeGiftInfo::giftId);
    if (held == gifts->end()) return;
    *held = std::move(changed);
    // The id is read from `held`, because `changed` has been moved from.
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_PRIVILEGE_SINGLE_INFO, {held->giftId});
}

// A tab with a list is on offer while at least one of its gifts is within its time, even if that
// gift is sold out. A special tab is judged by its first gift alone, which may be endless, but
// which the player must have the level for if it is a level gift.
bool PrivilegeGiftMgr::IsOnOffer(const PrivilegeTabInfo& tab) const {
    const Gifts& gifts = GetGiftInfoList(tab.tabId);
    const std::int64_t now = Now();
    if (gifts.empty()) return false;
    if (tab.type != PrivilegeTabInfo::special) {
        return std::ranges::any_of(
            gifts, [now](const auto& gift) { return gift.beginTime <= now && now < gift.endTime; });
    }
    const PrivilegeGiftInfo& gift = gifts[0];
    return gift.IsRunning(now) && !(gift.IsForLevel() && PlayerInfo::Instance().Level < gift.minLevel);
}

void PrivilegeGiftMgr::UpdateGiftState() {
    for (PrivilegeTabInfo& tab : tabs_) tab.isError = !IsOnOffer(tab);
}

bool PrivilegeGiftMgr::HaveGift() const {
    return std::ranges::any_of(tabs_, [](const auto& tab) { return !tab.isError; });
}

// Checks the clock itself instead of reading isError, so it doesn't need a preceding
// UpdateGiftState.
bool PrivilegeGiftMgr::HaveLevelGift() const {
    return std::ranges::any_of(
        tabs_, [this](const auto& tab) { return tab.type == PrivilegeTabInfo::special && IsOnOffer(tab); });
}

const PrivilegeTabInfo* PrivilegeGiftMgr::GetTabInfo(int tabId) const {
    const auto tab = std::ranges::find(tabs_, tabId, &PrivilegeTabInfo::tabId);
    return tab == tabs_.end() ? nullptr : &*tab;
}

// An unknown tab gives a shared empty list that lives as long as the program, so callers can keep
// the reference and needn't test for null.
const PrivilegeGiftMgr::Gifts& PrivilegeGiftMgr::GetGiftInfoList(int tabId) const {
    static const Gifts none;
    const Gifts* gifts = Find(gifts_, tabId);
    return gifts ? *gifts : none;
}

const PrivilegeGiftInfo* PrivilegeGiftMgr::GetGiftInfoById(int tabId, const std::string& giftId) const {
    const Gifts& gifts = GetGiftInfoList(tabId);
    const auto gift = std::ranges::find(gifts, giftId, &PrivilegeGiftInfo::giftId);
    return gift == gifts.end() ? nullptr : &*gift;
}

// Gifts without an end are left out; otherwise their endTime of 0 would win in GetLevelMinGiftInfo
// as the earliest one.
std::vector<const PrivilegeGiftInfo*> PrivilegeGiftMgr::RunningLevelGifts() const {
    std::vector<const PrivilegeGiftInfo*> running;
    const std::int64_t now = Now();
    for (const PrivilegeTabInfo& tab : tabs_) {
        const Gifts& gifts = GetGiftInfoList(tab.tabId);
        if (tab.type != PrivilegeTabInfo::special || gifts.empty() || !gifts[0].IsForLevel()) continue;
        const PrivilegeGiftInfo& gift = gifts[0];
        const bool runs = gift.endTime != 0 && gift.beginTime <= now && now < gift.endTime;
        if (runs && PlayerInfo::Instance().Level >= gift.minLevel) running.push_back(&gift);
    }
    return running;
}

// With ends at 500, 300 and 400 it returns the gift that ends at 300. Of equal ends the first in
// tab order wins, and with no running gift the result is null.
const PrivilegeGiftInfo* PrivilegeGiftMgr::GetLevelMinGiftInfo() const {
    const auto running = RunningLevelGifts();
    const auto first = std::ranges::min_element(running, {}, &PrivilegeGiftInfo::endTime);
    return first == running.end() ? nullptr : *first;
}

// Keeps one time for each gift id, so a new order overwrites the time of the previous one.
void PrivilegeGiftMgr::SetGiftBuyTime(const std::string& giftId) { buyTimes_[giftId] = Now(); }

// Returns 0 for a gift without a recorded order; IsTooSoon relies on that value.
std::int64_t PrivilegeGiftMgr::GetGiftBuyTime(const std::string& giftId) const {
    const std::int64_t* time = Find(buyTimes_, giftId);
    return time ? *time : 0;
}

}  // namespace lordward
