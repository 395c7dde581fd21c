/*
 * Fills the window with the season's rewards and the player's own standing. OnCreate builds both
 * reward lists once, and the tabs then just switch between two panels that are already filled.
 * ShowData reads the player's rank and score from ScoreArenaManager, apart from the lists.
 */
#include "arena/score/score_arena_rank_reward_ctrl.h"

#include <algorithm>

#include "arena/score/score_arena_manager.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "score_match_division_entity.pb.h"
#include "social/rank_manager.h"
#include "social/rankings/ranking_reward.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(ScoreArenaRankItem);
REGISTER_COMPONENT(ScoreArenaRankRewardCtrl);

void ScoreArenaRankItem::SetInfo(const ScoreMatchDivisionEntity& division) {
    const std::int64_t from = division.ScoreMin(), to = division.ScoreMax();
    icon->SetSprite(division.Icon());
    nameLab->SetText(LanguageTool::GetText(division.Name()));
    // A division whose bounds are equal shows one number in a translated sentence. Otherwise both
    // bounds appear, such as "3000-3999".
    scoreLab->SetText(from == to ? LanguageTool::GetText("score_arena_step_rewawrd_score_foramt", to)
                                 : FormatText("{0}-{1}", from, to));
    ShowRewards(*grid, RewardsOf(division.SeasonReward()), 0.7f);
}

void ScoreArenaRankRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ScoreArenaRankRewardCtrl::End>(this));
    RankingRewardItem::ShowAll(*bandGrid, *bandCell, RankType::ScoreArenaRank);
    ShowDivisions();
    tabs->Init({{"score_arena_rewawrd_rank_title_1"}, {"score_arena_rewawrd_rank_title_2"}},
               Bind<&ScoreArenaRankRewardCtrl::SelectPage>(this));
}

void ScoreArenaRankRewardCtrl::ShowData() {
    const ScoreArenaManager& arena = ScoreArenaManager::Instance();
    // noRank is a marker and not a place, so a text replaces it.
    myRankVal->SetText(arena.MyCurRank == ScoreArenaManager::noRank ? LanguageTool::GetText("unknow")
                                                                    : std::to_string(arena.MyCurRank));
    // Icon and name are both looked up from the current score, so they agree with the number shown
    // below them.
    myStepIcon->SetSprite(arena.DivisionIcon(arena.MyCurScore));
    myStepVal->SetText(arena.DivisionName(arena.MyCurScore));
    myScoreVal->SetText(std::to_string(arena.MyCurScore));
}

// Shows the highest division first.
void ScoreArenaRankRewardCtrl::ShowDivisions() {
    // The list is taken by value, so sorting it here doesn't change the manager's own order.
    auto divisions = ScoreArenaManager::Instance().GetScoreMatchDivisionList();
    // The id decides the order, not the score bounds. Rows with equal ids would keep their order
    // from the table.
    std::ranges::stable_sort(divisions, [](const auto* a, const auto* b) { return a->Id() > b->Id(); });
    FillCells(divisionGrid, divisionCell, divisions,
              [](ScoreArenaRankItem& cell, const ScoreMatchDivisionEntity* row) { cell.SetInfo(*row); });
}

void ScoreArenaRankRewardCtrl::SelectPage(int page) {
    rankRewardPanel->SetActive(page == 0);
    stepRewardPanel->SetActive(page == 1);
    // Pages count from 0 but the text keys from 1, so page 0 uses the key that ends in 1.
    helpLab->SetTextKey(FormatText("score_arena_reward_panel_rank_desc_{0}", page + 1));
}

}  // namespace lordward
