/*
 * Shows the reward bands of one ranking under two tabs, masters on page 0 and kings on the other.
 * Both pages are slices of the same list, cut after the kings' bands, so the order of that list
 * matters.
 */
#include "arena/peak/ui_out_game_reward_panel.h"

#include <algorithm>

#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(UIOutGameRewardPanel);

void UIOutGameRewardPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mCloseBtn, Bind<&UIOutGameRewardPanel::End>(this));
    tabs->Init({{"master_game"}, {"king_game"}}, Bind<&UIOutGameRewardPanel::Show>(this));
}

// The first bands of the ranking belong to the kings. The masters' places count from the end of those.
void UIOutGameRewardPanel::Show(int page) {
    constexpr std::ptrdiff_t kingBands = 6;
    constexpr int kings = 32;
    const auto& bands = RankManager::Instance().GetRankRewardListByType(RankType::OutMasterGameRank);
    // The cut can't pass the end: a list of 4 bands gives the kings all 4 and the masters none.
    const auto split = bands.begin() + std::min(kingBands, std::ssize(bands));
    const std::vector<const RankRewardEntity*> shown =
        page == 0 ? std::vector(split, bands.end()) : std::vector(bands.begin(), split);
    FillCells(grid, cell, shown, [](RankingRewardItem& item, const RankRewardEntity* band) {
        // Works on a copy, because the band belongs to the shared list. A band of places 33 to 64
        // is shown as 1 to 32.
        RankRewardEntity counted = *band;
        if (band->RankStart() > kings) {
            counted.set_rankstart(band->RankStart() - kings);
            counted.set_rankend(band->RankEnd() - kings);
        }
        item.SetInfo(counted);
    });
    view->ResetPosition();
}

}  // namespace lordward
