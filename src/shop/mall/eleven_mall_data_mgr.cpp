/*
 * Keeps the goods, coupons and opening times of the mall as the server sends them, and works out
 * prices from them. LoadData only asks; OnLoaded fills the data when the answer comes, and later
 * pushes change just the bought counts. The flag for the button arrives separately with the time
 * sync, and taking it away marks the data as not loaded.
 */
#include "shop/mall/eleven_mall_data_mgr.h"

#include <algorithm>

#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/login.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<ElevenMallDataMgr>;

void ElevenMallDataMgr::Init() {
    Clear();
    NetCmdManager::Register(NetCall::ON_TIME_SYNC, Bind<&ElevenMallDataMgr::OnTimeSync>(this));
    NetCmdManager::Register(NetCall::LOAD_ELEVEN_MALL_INFO, Bind<&ElevenMallDataMgr::OnLoaded>(this));
    NetCmdManager::Register(NetCall::UPDATE_ELEVEN_MALL_INFO, Bind<&ElevenMallDataMgr::UpdataMallInfo>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ElevenMallDataMgr::OnNewDay>(this));
}

void ElevenMallDataMgr::Clear() {
    // Init calls Clear before it registers, so a second Init doesn't leave two handlers for the
    // new day.
    QZMsgDispatcher::RemoveMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ElevenMallDataMgr::OnNewDay>(this));
    beginTime_ = endTime_ = 0;
    coupons_.clear();
    goods_.clear();
    isLoaded_ = false;
}

void ElevenMallDataMgr::OnTimeSync(const JsonValue& push) {
    const JsonValue flag = push.Get("data").Get("fr");
    // A time sync without the flag says nothing about the mall and leaves the button as it is.
    if (flag.IsNull()) return;
    isMallBtnOpen_ = flag.GetInt() > 0;
    if (!isMallBtnOpen_) isLoaded_ = false;
}

void ElevenMallDataMgr::LoadData() { Ask(NetProtocol::LOAD_ELEVEN_MALL_INFO); }

// On a new day the sale may go on with new limits.
void ElevenMallDataMgr::OnNewDay() {
    // Data that were never loaded needn't be refreshed.
    if (isLoaded_) LoadData();
}

void ElevenMallDataMgr::OnLoaded(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    beginTime_ = data.Get("beginTime").GetLong();
    endTime_ = data.Get("endTime").GetLong();
    Refill(coupons_, data.Get("coupon"), [](auto& coupons, const JsonValue& coupon) {
        coupons.push_back({coupon.Get("full").GetInt(), coupon.Get("reduce").GetInt()});
    });
    Refill(goods_, data.Get("items"), [](auto& goods, const JsonValue& json) {
        const int id = json.Get("id").GetInt();
        goods[id] = {.goodId = id,
                     .itemType = json.Get("type").GetInt(),
                     .itemNum = json.Get("num").GetInt(),
                     .limit = json.Get("limit").GetInt(),
                     .bought = json.Get("bought").GetInt(),
                     .costNum = json.Get("cost").GetInt()};
    });
    isLoaded_ = true;
}

void ElevenMallDataMgr::UpdataMallInfo(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [this](const JsonValue& json) {
        const auto good = goods_.find(json.Get("id").GetInt());
        // Only the bought count is taken over. A good that wasn't in the loaded list is ignored,
        // since the push is read for no price or limit.
        if (good != goods_.end()) good->second.bought = json.Get("bought").GetInt();
    });
}

bool ElevenMallDataMgr::IsMallOpen() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // The end itself is already closed. Before loading, both times are 0, so the mall counts as
    // closed.
    return beginTime_ <= now && now < endTime_;
}

std::int64_t ElevenMallDataMgr::WorthOfStock() const {
    std::int64_t worth = 0;
    // The product is 64 bits wide, so large prices can't overflow an int. A good at 50 with a
    // limit of 3 and 1 bought adds 100.
    for (const auto& [id, good] : goods_) worth += std::int64_t{good.costNum} * good.GetBuyCount();
    return worth;
}

CouponInfo ElevenMallDataMgr::GetCouponInfoWithCost(std::int64_t total) const {
    CouponInfo reached;
    // The last coupon reached wins, so the list has to rise by offLevel. With 10 off from 100 and
    // 50 off from 300, a sum of 250 gets the 10.
    for (const CouponInfo& coupon : coupons_) {
        if (coupon.offLevel <= total) reached = coupon;
    }
    return reached;
}

CouponInfo ElevenMallDataMgr::GetNextCouponInfoWithCost(std::int64_t total) const {
    // This needs the same rising order. A sum equal to offLevel has already reached that coupon,
    // so with steps at 100 and 300, a sum of 100 leads to 300.
    const auto next =
        std::ranges::find_if(coupons_, [total](const CouponInfo& coupon) { return coupon.offLevel > total; });
    if (next != coupons_.end()) return *next;
    return coupons_.empty() ? CouponInfo() : coupons_.back();
}

std::int64_t ElevenMallDataMgr::PriceOf(std::int64_t total) const {
    const int off = GetCouponInfoWithCost(total).offCount;
    // With 50 off, 300 becomes 250, but a sum of 50 stays 50. Without a coupon offCount is 0 and
    // the sum is unchanged.
    return off < total ? total - off : total;
}

}  // namespace lordward
