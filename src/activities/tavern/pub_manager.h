#pragma once

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class BarTaskRefreshCostEntity;
class BaseEntity_CostInfo;

namespace lordward {

// What further tasks of the tavern cost.
class PubManager : public ISingletonManager<PubManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override { barTaskRefreshCostDic_.clear(); }

    // The price of the purchase with this number today; none where the table has none.
    const BaseEntity_CostInfo* GetCostByCount(int useCount) const;

  private:
    RowIndex<int, const BarTaskRefreshCostEntity*> barTaskRefreshCostDic_;
};

}  // namespace lordward
