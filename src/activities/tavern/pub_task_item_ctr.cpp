/*
 * Shows one tavern task as a card with two sides and passes taps on it to the board, which keeps
 * the chosen heroes. The board calls Init with the task and, for the turned card, the heroes; Init
 * fills the card and ends with RefreshTimeLab, which can also be called alone as time passes. The
 * card keeps just the task's id and looks its record up anew in PlayerManager, so it holds no
 * pointer that a changed task list could leave behind. Init has to run before the first tap, as
 * the handlers use the board without a check.
 */
#include "activities/tavern/pub_task_item_ctr.h"

#include <algorithm>

#include "activities/tavern/pub_panel_controller.h"
#include "bar_task_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "player/player_manager.h"
#include "publishing/videos/gg_type.h"
#include "publishing/videos/video_placement.h"
#include "ui/controls/red_point.h"
#include "ui/display/colors.h"
#include "ui/display/stars.h"
#include "ui/items/reward.h"

namespace lordward {

REGISTER_COMPONENT(PubHeroSlot);
REGISTER_COMPONENT(PubTaskItemCtr);

void PubHeroSlot::Show(int camp, int heroId, bool canFill, Callback<void(SceneObject*)> onTap) {
    constexpr float scale = 0.78f;
    campIcon->SetSprite(FormatText("camp_{0}", camp));
    icon->Owner()->SetActive(heroId != 0);
    if (heroId != 0) icon->Init(heroId, scale);
    // The slot pulses only if it is empty and a free hero of its camp could fill it.
    puls->SetActive(heroId == 0 && canFill);
    BindClick(Owner(), std::move(onTap));
}

void PubTaskItemCtr::OnCreate() {
    // The handlers read taskId_ when the tap comes, so they are bound once and still fit after
    // Init gives the card another task.
    BindClick(Owner(), Bind(this, [this] { board_->SetCurItem(taskId_); }));
    BindClick(showBtn, Bind<&PubTaskItemCtr::OnShowOrGet>(this));
    BindClick(quickBtn, Bind(this, [this] { board_->OnQuickOrStart(); }));
    BindClick(giveUpBtn, Bind(this, [this] { board_->OnGiveUp(); }));
    BindClick(refreshBtn, Bind(this, [this] { board_->OnRefreshTask(taskId_); }));
}

void PubTaskItemCtr::Init(const BarTaskInfo& info, const std::vector<int>* heroes,
                          PubPanelController& board) {
    board_ = &board;
    taskId_ = info.taskId;
    front->SetActive(!heroes);
    behind->SetActive(heroes);
    // The card unfolds from a tenth of its width only when its side changes. A redraw of the same
    // side stays still, and so does a new card that starts with its front.
    if (wasTurned_ != (heroes != nullptr)) TweenScale::Begin(Owner(), 0.15f, {1, 1, 1}).from = {0.1f, 1, 1};
    wasTurned_ = heroes != nullptr;
    const BarTaskEntity* row = PlayerManager::Instance().GetBarTaskEntity(taskId_);
    // Everything below needs the task's row, so without one the card is hidden and left as it is.
    if (!row) return Owner()->SetActive(false);
    ShowTask(*row);
    if (heroes) ShowSlots(*row, *heroes);
    // The film shortens the task, so it is only offered while the heroes are away.
    adObj->Init(VideoPlacement::Offer({.kind = GGType::PubTask,
                                       .id = taskId_,
                                       .isPointless = Bind(this, [this] { return !IsRunning(); })}),
                Bind<&PubPanelController::ShowData>(&board));
    RefreshTimeLab();
}

void PubTaskItemCtr::ShowTask(const BarTaskEntity& row) {
    nameLab->SetText(FormatText("[{0}]{1}[-]", GameUtil::GetQualityColorStr(row.Star()),
                                LanguageTool::GetText(row.Name())));
    starLab->SetText(GameUtil::GetColorStarString(row.Star(), "xx|"));
    expLab->SetText(FormatText("+{0}", row.RewardExp()));
    debrisObj->SetActive(GlobalConfig::Instance().pandoraBoxSwitch == 1);
    debrisLab->SetText(FormatText("+{0}", row.BoxDebrisCount()));
    const std::vector<Reward> rewards = RewardsOf(row.rewardinfo());
    reward->Owner()->SetActive(!rewards.empty());
    if (!rewards.empty()) reward->Init(rewards[0].type, rewards[0].num, reward->Owner()->LocalScale().x);
    // The card has a fixed set of sprites. With three of them and a task for two camps, the third
    // is hidden; camps beyond the set aren't shown.
    for (int i = 0; i < static_cast<int>(camps.size()); ++i) {
        camps[i]->Owner()->SetActive(i < row.camps_size());
        if (i < row.camps_size()) camps[i]->SetSprite(FormatText("camp_{0}", row.camps(i)));
    }
}

void PubTaskItemCtr::ShowSlots(const BarTaskEntity& row, const std::vector<int>& heroes) {
    for (int i = 0; i < static_cast<int>(icons.size()); ++i) {
        icons[i]->Owner()->SetActive(i < row.camps_size());
        if (i >= row.camps_size()) continue;
        // `heroes` needs an entry for each place shown, 0 for an empty one. The tap copies i, so
        // each slot asks for a hero for its own place.
        icons[i]->Show(row.camps(i), heroes[i], board_->CanFill(row.camps(i)),
                       Bind(this, [this, i] { board_->ChooseHero(i); }));
    }
    // Any 0 is an empty place: {12, 0, 7} offers to fill the places, {12, 5, 7} to start.
    const bool isFull = std::ranges::count(heroes, 0) == 0;
    quickLab->SetTextKey(isFull ? "start_task" : "quick_dispatch");
}

// False for an unknown task, for one not started, whose finish time is 0, and from the very moment
// of the finish on.
bool PubTaskItemCtr::IsRunning() const {
    const BarTaskInfo* info = PlayerManager::Instance().GetBarTaskInfoById(taskId_);
    return info && info->finishTime > GameManager::Instance().GetCurrentTime();
}

void PubTaskItemCtr::RefreshTimeLab() {
    const BarTaskInfo* info = PlayerManager::Instance().GetBarTaskInfoById(taskId_);
    const BarTaskEntity* row = PlayerManager::Instance().GetBarTaskEntity(taskId_);
    if (!info || !row) return;
    const std::int64_t left = info->finishTime - GameManager::Instance().GetCurrentTime();
    // A finish time of 0 means not started. With a finish time of 1000, the task runs at 999 with
    // 1 left and is over at 1000.
    const bool isStarted = info->finishTime != 0, isOver = isStarted && left <= 0;
    // Before the start the label tells the whole length. The factor 60 brings CostTime to the unit
    // of `left`, so 90 becomes 5400; the 64-bit factor keeps the product from overflowing an int.
    const std::int64_t shown = isStarted ? left : row->CostTime() * std::int64_t{60};
    // This comes before the layout, because the place of the time and the running sign depend on
    // whether the film's button is showing.
    adObj->Refresh();
    const bool hasFilm = adObj->Owner()->IsActiveSelf();
    SceneObject* time = timeLab->Owner()->Parent();  // the time with its hourglass
    time->SetActive(!isOver);
    time->SetLocalPosition({hasFilm ? 102.0f : -102.0f, -82, 0});
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(shown));
    runningObj->SetActive(isStarted && !isOver && !hasFilm);
    showBtn->SetActive(!isStarted || isOver);
    showLab->SetTextKey(isOver ? "get_reward" : "show_task");
    GameUtil::SetRedPoint(showBtn.Get(), PlayerManager::Instance().CheckBarTaskRed(*info, *row));
    ground->SetSprite(isOver ? "row_ready" : "row");
}

void PubTaskItemCtr::OnShowOrGet() {
    const BarTaskInfo* info = PlayerManager::Instance().GetBarTaskInfoById(taskId_);
    if (!info) return;
    // RefreshTimeLab hides this button while the task runs, so a finish time other than 0 means
    // here that the reward is due.
    info->finishTime != 0 ? board_->OnGet(taskId_) : board_->SetCurItem(taskId_);
}

}  // namespace lordward
