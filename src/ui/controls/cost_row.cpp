#include "ui/controls/cost_row.h"

#include "ui/display/number_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(CostRow);

void CostRow::Show(const std::vector<Reward>& costs) {
    constexpr float margin = 28;
    const std::size_t shown = std::min(costs.size(), prices.size());
    for (std::size_t i = 0; i < prices.size(); ++i) {
        prices[i]->Owner()->SetActive(i < shown);
        if (i >= shown) continue;
        prices[i]->SetPriceShow(costs[i].type, GameUtil::GetCustomUnit(costs[i].num));
        const bool isOwned = uiHooks.itemCount(costs[i].type) >= costs[i].num;
        prices[i]->SetColor(Rgb(isOwned ? 0xffd98a : 0xff7d6e));
    }
    pill->Owner()->SetActive(shown > 0);
    pill->SetWidth(margin + grid->cellWidth * static_cast<float>(shown));
    grid->Reposition();
}

}  // namespace lordward
