/*
 * Runs the arena's reward window with its four pages. OnCreate takes the lists of battle steps and
 * rank bands, OnStart sets up the tabs, and a chosen tab goes through ShowPage to ShowData, which
 * draws the red dots and the visible page. Each page sets its labels and hands the list a Fill
 * callback that looks a row up by index. Claims go out through ArenaManager, whose state decides
 * what can be taken, so a page is right only as of its last ShowData.
 */
#include "arena/arena/arena_reward_ctr.h"

#include <algorithm>
#include <tuple>

#include "arena/arena/arena_manager.h"
#include "arena_history_rush_rank_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "permanent_activity_entity.pb.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "ui/controls/step_row.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(ArenaSprintRankItem);
REGISTER_COMPONENT(ArenaBattleRankRewardItem);
REGISTER_COMPONENT(ArenaRewardCtr);

namespace {

constexpr float cellScale = 0.7f;

ArenaManager& Arena() { return ArenaManager::Instance(); }

// A rank of 0 or less means that there is none, and gets a text instead of a number.
std::string RankText(int rank) {
    return rank > 0 ? std::to_string(rank) : LanguageTool::GetText("none_rank");
}

// While there are no rewards yet, shows 0 of the item that the ranks bring.
void ShowSum(Grid& grid, const std::vector<Reward>& rewards) {
    const auto& rows = Arena().GetArenaHistoryRushRankList();
    // Also guards the access below: without a row, or with a first row that has no reward, there
    // is no item type to show, and the grid gets the list as it is.
    if (!rewards.empty() || rows.empty() || rows[0]->RewardInfo().empty()) {
        return ShowRewards(grid, rewards, cellScale);
    }
    ShowRewards(grid, {{rows[0]->RewardInfo()[0].Type(), 0}}, cellScale);
    grid.Owner()->GetBelow<ItemCell>()->SetNumLab("0");
}

}  // namespace

// Exactly one of button, waiting note and taken mark is visible. A taken band counts as taken
// whether or not it is reached, and only a band that can be taken now has the highlighted ground.
void ArenaBattleRankRewardItem::SetInfo(const RankRewardEntity& band, Callback<void()> onTake) {
    RankingRewardItem::SetInfo(band);
    const bool isReached = Arena().CanGetRankReward(band), isTaken = Arena().IsRecivTopRankReward(band.Id());
    takeBtn->SetActive(isReached && !isTaken);
    waitObj->SetActive(!isReached && !isTaken);
    takenObj->SetActive(isTaken);
    ground->SetSprite(isReached && !isTaken ? "row_chosen" : "row");
    BindClick(takeBtn, [onTake = std::move(onTake)] { onTake(); });
}

void ArenaRewardCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArenaRewardCtr::End>(this));
    BindClick(sprintBtn, [] { ArenaManager::ClaimSprint(); });
    // The window keeps its own vectors of pointers, which ShowBattles and ShowBest sort in place.
    steps_ = Arena().GetBattleRewards();
    bands_ = ArenaManager::GetTopRankRewards();
}

void ArenaRewardCtr::OnStart() {
    UIComponent::OnStart();
    // The order of the tabs must match the Page enum and the pages list, because ShowPage and
    // ShowData use the tab's index for both.
    tabs->Init({{"arena_reward_panel_page_sprint_rank"},
                {"arena_reward_panel_page_battle_count_reward"},
                {"arena_reward_panel_page_battle_rank_reward"},
                {"arena_reward_panel_page_rank_panel"}},
               Bind<&ArenaRewardCtr::ShowPage>(this));
}

void ArenaRewardCtr::ShowPage(int page) {
    // The comparison is between unsigned and signed; cmp_equal keeps a negative page from matching
    // a large index.
    for (std::size_t i = 0; i < pages.size(); ++i) pages[i]->SetActive(std::cmp_equal(i, page));
    ShowData();
}

void ArenaRewardCtr::ShowData() {
    // The dots are set for all tabs that have claims, not just the open one, so that a reward on a
    // hidden page is noticed.
    ShowRedDots();
    switch (tabs->Chosen()) {
        case Sprint:
            return ShowSprint();
        case Battles:
            return ShowBattles();
        case Best:
            return ShowBest();
        default:
            return ShowRanks();
    }
}

void ArenaRewardCtr::ShowRedDots() {
    tabs->SetRed(Sprint, Arena().HasSprintReward());
    tabs->SetRed(Battles, Arena().HasRecivBattleReward());
    tabs->SetRed(Best, Arena().HasRecivTopRankReward());
}

void ArenaRewardCtr::ShowSprint() {
    const int top = Arena().myArenaTopRank, before = Arena().myArenaLastTop;
    topLab->SetText(RankText(top));
    // A smaller rank is better, so a rise needs before > top: from 120 to 80 it shows a gain of
    // 40. If before is 0 or the rank hasn't improved, the label is cleared.
    riseLab->SetText(before > top
                         ? LanguageTool::GetText("arena_reward_panel_sprint_rank_up_to", before, top) + "  " +
                               LanguageTool::GetText("arena_reward_panel_sprint_rank_up", before - top)
                         : "");
    ShowSum(*sprintGrid, Arena().sprintRankRewarList);
    ShowSum(*takenGrid, Arena().recvRewardInfoList);
    sprintBtn->Get<Button>()->SetUsable(Arena().HasSprintReward());
    sprintList->Show(Bind<&ArenaRewardCtr::FillSprint>(this),
                     static_cast<int>(Arena().GetArenaHistoryRushRankList().size()));
}

void ArenaRewardCtr::FillSprint(SceneObject* cell, int index) {
    const ArenaHistoryRushRankEntity& row = *At(Arena().GetArenaHistoryRushRankList(), index);
    auto* item = cell->Get<ArenaSprintRankItem>();
    item->rankLab->SetText(FormatText("{0}-{1}", row.Start(), row.End()));
    item->descLab->SetText(LanguageTool::GetText("arena_history_rush_rank_desc", row.Target()));
    ShowRewards(*item->grid, RewardsOf(row.RewardInfo()), cellScale);
}

// Rewards that can be taken come first, then those still to be reached, then the taken ones.
void ArenaRewardCtr::ShowBattles() {
    const int fought = Arena().todayBattleCout;
    const auto order = [fought](const PermanentActivityEntity* row) {
        // The tuple compares the state first, so the target only orders rows in the same state,
        // from few fights to many.
        return std::tuple(StepRow::StateOf(fought, row->Target(), Arena().IsRecivBattleReward(row->Gear())),
                          row->Target());
    };
    std::ranges::stable_sort(steps_, {}, order);
    const int taken = Arena().GetBattleRewardGetCount(), count = static_cast<int>(steps_.size());
    // The bar counts taken rewards, not fights: 2 of 5 gives 0.4. Without steps it stays at 0
    // instead of dividing by zero.
    stepBar->SetValue(count > 0 ? static_cast<float>(taken) / static_cast<float>(count) : 0);
    stepLab->SetText(FormatText("{0}/{1}", taken, count));
    battleLab->SetText(LanguageTool::GetText("arena_reward_panel_battle_count_today_count", fought));
    battleList->Show(Bind<&ArenaRewardCtr::FillBattle>(this), count);
}

void ArenaRewardCtr::FillBattle(SceneObject* cell, int index) {
    // The index refers to the sorted steps_, so the sort has to come before the list is shown.
    const PermanentActivityEntity& row = *At(steps_, index);
    cell->Get<StepRow>()->Init(
        LanguageTool::GetText("arena_reward_panel_battle_count_item_count", row.Target()),
        Arena().todayBattleCout, row.Target(), Arena().IsRecivBattleReward(row.Gear()),
        RewardsOf(row.RewardInfo()), [gear = row.Gear()] { ArenaManager::ClaimBattles(gear); });
}

void ArenaRewardCtr::ShowBest() {
    std::ranges::stable_sort(bands_, {}, [](const RankRewardEntity* band) {
        // False sorts before true: a band to take is (false, false), one not yet reached (false,
        // true), and a taken one starts with true and goes last. Within a group the better ranks
        // come first.
        return std::tuple(Arena().IsRecivTopRankReward(band->Id()), !Arena().CanGetRankReward(*band),
                          band->RankStart());
    });
    bestLab->SetText(RankText(Arena().myArenaTopRank));
    bestList->Show(Bind<&ArenaRewardCtr::FillBest>(this), static_cast<int>(bands_.size()));
}

void ArenaRewardCtr::FillBest(SceneObject* cell, int index) {
    const RankRewardEntity& band = *At(bands_, index);
    // The handler keeps the id and not the index, which may belong to another band after the next
    // sort.
    cell->Get<ArenaBattleRankRewardItem>()->SetInfo(band,
                                                    [id = band.Id()] { ArenaManager::ClaimTopRank(id); });
}

void ArenaRewardCtr::ShowRanks() {
    const auto& bands = RankManager::Instance().GetRankRewardListByType(RankType::ArenaRank);
    const auto fill = [&bands](SceneObject* cell, int index) {
        cell->Get<RankingRewardItem>()->SetInfo(*At(bands, index));
    };
    rankList->Show(fill, static_cast<int>(bands.size()));
}

}  // namespace lordward
