// New goods: by themselves when their time has come, or at once for a price.
#include <utility>

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "shop/shop_manager.h"
#include "shop/store/store_ctrl.h"
#include "shop/store_types.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"

namespace lordward {

namespace {

const ShopManager& Shop() { return ShopManager::Instance(); }

bool HasVipOf(int storeType) { return PlayerInfo::Instance().VipLevel() >= Shop().GetStoreVip(storeType); }

}  // namespace

void StoreCtrl::ShowRefreshCost() {
    const Reward cost = Shop().GetStoreRefreshCost(curType_);
    // Without an item to pay with there is no button. The trader's store also needs the VIP level,
    // in line with Tick, where a lower level gets only the time until he leaves.
    refreshBtn->SetActive(cost.type > 0 && (curType_ != StoreType::NobodyStreetStore || HasVipOf(curType_)));
    refreshIcon->SetSprite(GameUtil::GetItemIconOfId(cost.type));
    refreshNum->SetText(std::to_string(cost.num));
}

void StoreCtrl::Tick() {
    // With the VIP level the countdown runs to the next deal of goods; below it only the trader's
    // store has one, to his departure. A time equal to now isn't overdue yet and shows 0 left.
    if (HasVipOf(curType_)) {
        const std::int64_t next = Shop().GetNextRefreshTime(curType_);
        if (next < GameManager::Instance().GetCurrentTime()) return RefreshByItself();
        // A time still ahead rearms RefreshByItself for the moment when it runs out.
        hasRefreshedItself_ = false;
        tipLab->SetTextKey("refresh_auto_store");
        CountDownTo(next);
    } else if (curType_ == StoreType::NobodyStreetStore) {
        if (!Shop().IsTraderThere()) {
            CancelCall(Bind<&StoreCtrl::Tick>(this));
            return SetCurTabs(StoreTabId::KarlStore);
        }
        tipLab->SetTextKey("auto_close_store");
        CountDownTo(Shop().GetCloseTime(curType_));
    }
}

// Whole days aren't told.
void StoreCtrl::CountDownTo(std::int64_t end) {
    constexpr std::int64_t day = 86400;
    // Both calls in Tick come after a check that the end isn't past, so the remainder isn't
    // negative. 90061 seconds, which is a day and 3661 seconds, are shown as 3661.
    const std::int64_t left = end - GameManager::Instance().GetCurrentTime();
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(left % day));
}

// Once: a store that stays overdue isn't asked for again until it is shown again. One without a time has none
// to wait for, and would be paid for.
void StoreCtrl::RefreshByItself() {
    timeLab->SetText("");
    // exchange sets the flag and returns its old value, so the first overdue tick goes on and
    // later ones stop here until the flag is cleared.
    if (std::exchange(hasRefreshedItself_, true)) return;
    if (!Shop().GetStoreData(curType_) || Shop().GetNextRefreshTime(curType_) > 0) RefreshData();
}

void StoreCtrl::OnRefresh() {
    const Reward cost = Shop().GetStoreRefreshCost(curType_);
    // The due time and the price are captured as the player sees them. The dialog may stay open
    // past a deal, so PayRefresh compares both with the present ones before it asks for new goods.
    const std::int64_t dueTime = Shop().GetNextRefreshTime(curType_);
    const bool isCloister = curType_ == StoreType::ReincarnationStore;
    const auto text = [&](const char* usual, const char* cloister) {
        return LanguageTool::GetText(isCloister ? cloister : usual, Shop().GetRefreshCount(curType_));
    };
    auto* dialog = CostConfirmDlg::Create(
        cost.type, int(cost.num), Bind(this, [this, cost, dueTime] { PayRefresh(cost, dueTime); }), nullptr,
        text("refresh_confirm", "shop_refresh_title"), text("refresh_store_tip", "shop_refresh_tip"),
        isCloister ? LanguageTool::GetText("shop_refresh_desc") : "");
    if (isCloister) dialog->SetUpTip();
}

void StoreCtrl::PayRefresh(const Reward& cost, std::int64_t dueTime) {
    // New goods have come by themselves while the player was asked.
    if (Shop().GetNextRefreshTime(curType_) != dueTime || Shop().GetStoreRefreshCost(curType_) != cost)
        return;
    if (KnapsackManager::Instance().IsItemEnoughWithTip(cost.type, cost.num, true)) RefreshData();
}

void StoreCtrl::RefreshData() {
    constexpr int tooEarly = 1301, tooOften = 1302;
    if (!isCanRequest_) return;
    isCanRequest_ = false;
    // Both callbacks share this handler. `asked` keeps the store of this request, as curType_ may
    // have changed when the reply arrives. After tooEarly or tooOften isCanRequest_ stays false,
    // so further calls return at once.
    const auto answered = [this, asked = curType_](const JsonValue& reply) {
        if (curType_ != asked) return;
        const int status = reply.Get("sc").GetInt();
        isCanRequest_ = status != tooEarly && status != tooOften;
    };
    Shop().RefreshStore(curType_, Bind(this, answered), Bind(this, answered));
}

}  // namespace lordward
