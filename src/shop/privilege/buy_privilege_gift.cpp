/*
 * Buys a gift in one of two ways. Once the checks on running time and remaining count have passed,
 * a gift for diamonds is a single request to the server, while a gift for money is announced to
 * the server and then handed to RechargeManager as an order. PrivilegeGiftMgr keeps the time of
 * that order, and the pause check reads it back at the next attempt.
 */
#include "shop/privilege/buy_privilege_gift.h"

#include "config/global_config.h"
#include "foundation/qz_debug.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "publishing/game_platform.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// A last time of 0 means that no order is recorded, so a first order passes. The bound is
// inclusive: after an order at 1000 with a pause of 60, an attempt at 1060 is still refused and
// one at 1061 goes through.
bool IsTooSoon(const PrivilegeGiftInfo& gift) {
    const std::int64_t last = PrivilegeGiftMgr::Instance().GetGiftBuyTime(gift.giftId);
    const std::int64_t pause = GlobalConfig::Instance().packShopCdTime;
    return GamePlatform::IsSelvora() && last != 0 && GameManager::Instance().GetCurrentTime() - last <= pause;
}

void Order(const PrivilegeGiftInfo& gift, SystemDelegate::VoidDelegate onOrdered) {
    const ShopItemConfig* good = GoodOf(gift);
    if (!good) return QZDebug::Log("Nobody sells the gift " + gift.giftId);
    if (IsTooSoon(gift)) return (void)WeakTipCtrl::CreateTip("pack_shop_cd_tips");
    // No callback is passed, so the payment below doesn't depend on an answer to this request.
    Ask(NetProtocol::ON_YUGOU_PRIVILEGE_GIFT, {{"giftId", gift.giftId}});
    JsonValue details;
    details.Add("giftId", gift.giftId).Add("eventId", gift.eventId);
    // The callback owns a copy of the id, because `gift` may refer to manager data that a reload
    // replaces before the callback runs. The pause counts from this callback, not from the press
    // of the button.
    RechargeManager::Instance().PayOrder(
        *good,
        [id = gift.giftId, onOrdered = std::move(onOrdered)] {
            PrivilegeGiftMgr::Instance().SetGiftBuyTime(id);
            onOrdered();
        },
        0, details);
}

}  // namespace

const ShopItemConfig* GoodOf(const PrivilegeGiftInfo& gift) {
    return RechargeManager::Instance().GetGoodItem(ShopItemConfig::PrivilegeGift, gift.price);
}

void BuyPrivilegeGift(const PrivilegeGiftInfo& gift, int count, SystemDelegate::VoidDelegate onBought,
                      SystemDelegate::VoidDelegate onOrdered) {
    if (!gift.IsRunning(GameManager::Instance().GetCurrentTime())) {
        return (void)WeakTipCtrl::CreateTip("not_in_activity_time");
    }
    if (gift.Left() < 1) return (void)WeakTipCtrl::CreateTip("refresh_count_not_enough");
    // `count` is dropped here: an order for money is for one gift.
    if (!gift.IsForDiamonds()) return Order(gift, std::move(onOrdered));
    // Widened before the multiplication, so that a large count can't overflow an int.
    const std::int64_t price = std::int64_t{gift.money} * count;
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    Ask(NetProtocol::ON_BUY_PRIVILEGE_GIFT, {{"giftId", gift.giftId}, {"count", count}},
        [onBought = std::move(onBought)] { onBought(); });
}

}  // namespace lordward
