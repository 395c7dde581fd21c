/*
 * Fills a grid with the rewards that a film brings and ties the film to its button; a film without
 * rewards hides the offer just as a missing film does.
 */
#include "battle/ui/results/film_reward.h"

#include "battle/ui/view_hooks.h"
#include "publishing/videos/video_placement.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(FilmReward);

void FilmReward::Init(int kind) {
    const auto film = VideoPlacement::Offer({.kind = kind});
    const std::vector<Reward> rewards = film ? battleViewHooks.filmRewards(kind) : std::vector<Reward>();
    Owner()->SetActive(!rewards.empty());
    if (rewards.empty()) return;
    for (const Reward& reward : rewards) ItemCell::Create(adGrid->Owner(), reward.type, reward.num, 0.75f);
    adGrid->Reposition();
    videoBtn->Init(film);
}

}  // namespace lordward
