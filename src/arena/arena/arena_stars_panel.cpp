/*
 * Shows the player's star task with its progress and reward, and controls how he shares it.
 * ShowData fills the panel from ArenaManager's starsBuffInfo and ends in SetShareBtnStatus, which
 * picks the share control and starts a timer while the pause lasts. Tick counts down and calls
 * SetShareBtnStatus again at the end. Clicks only send requests or open other windows; what is
 * shown comes from the manager's state.
 */
#include "arena/arena/arena_stars_panel.h"

#include <algorithm>

#include "arena/arena/arena_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/clock_timer.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "star_buff_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/display/colors.h"
#include "ui/display/stars.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArenaStarsPanel);

namespace {

ArenaManager& Arena() { return ArenaManager::Instance(); }

// Zero or negative once the pause is over.
std::int64_t SecondsToShare() { return Arena().nextShareTime - GameManager::Instance().GetCurrentTime(); }

}  // namespace

void ArenaStarsPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArenaStarsPanel::End>(this));
    BindClick(shareBtn, Bind<&ArenaStarsPanel::OnShare>(this));
    BindClick(takeBtn, [] { Ask(NetProtocol::ON_STARS_TASK_SHARE_REWARD); });
    // The config holds a fraction and the text wants a percentage: 0.5 becomes 50.
    shareNote->SetText(LanguageTool::GetText("stars_today_task_share_desc",
                                             GlobalConfig::Instance().shareStarBuffExtraReward * 100));
}

void ArenaStarsPanel::ShowData() {
    const auto& task = Arena().starsBuffInfo;
    if (!task) return;
    campLab->SetText(GameUtil::GetCampName(task->camp, false));
    GameUtil::SetCampSprite(campIcon.Get(), task->camp);
    starLab->SetText(GameUtil::GetColorStarString(task->quality, GameUtil::YellowStar));
    taskLab->SetText(task->GetTaskTarget());
    effectLab->SetText(task->GetEffect());
    countTypeLab->SetText(task->GetTaskType());
    countLab->SetText(task->GetWinCout());
    // A task without config, or with a target of 0, leaves the bar empty and avoids a division by
    // zero; 3 wins of 10 give 0.3.
    const int needed = task->config ? task->config->WinCount() : 0;
    bar->SetValue(needed > 0 ? static_cast<float>(task->schedule) / static_cast<float>(needed) : 0);
    ShowRewards(*rewardGrid, task->GetReward(), 0.8f);
    takeBtn->SetActive(task->CanGetReward());
    takeDone->SetActive(task->isFinish() && task->isGetReward());
    takeGrey->SetActive(!task->isFinish());
    SetShareBtnStatus();
}

// After an offer there is a pause, in which the player can't offer the task again. If another player has
// asked to share it meanwhile, the panel says so, and the list of players opens once the pause is over.
void ArenaStarsPanel::SetShareBtnStatus() {
    const auto& task = Arena().starsBuffInfo;
    const bool isShared = task && task->IsShare(), isDone = task && task->isFinish();
    const bool isAsked = Arena().hasStarsShareApply;
    // Exactly one of the five share objects is visible: shared beats finished, and only an open
    // task looks at the pause and at requests.
    const bool isOpen = !isShared && !isDone, mustWait = SecondsToShare() >= 1;
    shareBtn->SetActive(isOpen && !mustWait);
    shareGrey->SetActive(!isShared && isDone);
    shareDone->SetActive(isShared);
    waitBtn->SetActive(isOpen && mustWait && !isAsked);
    askedObj->SetActive(isOpen && mustWait && isAsked);
    for (const Ref<SceneObject>& place : {shareBtn, askedObj}) GameUtil::SetRedPoint(place.Get(), isAsked);
    shareLab->SetTextKey(isAsked ? "stars_today_task_share_list" : "stars_today_task_share_friend");
    // This method runs on every ShowData, so the old timer goes first; otherwise timers would pile
    // up. It also ends the timer when Tick calls after the pause.
    ClockTimer::Remove(Owner(), Bind<&ArenaStarsPanel::Tick>(this));
    if (mustWait && !isShared) ClockTimer::AddFixed(Owner(), Bind<&ArenaStarsPanel::Tick>(this), 0, 1);
}

void ArenaStarsPanel::Tick() {
    const std::int64_t seconds = SecondsToShare();
    if (seconds < 1) return SetShareBtnStatus();
    waitLab->SetText(LanguageTool::GetText("stars_today_task_share_friend_cd", seconds));
}

void ArenaStarsPanel::OnShare() {
    // Requests from others come first, matching the label that SetShareBtnStatus sets; a new offer
    // goes out only if nobody has asked and the task isn't shared.
    if (Arena().hasStarsShareApply) return Arena().RecvStarShareTask(false);
    if (Arena().IsStarsShare()) return (void)WeakTipCtrl::CreateTip("stars_task_share_finish");
    Ask(NetProtocol::ON_STARS_TASK_SHARE, {}, [] { WeakTipCtrl::CreateTip("stars_task_share_send"); });
}

}  // namespace lordward
