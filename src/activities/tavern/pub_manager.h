#pragma once

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class BarTaskRefreshCostEntity;
class BaseEntity_CostInfo;

namespace lordward {

// The prices of further tasks in the tavern.
class PubManager : public ISingletonManager<PubManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override { barTaskRefreshCostDic_.clear(); }

    // The price of today's purchase with this number; none if the table has none.
    const BaseEntity_CostInfo* GetCostByCount(int useCount) const;

  private:
    RowIndex<int, const BarTaskRefreshCostEntity*> barTaskRefreshCostDic_;
};

}  // namespace lordward
