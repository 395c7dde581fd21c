/*
 * Shows star tasks that other players offer to share, one page per creator, and lets the player
 * accept, apply or refuse. Create collects offers in tasks_ of a single window, and curSort_ is
 * the page that Show draws and the buttons act on. Drop removes an offer and closes the window
 * after the last one. Accept and apply both go through AskToShare, which first asks for
 * confirmation if an unfinished task of the player's own would be replaced. The window also closes
 * when his task finds a partner or a new scene has loaded.
 */
#include "arena/arena/arena_stars_share_tips_ctr.h"

#include <algorithm>

#include "arena/arena/arena_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "social/friend_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArenaStarsShareTipsCtr);

namespace {

Ref<ArenaStarsShareTipsCtr> opened;

}  // namespace

void ArenaStarsShareTipsCtr::Create(const JsonValue& task) {
    if (opened && !opened->IsClosed()) {
        // Only the page buttons change, so the offer that the player is reading stays in place.
        opened->Add(task);
        return opened->ShowPageButtons();
    }
    opened = UIComponent::Create<ArenaStarsShareTipsCtr>(PATH);
    // Add has to come before Show, which reads the task at curSort_ and needs at least one.
    opened->Add(task);
    opened->Show();
}

void ArenaStarsShareTipsCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArenaStarsShareTipsCtr::End>(this));
    BindClick(acceptBtn, Bind<&ArenaStarsShareTipsCtr::OnAccept>(this));
    BindClick(applyBtn, Bind<&ArenaStarsShareTipsCtr::OnApply>(this));
    BindClick(refuseBtn, Bind(this, [this] { Drop(At(tasks_, curSort_).creator.gpId); }));
    BindClick(preBtn, Bind(this, [this] { Turn(-1); }));
    BindClick(nextBtn, Bind(this, [this] { Turn(1); }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::STARS_UPDATE, Bind<&ArenaStarsShareTipsCtr::OnStars>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::SCENE_LOAD_OVER, Bind<&ArenaStarsShareTipsCtr::End>(this));
    shareNote->SetText(LanguageTool::GetText("stars_today_task_share_desc",
                                             GlobalConfig::Instance().shareStarBuffExtraReward * 100));
}

void ArenaStarsShareTipsCtr::Add(const JsonValue& task) {
    if (!task.IsObject()) return;
    const std::string creator = task.Get("creator").Get("gpId").GetString();
    // One offer per creator: a later one from the same player is ignored and the first is kept.
    const bool isKnown = std::ranges::any_of(
        tasks_, [&](const StarsBuffInfo& known) { return known.creator.gpId == creator; });
    if (!isKnown) tasks_.emplace_back(task);
}

void ArenaStarsShareTipsCtr::ShowPageButtons() {
    // The buttons stop at both ends: with two tasks, page 0 has only next and page 1 only
    // previous.
    preBtn->SetActive(curSort_ > 0);
    nextBtn->SetActive(curSort_ + 1 < tasks_.size());
}

void ArenaStarsShareTipsCtr::Show() {
    ShowPageButtons();
    const StarsBuffInfo& task = At(tasks_, curSort_);
    headCtrl->Init(task.creator.icon, 0, task.creator.level, false);
    nameLab->SetText(task.creator.name);
    swordLab->SetText(std::to_string(task.creator.battle));
    taskLab->SetText(task.GetTaskTarget());
    countTypeLab->SetText(task.GetTaskType());
    countLab->SetText(task.GetWinCout());
    ShowRewards(*rewardGrid, task.GetReward(), 0.8f);
}

void ArenaStarsShareTipsCtr::Turn(int way) {
    // The size is added so that a step back from 0 stays in range: with 3 tasks, (0 + 3 - 1) % 3
    // is 2. The list must not be empty, or this divides by zero.
    curSort_ = (curSort_ + tasks_.size() + static_cast<std::size_t>(way)) % tasks_.size();
    Show();
}

void ArenaStarsShareTipsCtr::Drop(const std::string& creator) {
    std::erase_if(tasks_, [&](const StarsBuffInfo& task) { return task.creator.gpId == creator; });
    // Back to the first page, since the old index may lie past the end of the shorter list.
    curSort_ = 0;
    tasks_.empty() ? End() : Show();
}

// Not a plain query: if the player's task is already shared, it also shows a tip and closes the
// window, so callers just return.
bool ArenaStarsShareTipsCtr::HasOwnPartner() {
    if (!ArenaManager::Instance().IsStarsShare()) return false;
    WeakTipCtrl::CreateTip("stars_task_share_has");
    End();
    return true;
}

void ArenaStarsShareTipsCtr::OnStars() { HasOwnPartner(); }

void ArenaStarsShareTipsCtr::OnAccept() {
    if (HasOwnPartner()) return;
    // Copied because the refused callback runs later, when curSort_ may stand on another offer.
    const std::string creator = At(tasks_, curSort_).creator.gpId;
    if (!FriendManager::Instance().IsFriend(creator)) {
        WeakTipCtrl::CreateTip("friend_is_no_friend");
        return Drop(creator);
    }
    // If the server refuses, the offer is dropped and the next one is shown.
    AskToShare("stars_task_share_accept", Bind(this, [this, creator] { Drop(creator); }));
}

void ArenaStarsShareTipsCtr::OnApply() {
    // Without a callback for refusal, the offer stays on its page and the player can still act on
    // it.
    if (!HasOwnPartner()) AskToShare("stars_task_share_apply", nullptr);
}

// The player has one task at a time. The progress of his own task is lost unless it is finished.
void ArenaStarsShareTipsCtr::AskToShare(const char* tip, const SystemDelegate::NetDelegate& refused) {
    const StarsBuffInfo& task = At(tasks_, curSort_);
    // The task's id is taken now, so a confirmation given later still asks for the offer that was
    // on the page at the click.
    const SystemDelegate::VoidDelegate ask = Bind(this, [this, tip, refused, id = task.buffId] {
        const auto done = Bind(this, [this, tip] {
            WeakTipCtrl::CreateTip(tip);
            End();
        });
        Ask(NetProtocol::ON_STARS_TASK_SHARE_ACCEPT, {{"taskId", id}}, done, refused);
    });
    const auto& own = ArenaManager::Instance().starsBuffInfo;
    // With no task of his own, or a finished one, no progress is at stake and the request goes out
    // at once.
    if (!own || own->isFinish()) return ask();
    ConfirmDlg::CreateTwo(ask, nullptr, LanguageTool::GetText("stars_today_task_share_tips_title"),
                          LanguageTool::GetText("stars_task_share_replaces", task.creator.name, own->quality,
                                                own->GetWinCout()));
}

}  // namespace lordward
