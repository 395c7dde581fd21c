// The attributes that several sources give, added up, in the order in which they came first.
#pragma once

#include <utility>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class AttributeSum {
  public:
    void Add(int attribute, float value);
    void Add(const BattlePropList& bonuses);

    // The sum of an attribute; 0 when no source gives it.
    float Of(int attribute) const;
    bool Has(int attribute) const;

    auto begin() const { return values_.begin(); }
    auto end() const { return values_.end(); }

  private:
    std::vector<std::pair<int, float>> values_;
};

}  // namespace lordward
