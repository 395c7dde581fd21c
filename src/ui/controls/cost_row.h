#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/price_unit.h"
#include "ui/items/reward.h"

namespace lordward {

// What a button costs, in a pill on its upper edge. A cost that the player can't pay is red.
class CostRow : public Component {
  public:
    std::vector<Ref<PriceUnit>> prices;
    Ref<Table> table;
    Ref<Sprite> pill;
    FIELDS(Component, prices, table, pill)

    // Shows as many costs as there is room for; the pill is as wide as they need.
    void Show(const std::vector<Reward>& costs);
};

}  // namespace lordward
