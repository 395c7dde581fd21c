// The festival's mall: goods for diamonds, and coupons for a full basket.
#pragma once

#include <cstdint>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class JsonValue;

struct MallGoodInfo {
    int goodId = 0;
    int itemType = 0, itemNum = 0;
    int limit = 0, bought = 0;
    int costNum = 0;

    int GetBuyCount() const { return limit - bought; }
};

// A coupon takes `offCount` diamonds off a sum of at least `offLevel`.
struct CouponInfo {
    int offLevel = 0, offCount = 0;
};

class ElevenMallDataMgr : public ISingletonManager<ElevenMallDataMgr>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    // Whether the main screen has a button for the mall. The data are loaded anew when the mall opens again.
    bool IsMallBtnOpen() const { return isMallBtnOpen_; }
    bool IsLoadData() const { return isLoaded_; }
    void LoadData();

    bool IsMallOpen() const;
    std::int64_t EndTime() const { return endTime_; }
    const RowIndex<int, MallGoodInfo>& MallGoodList() const { return goods_; }
    // The price of all goods that can still be bought.
    std::int64_t WorthOfStock() const;
    // The best coupon that a sum reaches; an empty one for none.
    CouponInfo GetCouponInfoWithCost(std::int64_t total) const;
    // The next coupon above a sum; the last one when there is none above it, an empty one without any
    // coupons.
    CouponInfo GetNextCouponInfoWithCost(std::int64_t total) const;
    // The price of a sum with its coupon. A coupon that takes off the whole sum or more doesn't count.
    std::int64_t PriceOf(std::int64_t total) const;

  private:
    void OnTimeSync(const JsonValue& push);
    void OnNewDay();
    void OnLoaded(const JsonValue& push);
    void UpdataMallInfo(const JsonValue& push);

    std::int64_t beginTime_ = 0, endTime_ = 0;
    std::vector<CouponInfo> coupons_;
    RowIndex<int, MallGoodInfo> goods_;
    bool isMallBtnOpen_ = false, isLoaded_ = false;
};

}  // namespace lordward
