// The goods that the platform sells for money. The way of a purchase:
//
//     GoPay(good, onOrdered)            a panel asks (go_pay.h); the platform server gives an order
//     GamePlatform::UniPay              the kit takes the money; the store's receipt settles the order
//     PaidOrders                        the game server has credited it, and the player sees what he got
//
// The client never credits anything itself.
#pragma once

#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "shop/recharge/recharge_cards.h"
#include "shop/recharge/shop_item_config.h"

namespace lordward {

class RechargeManager : public ISingletonManager<RechargeManager>, public IBaseManager, public RechargeCards {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    void Init() override { Clear(); }
    void Clear() override;

    // Asks the platform server for the goods; `done` is called when they have come.
    void SendRecharge(VoidDelegate done = nullptr);
    void ServerSuccess(const JsonValue& reply);

    const std::vector<ShopItemConfig>& Goods() const { return goods_; }
    const ShopItemConfig* GetGoodItem(int id) const;
    const ShopItemConfig* GetGoodItem(int type, const std::string& iap) const;
    // The last good of a type.
    const ShopItemConfig* GetGoodOfType(int type) const;
    // The packs of diamonds, ordered by the diamonds in them.
    std::vector<ShopItemConfig> GetShopDiamondList() const;

    // Gets an order from the server and hands it to the kit. `payType` is for editions that ask for the
    // method of payment, `details` for a feature that sells several things as one good.
    void PayOrder(const ShopItemConfig& good, VoidDelegate ordered, int payType = 0,
                  const JsonValue& details = nullptr) const;

  private:
    std::vector<ShopItemConfig> goods_;
};

}  // namespace lordward
