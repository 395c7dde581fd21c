/*
 * Lists the chapters of one difficulty with their star rewards and lets the player take them, free
 * in time or for a price later. Create sorts the chapters and makes an item for each. The items
 * then keep themselves up to date by asking StoryManager for the reward's state, which decides
 * what shows and what a tap does. Both buttons lead through OnGetReward to the same request.
 */
#include "campaign/story/rewards/story_limit_start_reward_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/dialogs/cost_confirm_dlg_1.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(StoryLimitStartRewardCtrl);
REGISTER_COMPONENT(StoryLimitStartRewardItem);

namespace {

using State = StoryLimitStartRewardType;

StoryManager& Story() { return StoryManager::Instance(); }

// The first entry is the price for every late reward, so the table must have at least one.
const BaseEntity_CostInfo& LatePrice() {
    return At(GlobalConfig::Instance().replaceChapterRewardCostInfo, 0);
}

}  // namespace

StoryLimitStartRewardCtrl* StoryLimitStartRewardCtrl::Create(int level) {
    auto* panel = UIComponent::Create<StoryLimitStartRewardCtrl>(PATH);
    auto chapters = Story().GetChapterDicForLv(level);
    // False sorts before true, so open rewards come first, and each group is in order of parent
    // id. If 1101 is taken, the list reads 1102, 1103, 1101.
    std::ranges::stable_sort(chapters, {}, [](const StoryChapterEntity* row) {
        return std::pair(Story().RecviveStoryChapterReward(*row) == State::Got, GetParentId(*row));
    });
    for (const StoryChapterEntity* row : chapters) {
        SceneObject* item = panel->itemPre->Copy(panel->grid->Owner());
        item->SetActive(true);
        item->Get<StoryLimitStartRewardItem>()->Init(*row);
    }
    panel->grid->Reposition();
    return panel;
}

void StoryLimitStartRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StoryLimitStartRewardCtrl::End>(this));
}

// Only the states are refreshed. A chapter whose reward is taken now keeps its place until the
// panel is created again.
void StoryLimitStartRewardCtrl::ShowData() {
    for (auto* item : grid->Owner()->GetAllBelow<StoryLimitStartRewardItem>()) item->RefreshBtnStatu();
}

void StoryLimitStartRewardItem::Init(const StoryChapterEntity& row) {
    config_ = &row;
    // Chapters are numbered through all pages, ten to a page: page 3, chapter 4 is number 24.
    title->SetText(LanguageTool::GetText("degree_chapter_format",
                                         LanguageTool::GetText("story_level_" + std::to_string(row.Level())),
                                         (row.ChapterId() - 1) * 10 + row.Id()));
    if (!row.ChapterReward().empty()) {
        ItemCell::Create(cell.Get(), row.ChapterReward()[0].Type(), row.ChapterReward()[0].Num(), 0.8f);
    }
    supplyBtn->SetCost(LatePrice().Type(), LatePrice().Num());
    BindClick(getBtn, Bind<&StoryLimitStartRewardItem::OnGetReward>(this));
    BindClick(supplyBtn, Bind<&StoryLimitStartRewardItem::OnGetReward>(this));
    // The repeated call keeps the countdown running and swaps the buttons when the time runs out
    // while the panel is open.
    CallLater(Bind<&StoryLimitStartRewardItem::RefreshBtnStatu>(this), 1, 1);
}

void StoryLimitStartRewardItem::RefreshBtnStatu() {
    const State state = Story().RecviveStoryChapterReward(*config_);
    const StoryChapterEntity* furthest = Story().curMaxStoryChapterConfig;
    // Parent ids follow the player's progress only within one difficulty: 2101 comes after 1110,
    // but 1201 is not later than 2101 in any useful sense. The item's chapter and the furthest one
    // must therefore share a difficulty.
    const bool isReached = furthest && GetParentId(*config_) <= GetParentId(*furthest);
    const std::int64_t left =
        Story().GetChapterRewardTime(*config_) - GameManager::Instance().GetCurrentTime();
    getBtn->SetActive(state == State::Get);
    supplyBtn->Owner()->SetActive(state == State::Supply);
    gotObj->SetActive(state == State::Got);
    closedLab->Owner()->SetActive(!isReached || state == State::Time);
    closedLab->SetText(LanguageTool::GetText(isReached ? "story_full_start_time" : "un_open"));
    // Once the time is over, left is zero or negative; the label is hidden then, so the text set
    // below is not seen.
    timeLab->Owner()->SetActive(isReached && state == State::None && left > 0);
    timeLab->SetText(TimeUtility::GetDaysAndClock(left));
}

// The state is read again at the tap, as it may have changed since the last refresh. A reward that
// has just become late thus leads to the price dialog, even from the free button. The stock is
// checked only after the player confirms.
void StoryLimitStartRewardItem::OnGetReward() {
    if (Story().RecviveStoryChapterReward(*config_) != State::Supply) return GetReward();
    const int type = LatePrice().Type(), num = LatePrice().Num();
    const auto pay = Bind(this, [this, type, num] {
        if (KnapsackManager::Instance().IsItemEnoughWithTip(type, num, true)) GetReward();
    });
    CostConfirmDlg_1::Create(LanguageTool::GetText("story_limit_reward_title"), type, num,
                             LanguageTool::GetText("week_sign_make_up_tips_1"),
                             LanguageTool::GetText("story_limit_reward_tips_1"), "", pay, nullptr,
                             LanguageTool::GetText("story_limit_reward_make_up"));
}

// The request names just the chapter, whether the reward is free or paid for. Nothing on the item
// changes here; the next RefreshBtnStatu shows the new state.
void StoryLimitStartRewardItem::GetReward() {
    Ask(NetProtocol::ON_GET_CHAPTER_REWARD, {{"parentId", GetParentId(*config_)}}, nullptr,
        [] { PlayerInfo::Instance().IsDelay = false; });
}

}  // namespace lordward
