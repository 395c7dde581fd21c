/*
 * Fills a grid with reward cells, reusing those it has, and colours the numbers of costs by what
 * the player owns.
 */
#include "ui/items/reward_grid.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "ui/hooks.h"

namespace lordward {

void ShowRewards(Grid& grid, const std::vector<Reward>& rewards, float scale) {
    const auto cells = grid.Owner()->GetAllBelow<ItemCell>(true);
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        const Reward& reward = rewards[i];
        if (i < cells.size()) {
            cells[i]->Owner()->SetActive(true);
            cells[i]->Init(reward.type, reward.num, scale);
        } else {
            ItemCell::Create(grid.Owner(), reward.type, reward.num, scale);
        }
    }
    // With five cells and three rewards, the last two cells are hidden and kept for a longer list.
    for (std::size_t i = rewards.size(); i < cells.size(); ++i) cells[i]->Owner()->SetActive(false);
    grid.Reposition();
}

void ShowCosts(Grid& grid, const std::vector<Reward>& costs, float scale) {
    ShowRewards(grid, costs, scale);
    for (const ItemCell* cell : grid.Owner()->GetAllBelow<ItemCell>()) {
        const bool isEnough = uiHooks.itemCount(cell->ItemType()) >= cell->ItemNum();
        // White is set too, since a reused cell may still be red from an earlier cost.
        cell->numLab->SetColor(isEnough ? kWhite : Rgb(0xff0000));
    }
}

std::vector<Reward> WorthNow(std::vector<Reward> promised) {
    // Works on the caller's copy, one for one, so order and length stay.
    std::ranges::transform(promised, promised.begin(), uiHooks.worthNow);
    return promised;
}

}  // namespace lordward
