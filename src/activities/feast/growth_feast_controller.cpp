/*
 * Draws the growth feast as a grid, with levels across and recharge targets down, and sends the
 * player's taps on to ActivityManager. ShowData redraws the whole window from the managers'
 * current state; it runs after a page turn and after a reward is taken, while a level-up first
 * goes through ShowLevelPage to pick the page. pageNum_, counted from 0, is the state that
 * ShowRewards and ShowArrows share, so it has to be set before they run. Cells keep no state of
 * their own beyond what their click handlers captured at the last redraw.
 */
#include "activities/feast/growth_feast_controller.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/center/go_to_recharge.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/stage/box_collider.h"
#include "growth_feast_entity.pb.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(GrowthFeastTargetMoneyItem);
REGISTER_COMPONENT(GrowthFeastRewards);
REGISTER_COMPONENT(GrowthFeastController);
OPENS(GrowFeast, GrowthFeastController);

namespace {

constexpr int levelsPerPage = 7;

ActivityManager& Activities() { return ActivityManager::Instance(); }
int PageCount() {
    // Rounds up, so that a partly filled page counts: 15 levels give 21 / 7 = 3 pages, and no
    // levels give 0.
    return (static_cast<int>(Activities().GetFeastDict().size()) + levelsPerPage - 1) / levelsPerPage;
}
// Level 7 gives 13 / 7 - 1 = 0 and level 8 gives 14 / 7 - 1 = 1. Level 0 would give -1, hence the
// max. This takes level numbers to run from 1 without gaps, because ShowRewards pages by position
// in the dictionary.
int PageOfLevel(int level) { return std::max((level + levelsPerPage - 1) / levelsPerPage - 1, 0); }

// The recharges of the lines; all levels have the same lines as the first one.
std::vector<int> Targets() {
    std::vector<int> targets;
    const auto& levels = Activities().GetFeastDict();
    if (levels.empty()) return targets;
    for (const GrowthFeastEntity* row : levels.begin()->second) targets.push_back(row->Target());
    return targets;
}

}  // namespace

void GrowthFeastTargetMoneyItem::Init(int target) {
    const bool isLocked = !Activities().IsRecharge(target);
    // Target 0 is the free line, which has no rewards waiting for a recharge.
    const int waiting = target == 0 ? 0 : Activities().GetUnlockGetItemNum(target);
    constexpr int most = 99;
    costLab->SetText(target == 0
                         ? LanguageTool::GetText("free_get")
                         : LanguageTool::GetText("feast_recharge", GameUtil::GetDiamonToMoney(target)));
    lockObj->SetActive(isLocked);
    numObj->SetActive(isLocked && waiting > 0);
    // The label stops at 99, while the dialog of OnLock names the full count.
    numLab->SetText(std::to_string(std::min(waiting, most)));
    // isLocked is the state at drawing time; a recharge made later takes effect on this tap after
    // the next redraw.
    BindClick(Owner(), Bind(this, [this, target, isLocked] {
                  if (isLocked) OnLock(target);
              }));
}

void GrowthFeastTargetMoneyItem::OnLock(int target) {
    ConfirmDlg::CreateTwo(
        &GoToRecharge, nullptr, LanguageTool::GetText("feast_unlock_tips_title"),
        LanguageTool::GetText("feast_unlock_tips_desc", Activities().GetUnlockGetItemNum(target),
                              GameUtil::GetDiamonToMoney(target)),
        LanguageTool::GetText("feast_unlock_tips_tip"), LanguageTool::GetText("feast_unlock_tips_button"));
}

void GrowthFeastRewards::Init(const GrowthFeastEntity* row, Callback<void()> onTaken) {
    constexpr float cellScale = 0.62f, faded = 0.5f;
    // An empty place keeps its cell so that the columns stay aligned. Its parts are hidden and its
    // tap is cleared, in case the cell showed a reward before.
    if (!row) {
        ground->SetSprite("null");
        for (SceneObject* part : {grid->Owner(), lockObj.Get(), tickObj.Get(), glowObj.Get()})
            part->SetActive(false);
        return BindClick(Owner(), nullptr);
    }
    // Brings back the grid that the empty case hides; the other hidden parts are set again below.
    grid->Owner()->SetActive(true);
    const bool isOpen = row->Level() <= Activities().featLevel && Activities().IsRecharge(row->Target());
    const bool isTaken = Activities().IsFeastRewardRecv(*row), canTake = Activities().CanTake(*row);
    ShowRewards(*grid, RewardsOf(row->rewardinfo()), cellScale);
    // If the reward can be taken, a tap on any item takes it.
    for (BoxCollider* cell : grid->Owner()->GetAllBelow<BoxCollider>(true)) cell->SetEnabled(!canTake);
    lockObj->SetActive(!isOpen);
    // A row without rewards counts as received, so isOpen is needed to keep the tick off a row
    // that is still locked.
    tickObj->SetActive(isTaken && isOpen);
    glowObj->SetActive(canTake);
    ground->SetSprite(canTake ? "row_chosen" : "row");
    ground->SetAlpha(isTaken ? faded : 1);
    // The reply gets a copy of onTaken, not the moved object, because this handler can run more
    // than once. The captured row pointer must stay valid as long as the cell can be tapped.
    BindClick(Owner(), [row, canTake, onTaken = std::move(onTaken)] {
        if (canTake) Activities().TakeReward(*row, [onTaken] { onTaken(); });
    });
}

void GrowthFeastController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(upBtn, Bind<&GrowthFeastController::OnLevelUp>(this));
    BindClick(getBtn, [] { GetPathTips::Create(GrowthFeast::feastPoints); });
    BindClick(rechargeBtn, &GoToRecharge);
    BindClick(leftBtn, Bind(this, [this] { TurnPage(-1); }));
    BindClick(rightBtn, Bind(this, [this] { TurnPage(1); }));
    ShowLevelPage();
}

void GrowthFeastController::ShowLevelPage() {
    // The page of the level is held to the last existing page; without any levels the result is
    // page 0.
    pageNum_ = std::min(PageOfLevel(Activities().featLevel), std::max(PageCount() - 1, 0));
    ShowData();
}

void GrowthFeastController::ShowData() {
    ShowPoints();
    FillCells(targetGrid, targetItem, Targets(),
              [](GrowthFeastTargetMoneyItem& item, int target) { item.Init(target); });
    ShowRewards();
    ShowArrows();
}

void GrowthFeastController::ShowPoints() {
    const std::int64_t has = KnapsackManager::Instance().GetItemNum(GrowthFeast::feastPoints);
    const std::int64_t need = Activities().GetFeastUpValue();
    levelLab->SetText(std::to_string(Activities().featLevel));
    rechargeLab->SetText(
        LanguageTool::GetText("feast_cumulative_recharge",
                              GameUtil::GetDiamonToMoney(static_cast<int>(Activities().GetRechargeNum()))));
    costLab->SetText(need < 1 ? LanguageTool::GetText("feast_level_full") : FormatText("{0}/{1}", has, need));
    // At the last level need is 0, so the slider is set to full instead of dividing by it.
    slider->SetValue(need < 1 ? 1 : static_cast<float>(has) / static_cast<float>(need));
    // With need 0 this button stays visible at the last level, where OnLevelUp answers with a tip.
    upBtn->SetActive(has >= need);
    getBtn->SetActive(has < need);
    // Disappears once each target is reached, and also when there are no targets, since all_of is
    // true for an empty list.
    rechargeBtn->SetActive(
        !std::ranges::all_of(Targets(), [](int target) { return Activities().IsRecharge(target); }));
}

void GrowthFeastController::ShowRewards() {
    std::vector<const GrowthFeast::Rows*> levels;
    std::vector<int> numbers;
    int place = 0;
    for (const auto& [level, rows] : Activities().GetFeastDict()) {
        // Counts positions, not level numbers: page 1 takes positions 7 to 13.
        if (place++ / levelsPerPage != pageNum_) continue;
        levels.push_back(&rows);
        numbers.push_back(level);
    }
    FillCells(levelGrid, levelItem, numbers, [](Label& label, int level) {
        label.SetText(std::to_string(level));
        label.SetAlpha(level <= Activities().featLevel ? 1 : 0.5f);
    });
    std::vector<const GrowthFeastEntity*> boxes;  // the rewards, line by line
    for (const int target : Targets()) {
        // Each target adds exactly seven boxes, with null for a level that the last page lacks or
        // a target that the level lacks. The box for the second target and third level is thus at
        // 1 * 7 + 2 = 9; skipping a null would shift the boxes after it.
        for (int i = 0; i < levelsPerPage; ++i) {
            const GrowthFeastEntity* found = nullptr;
            if (i < static_cast<int>(levels.size())) {
                const auto row = std::ranges::find(*levels[i], target, &GrowthFeastEntity::Target);
                if (row != levels[i]->end()) found = *row;
            }
            boxes.push_back(found);
        }
    }
    FillCells(rewardGrid, rewardItem, boxes, [this](GrowthFeastRewards& box, const GrowthFeastEntity* row) {
        box.Init(row, Bind<&GrowthFeastController::ShowData>(this));
    });
}

// The arrows have a red dot if a page on their side has a reward to take.
void GrowthFeastController::ShowArrows() {
    bool left = false, right = false;
    int place = 0;
    for (const auto& [level, rows] : Activities().GetFeastDict()) {
        const int page = place++ / levelsPerPage;
        const bool hasReward = std::ranges::any_of(
            rows, [](const GrowthFeastEntity* row) { return Activities().CanTake(*row); });
        // The page on show counts for neither arrow. On page 1 of 3, a reward at position 3 marks
        // the left arrow and one at position 14 the right.
        left |= hasReward && page < pageNum_;
        right |= hasReward && page > pageNum_;
    }
    leftBtn->SetActive(pageNum_ > 0);
    rightBtn->SetActive(pageNum_ + 1 < PageCount());
    GameUtil::SetRedPoint(leftBtn.Get(), left);
    GameUtil::SetRedPoint(rightBtn.Get(), right);
}

void GrowthFeastController::TurnPage(int by) {
    // The inner max keeps the upper bound from falling to -1 without levels, as std::clamp needs a
    // lower bound that isn't above the upper one.
    pageNum_ = std::clamp(pageNum_ + by, 0, std::max(PageCount() - 1, 0));
    ShowData();
}

void GrowthFeastController::OnLevelUp() {
    const std::int64_t need = Activities().GetFeastUpValue();
    // A need of 0 means the last level, so this must stop the request before the item check.
    if (need < 1) return (void)WeakTipCtrl::CreateTip("feast_level_full");
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(GrowthFeast::feastPoints, need, true)) return;
    Activities().LevelUp(Bind<&GrowthFeastController::OnRisen>(this));
}

void GrowthFeastController::OnRisen() {
    // Moves to the page of the new level, for example from page 0 to page 1 on reaching level 8.
    // featLevel isn't raised here, so it must be up to date before this callback runs.
    ShowLevelPage();
    GrowShowTipsCtr::CreateUpLv(LanguageTool::GetText("feast_level_lab"), Activities().featLevel);
}

}  // namespace lordward
