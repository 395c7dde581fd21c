/*
 * Spreads costs over the template's price slots; spare slots are hidden, and so is the pill when
 * there are no costs.
 */
#include "ui/controls/cost_row.h"

namespace lordward {

REGISTER_COMPONENT(CostRow);

void CostRow::Show(const std::vector<Reward>& costs) {
    const std::size_t shown = std::min(costs.size(), prices.size());
    for (std::size_t i = 0; i < prices.size(); ++i) {
        prices[i]->Owner()->SetActive(i < shown);
        if (i < shown) prices[i]->SetPriceShow(costs[i].type, costs[i].num);
    }
    pill->Owner()->SetActive(shown > 0);
    table->Reposition();
    // Read after Reposition, which lays out the slots active now.
    pill->SetWidth(table->Size().x);
}

}  // namespace lordward
