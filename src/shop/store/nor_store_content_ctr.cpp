/*
 * Shows the goods of one store at a time, with a countdown to new goods and a button that pays for
 * them at once. Show picks the store, resets the request flags and starts the timer; each Tick
 * counts down and, when the time is over, lets RefreshByItself ask for new goods. The button takes
 * another path, through a dialog and PayRefresh, but both paths end in RefreshData. Hide stops the
 * timer.
 */
#include "shop/store/nor_store_content_ctr.h"

#include <utility>

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_info.h"
#include "shop/shop_manager.h"
#include "shop/store/store_good_item_ctr.h"
#include "shop/store_types.h"
#include "store_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(NorStoreContentCtr);

namespace {

const ShopManager& Shop() { return ShopManager::Instance(); }

}  // namespace

void NorStoreContentCtr::OnCreate() { BindClick(refreshBtn, Bind<&NorStoreContentCtr::OnRefresh>(this)); }

void NorStoreContentCtr::Show(int storeType, bool isBelowTabs) {
    const StoreEntity* store = Shop().GetStoreEntity(storeType);
    // An unknown store leaves the view as it was.
    if (!store) return;
    storeType_ = storeType;
    Owner()->SetActive(true);
    const Vector3 place = goodsObj->LocalPosition();
    goodsObj->SetLocalPosition({place.x, isBelowTabs ? -73.0f : -38, 0});
    hasRefreshedItself_ = false;
    isCanRequest_ = true;
    ShowItems();
    contentSV->ResetPosition();
    // Without this the timer of the store shown before would go on beside the new one.
    CancelAllCalls();
    const bool isDealt = store->RefreshType() != 0;
    ShowTip(isDealt);
    if (!isDealt) return;
    // The first Tick runs at once, so the time is there before the timer's first call.
    Tick();
    CallLater(Bind<&NorStoreContentCtr::Tick>(this), 1, 1);
}

void NorStoreContentCtr::Hide() {
    CancelAllCalls();
    Owner()->SetActive(false);
}

void NorStoreContentCtr::ShowItems() {
    StoreGoodItemCtr::ShowAll(*contentGrid, *preItem, storeType_, Bind<&NorStoreContentCtr::ShowItems>(this));
    ShowRefreshCost();
}

void NorStoreContentCtr::ShowTip(bool isDealt) {
    tipLab->SetTextKey(storeType_ == StoreType::VideoStore ? "video_store_tip"
                       : isDealt                           ? "refresh_auto_store"
                                                           : "reincarnation_store_reset_time");
    tipLab->Owner()->SetActive(storeType_ != StoreType::StarStore);
    timeLab->SetText("");
}

// Whether the player has the VIP level from which on the store is always open.
bool NorStoreContentCtr::HasVip() const {
    return PlayerInfo::Instance().VipLevel() >= Shop().GetStoreVip(storeType_);
}

void NorStoreContentCtr::ShowRefreshCost() {
    const Reward cost = Shop().GetStoreRefreshCost(storeType_);
    // A cost without an item type means that the store can't be refreshed by hand. The trader's
    // store also needs the VIP level.
    refreshBtn->SetActive(cost.type > 0 && (storeType_ != StoreType::NobodyStreetStore || HasVip()));
    ResourceCtrl::BindResourceController(*refreshNum, *refreshIcon, cost.type, cost.num);
}

void NorStoreContentCtr::Tick() {
    if (HasVip()) AwaitNewGoods(*timeLab);
}

void NorStoreContentCtr::AwaitNewGoods(Label& time) {
    const std::int64_t next = Shop().GetNextRefreshTime(storeType_);
    // A store without a time, where next is 0, counts as overdue too; RefreshByItself sorts that
    // case out.
    if (next < GameManager::Instance().GetCurrentTime()) {
        time.SetText("");
        return RefreshByItself();
    }
    // The goods have a time ahead again, so the next time they fall due may ask once more.
    hasRefreshedItself_ = false;
    CountDownTo(next, time);
}

// Shows the time that is left, without whole days.
void NorStoreContentCtr::CountDownTo(std::int64_t end, Label& time) {
    const std::int64_t left = end - GameManager::Instance().GetCurrentTime();
    // With 2 days and 3 hours left it shows 3 hours.
    time.SetText(TimeUtility::ConvertTimeFromTimeSpan(left % TimeUtility::day));
}

// Asks for new goods when they are due, once: a store that stays overdue asks again only when it is next
// shown. A store without a time gets no goods by itself, so the player would pay for the request. He would
// also pay if an answer on its way has renewed the goods already.
void NorStoreContentCtr::RefreshByItself() {
    if (SocketIOManager::Instance().ArePricesOld()) return;
    // Comes after the check for old prices, so that waiting for an answer doesn't use up the one
    // request.
    if (std::exchange(hasRefreshedItself_, true)) return;
    if (!Shop().GetStoreData(storeType_) || Shop().GetNextRefreshTime(storeType_) > 0) RefreshData();
}

void NorStoreContentCtr::OnRefresh() {
    const Reward cost = Shop().GetStoreRefreshCost(storeType_);
    const std::int64_t dueTime = Shop().GetNextRefreshTime(storeType_);
    const bool isCloister = storeType_ == StoreType::ReincarnationStore;
    const auto text = [&](const char* usual, const char* cloister) {
        return LanguageTool::GetText(isCloister ? cloister : usual, Shop().GetRefreshCount(storeType_));
    };
    // Price and due time are kept from the moment of asking, so PayRefresh can tell whether the
    // offer still stands.
    auto* dialog = CostConfirmDlg::Create(
        cost.type, int(cost.num), Bind(this, [this, cost, dueTime] { PayRefresh(cost, dueTime); }), nullptr,
        text("refresh_confirm", "shop_refresh_title"), text("refresh_store_tip", "shop_refresh_tip"),
        isCloister ? LanguageTool::GetText("shop_refresh_desc") : "");
    if (isCloister) dialog->SetUpTip();
}

void NorStoreContentCtr::PayRefresh(const Reward& cost, std::int64_t dueTime) {
    // The goods have changed by themselves while the dialog was open.
    if (Shop().GetNextRefreshTime(storeType_) != dueTime || Shop().GetStoreRefreshCost(storeType_) != cost) {
        return (void)WeakTipCtrl::CreateTip("offer_changed");
    }
    if (KnapsackManager::Instance().IsItemEnoughWithTip(cost.type, cost.num, true)) RefreshData();
}

void NorStoreContentCtr::RefreshData() {
    constexpr int tooEarly = 1301, tooOften = 1302;
    // Closed by an answer of 1301 or 1302, and opened again by Show or by another answer.
    if (!isCanRequest_) return;
    const auto answered = [this, asked = storeType_](const JsonValue& reply) {
        // An answer for a store that is no longer shown must not block the present one.
        if (storeType_ != asked) return;
        const int status = reply.Get("sc").GetInt();
        isCanRequest_ = status != tooEarly && status != tooOften;
    };
    Shop().RefreshStore(storeType_, Bind(this, answered), Bind(this, answered));
}

}  // namespace lordward
