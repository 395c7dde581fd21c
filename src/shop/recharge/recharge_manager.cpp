/*
 * Fetches the list of goods, looks goods up in it and starts a purchase. SendRecharge asks for the
 * list, ServerSuccess puts the reply into goods_, and the lookups read from there, so they find
 * nothing before the first reply. PayOrder takes one good, asks for an order and hands the order
 * to the platform when the reply comes. Both requests are answered later, so their callbacks can't
 * count on the state at the time of asking.
 */
#include "shop/recharge/recharge_manager.h"

#include <algorithm>

#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/player_text.h"
#include "net/balancer.h"
#include "net/codes/shop.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"

namespace lordward {

template class ISingletonManager<RechargeManager>;

void RechargeManager::Clear() {
    // The base resets only its own card fields, so the goods have to be cleared here as well.
    RechargeCards::Clear();
    goods_.clear();
}

void RechargeManager::SendRecharge(VoidDelegate done) {
    SocketPinponCommand command(NetProtocol::ON_GET_GOODS,
                                Bind(this, [this, done = std::move(done)](const JsonValue& reply) {
                                    // The list is filled before `done` runs, so that the caller
                                    // can look up the new goods in it.
                                    ServerSuccess(reply);
                                    done();
                                }));
    command.SetBlock(false);
    command.SetDoGlobalHandle(false);
    command.AddField("storeId", GamePlatform::GetInstance().GetStoreId());
    SendToBalancer(std::move(command));
}

void RechargeManager::ServerSuccess(const JsonValue& reply) {
    Refill(goods_, reply.Get("goods"), [](auto& goods, const JsonValue& good) { goods.emplace_back(good); });
}

// The pointer leads into goods_: it holds only until the list is cleared or filled again, so don't
// keep it over a request. Null if no good has the id.
const ShopItemConfig* RechargeManager::GetGoodItem(int id) const {
    const auto good = std::ranges::find(goods_, id, &ShopItemConfig::id);
    return good == goods_.end() ? nullptr : &*good;
}

const ShopItemConfig* RechargeManager::GetGoodItem(int type, const std::string& iap) const {
    // Compares with ProductId(), which prefers localIap: a good with iapId "a" and localIap "b" is
    // found by "b", not by "a".
    const auto good = std::ranges::find_if(
        goods_, [&](const ShopItemConfig& each) { return each.type == type && each.ProductId() == iap; });
    return good == goods_.end() ? nullptr : &*good;
}

const ShopItemConfig* RechargeManager::GetGoodOfType(int type) const {
    // Searches from the back, so that the last match comes first: among the types 1, 50, 50 the
    // third good is the result for 50.
    const auto good = std::find_if(goods_.rbegin(), goods_.rend(),
                                   [&](const ShopItemConfig& each) { return each.type == type; });
    return good == goods_.rend() ? nullptr : &*good;
}

std::vector<ShopItemConfig> RechargeManager::GetShopDiamondList() const {
    std::vector<ShopItemConfig> packs;
    std::ranges::copy_if(goods_, std::back_inserter(packs),
                         [](const ShopItemConfig& good) { return good.type == ShopItemConfig::Diamonds; });
    // The sort is stable: packs with equally many diamonds keep their order from goods_. The packs
    // are copies, so sorting them leaves goods_ as it was.
    std::ranges::stable_sort(packs, {}, &ShopItemConfig::money);
    return packs;
}

void RechargeManager::PayOrder(const ShopItemConfig& good, VoidDelegate ordered, int payType,
                               const JsonValue& details) const {
    const SessionManager& session = SessionManager::GetInstance();
    const GamePlatform& platform = GamePlatform::GetInstance();
    const PlayerInfo& player = PlayerInfo::Instance();
    // The callback gets these values instead of `good`, which may be an element of goods_ and be
    // gone when the order comes.
    const PaidGoods paid{good.iapId, good.name, good.price, good.type, good.money, payType};
    SocketPinponCommand command(NetProtocol::ON_GET_ORDER_NO, [paid, ordered = std::move(ordered),
                                                               gpId = player.GpId](const JsonValue& order) {
        // Another player may have logged in by now, who hasn't ordered this.
        if (PlayerInfo::Instance().GpId != gpId) return;
        GamePlatform::GetInstance().UniPay(order, paid);
        // Runs as soon as the order has been handed over, so it doesn't prove that the player has
        // paid.
        ordered();
    });
    command.UnAddChannel();
    command.AddField("loginId", session.GetLoginId())
        .AddField("areaId", session.GetCurrentServerId())
        .AddField("accountType", session.GetAccountType())
        .AddField("goodId", good.id);
    // The default is null, not an object, and adds no fields.
    if (details.IsObject()) {
        for (const auto& [key, value] : details.GetDictionary()) command.AddField(key.TextView(), value);
    }
    command.AddField("storeId", platform.GetStoreId())
        .AddField("roleName", WireText(player.Name))
        .AddField("level", player.Level)
        .AddField("channel", platform.GetChannelName())
        .AddField("createTime", player.CreatedTime);
    if (GamePlatform::IsHalvekQQGame()) {
        const HallArguments& account = QQGameMgr::Instance().Account();
        // The text in the field "payType" isn't the parameter `payType`: that one goes only into
        // PaidGoods, for UniPay.
        command.AddField("pfkey", account.pfKey)
            .AddField("openid", account.openId)
            .AddField("openkey", account.key)
            .AddField("payType", "qqgame");
    }
    if (GamePlatform::IsHalvekSteam()) {
        command.AddField("payType", "steam").AddField("steamid", session.GetThirdId());
    }
    SendToBalancer(std::move(command), true);
}

}  // namespace lordward
