// What several sources give together, attribute by attribute, in the order in which they came first.
#pragma once

#include <utility>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class AttributeSum {
  public:
    void Add(int attribute, float value);
    void Add(const BattlePropList& bonuses);

    // 0 for what nothing gives.
    float Of(int attribute) const;
    bool Has(int attribute) const;

    bool empty() const { return values_.empty(); }
    auto size() const { return values_.size(); }
    auto begin() const { return values_.begin(); }
    auto end() const { return values_.end(); }

  private:
    std::vector<std::pair<int, float>> values_;
};

}  // namespace lordward
