/*
 * Keeps the packs on offer and the period in which they can be bought. The synced value
 * "promotion" sets the period and, if the offers are open and no packs are held, requests the
 * list; OnLoaded then turns the pushed list into items_. The page reads the packs through Items
 * and GetItem, and a purchase for diamonds raises the count in the pack that is held here.
 */
#include "shop/promotion/promotion_gift_data.h"

#include <algorithm>
#include <cinttypes>
#include <cstdio>

#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<PromotionGiftData>;

void PromotionGiftData::Init() {
    // Comes before the handlers are registered, so it can't wipe anything that they store.
    Clear();
    NetCmdManager::Register(NetCall::PROMOTION_GIFT_DATA, Bind<&PromotionGiftData::OnLoaded>(this));
    GameManager::OnSyncValue("promotion", Bind<&PromotionGiftData::OnTimes>(this));
}

void PromotionGiftData::Clear() {
    beginTime_ = endTime_ = 0;
    items_.clear();
}

void PromotionGiftData::Load() const { Ask(NetProtocol::PROMOTION_GIFT_DATA); }

void PromotionGiftData::OnLoaded(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    // The list brings its own end, which replaces the one from OnTimes. The begin stays as it was.
    endTime_ = data.Get("endTime").GetLong();
    Refill(items_, data.Get("items"), [](auto& items, const JsonValue& json) {
        items.push_back({.rewardInfo = ReadRewards(json.Get("rewardInfo")),
                         .PromotionType = json.Get("promotionType").GetInt(),
                         .PromotionMoney = json.Get("promotionMoney").GetInt(),
                         .PromotionPrice = json.Get("promotionPrice").GetString(),
                         .CostMoney = json.Get("costMoney").GetInt(),
                         .CostPrice = json.Get("costPrice").GetInt(),
                         .GoodType = json.Get("goodType").GetInt(),
                         .LimitCount = json.Get("limitCount").GetInt(),
                         .BoughtCount = json.Get("boughtCount").GetInt(),
                         .isDaily = json.Get("refreshType").GetInt() == 1});
    });
}

// Reads "begin,end". The offers may begin and end while the player is logged in.
void PromotionGiftData::OnTimes(const JsonValue& times) {
    const std::string text = times.GetString();
    std::int64_t begin = 0, end = 0;
    // A space in the format matches any amount of white space, even none, so "100,200" and "100 ,
    // 200" both give 100 and 200. Text without two numbers leaves the old period in place.
    if (std::sscanf(text.c_str(), "%" SCNd64 " , %" SCNd64, &begin, &end) != 2) return;
    beginTime_ = begin;
    endTime_ = end;
    // Packs that are already held are kept when the period changes; only an empty list is
    // requested.
    if (IsOpen() && items_.empty()) Load();
}

// The end doesn't belong to the period: from 100 to 200 the offers are open at 100 and at 199, but
// no longer at 200. After Clear both ends are 0, which is an empty period.
bool PromotionGiftData::IsOpen() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    return beginTime_ <= now && now < endTime_;
}

// The pointer leads into items_ and holds only until the list changes. Whoever needs the pack
// later should keep its type and look it up again.
const PromotionGiftItemData* PromotionGiftData::GetItem(int goodType) const {
    const auto item = std::ranges::find(items_, goodType, &PromotionGiftItemData::GoodType);
    return item == items_.end() ? nullptr : &*item;
}

// The reply doesn't have the new count of purchases.
void PromotionGiftData::BuyPromotionGift(int goodType) {
    // The list may be refilled before the reply comes, so the callback searches by type again and
    // counts only if the pack is still there. Without the count IsSoldOut would keep offering a
    // pack whose limit has just been reached.
    Ask(NetProtocol::PROMOTION_GIFT_BUY, {{"goodType", goodType}}, Bind(this, [this, goodType] {
            const auto item = std::ranges::find(items_, goodType, &PromotionGiftItemData::GoodType);
            if (item != items_.end()) ++item->BoughtCount;
        }));
}

}  // namespace lordward
