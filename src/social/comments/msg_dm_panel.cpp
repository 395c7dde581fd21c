/*
 * Runs two windows: one where the player types a comment that flies over the screen, and one that
 * lists the latest comments. Both read their state from ChatManager, which holds the comments, the
 * on/off switch and the time of the next permitted comment. A typed text passes the checks in
 * OnSend, leaves the input and goes out, and a refusal puts it back. The history builds its rows
 * anew on each ON_DM_MSG_ADD. Either window closes when the battle finishes.
 */
#include "social/comments/msg_dm_panel.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "social/chat/chat_field.h"
#include "social/chat_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/controls/taken_text.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MsgDMPanel);
REGISTER_COMPONENT(MsgDMHistoryItem);
REGISTER_COMPONENT(MsgDMHistoryPanel);

namespace {

ChatManager& Chat() { return ChatManager::Instance(); }

// A comment is made in a battle: once the battle is over, the panel closes.
void EndWithBattle(UIComponent& panel) {
    QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_STATE_EVENT, Bind(&panel, [&panel](const Params& params) {
                                     if (params.at(0).As<int>() == GuideBattleType::FinishBattle) panel.End();
                                 }));
}

// Zero or less means that a comment may go out now. With a next time of 1010 and a current time of
// 1003 the result is 7.
std::int64_t SecondsToWait() {
    return Chat().nextDanmuChatSpeakTime - GameManager::Instance().GetCurrentTime();
}

}  // namespace

void MsgDMPanel::Create() {
    const int level = GlobalConfig::Instance().danmuLevelLimit;
    // A level equal to the limit is enough: with a limit of 10, level 9 gets the tip and level 10
    // the window.
    if (PlayerInfo::Instance().Level < level) {
        WeakTipCtrl::Create(LanguageTool::GetText("dm_level_limit_dialog", level));
        return;
    }
    UIComponent::Create<MsgDMPanel>(PATH);
}

void MsgDMPanel::OnCreate() {
    UIComponent::OnCreate();
    EndWithBattle(*this);
    phizPart->input = input;
    ShowPhiz(false);
    msgStatu->SetLock(Chat().IsOpenMsgDM());
    BindClick(historyBtn, [] { UIComponent::Create<MsgDMHistoryPanel>("MsgDMHistoryPanel"); });
    BindClick(phizBtn, Bind<&MsgDMPanel::TurnPhiz>(this));
    BindClick(phizMaskGo, Bind<&MsgDMPanel::TurnPhiz>(this));
    BindClick(msgStatu, Bind<&MsgDMPanel::OnSwitch>(this));
    BindClick(closeBtn, Bind<&MsgDMPanel::End>(this));
    BindClick(sendBtn, Bind<&MsgDMPanel::OnSend>(this));
    input->onSubmit.Set(Bind<&MsgDMPanel::OnSend>(this));
    KeepToOneMessage(*input);
    input->Select();
    const CostList& costs = GlobalConfig::Instance().msgDMCost;
    costObj->SetActive(!costs.empty());
    // Only the first cost is displayed, while OnSend checks the whole list. An empty list must not
    // get here, as costs[0] would not exist.
    if (!costs.empty()) ResourceCtrl::BindResourceController(costObj.Get(), costs[0].type(), costs[0].num());
    // Sets the button at once, so that it is already right before the delayed call comes.
    RefreshUI();
    CallLater(Bind<&MsgDMPanel::RefreshUI>(this), 1, 1);
}

// Until the next comment may be sent, the button counts the seconds.
void MsgDMPanel::RefreshUI() {
    const std::int64_t left = SecondsToWait();
    sendBtn->SetUsable(left <= 0);
    sendBtnLab->SetText(left > 0 ? std::to_string(left) : LanguageTool::GetText("chat_send"));
}

void MsgDMPanel::ShowPhiz(bool on) {
    phizPart->Owner()->SetActive(on);
    phizMaskGo->SetActive(on);
}

void MsgDMPanel::TurnPhiz() {
    // The object's own active state decides, so there is no separate flag that could disagree with
    // the screen.
    ShowPhiz(!phizPart->Owner()->IsActive());
    input->Select();
}

void MsgDMPanel::OnSwitch() {
    Chat().SetOpenMsgDM(!Chat().IsOpenMsgDM());
    msgStatu->SetLock(Chat().IsOpenMsgDM());
}

void MsgDMPanel::OnSend() {
    input->Select();
    // Submitting from the input also ends up here and doesn't pass through the button, so the
    // waiting time is checked again.
    if (IsBlank(input->Text()) || SecondsToWait() > 0) return;
    // Comes after the cheaper checks, so that a blank or too early comment doesn't bring up a tip
    // about missing items.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(GlobalConfig::Instance().msgDMCost, true)) return;
    // Copied before TakeText takes the text out of the input; the copy is what gets sent.
    const std::string typed = input->Text();
    const auto refuse = Bind(this, [this, putBack = TakeText(*input)] {
        putBack();
        RefreshUI();
    });
    Chat().SendMsgDM(typed, Bind<&MsgDMPanel::RefreshUI>(this), refuse);
}

// Two lines of text fit; for more the cell gets higher.
void MsgDMHistoryItem::Show(const ChatInfo& comment) {
    constexpr float aboveText = 35, belowText = 8;
    playerHead->Init(comment.Icon, comment.Frame, 0, false);
    playerName->SetText(comment.Name);
    playerMsg->SetText(comment.Message);
    auto* ground = Owner()->Get<Sprite>();
    const float needed = aboveText + static_cast<float>(playerMsg->GetTotalHeight()) + belowText;
    // The cell only ever grows. A text 60 high needs 35 + 60 + 8 = 103, so a ground of 90 becomes
    // 103; a text 30 high needs 73 and leaves it at 90.
    ground->SetHeight(std::max(ground->Height(), needed));
}

void MsgDMHistoryPanel::OnCreate() {
    UIComponent::OnCreate();
    EndWithBattle(*this);
    // Serves only as a template: Refresh copies it and switches each copy on.
    preItem->SetActive(false);
    BindClick(closeBtn, Bind<&MsgDMHistoryPanel::End>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_DM_MSG_ADD, Bind<&MsgDMHistoryPanel::Refresh>(this));
}

void MsgDMHistoryPanel::OnStart() { Refresh(); }

// The newest comment is the last one in the list. A player who reads older ones stays there.
void MsgDMHistoryPanel::Refresh() {
    constexpr std::size_t mostRows = 50;
    constexpr float almostAll = 0.99f;
    // Must be measured before the rows are destroyed. A list too short to scroll counts as being
    // at its end, so it follows the newest comment once it grows.
    const bool isAtEnd = !view->CanScroll() || view->DragAmount().y > almostAll;
    const auto& comments = Chat().GetMsgDMList();
    parent->Owner()->DestroyChildren(true);
    // With 80 comments the loop starts at index 30, with 12 at 0. The min keeps the unsigned
    // subtraction from wrapping round when there are fewer than 50.
    for (std::size_t i = comments.size() - std::min(comments.size(), mostRows); i < comments.size(); ++i) {
        SceneObject* object = preItem->Copy(parent->Owner());
        object->SetActive(true);
        object->Get<MsgDMHistoryItem>()->Show(*comments[i]);
    }
    noneObj->SetActive(comments.empty());
    parent->Reposition();
    view->InvalidateBounds();
    // Comes last because the end of the view is known only after the new rows are placed and the
    // bounds renewed.
    if (isAtEnd) view->SetDragAmount(0, 1);
}

}  // namespace lordward
