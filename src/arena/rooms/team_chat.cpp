/*
 * Runs the chat box of a team room. Typed text leaves through OnSend; new lines are read from
 * ChatManager, whose whole team list RefreshTeam shows again instead of adding single lines. The
 * phiz board and its mask are shown and hidden together by TurnPhiz.
 */
#include "arena/rooms/team_chat.h"

#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_heart_beat_manager.h"
#include "social/chat/chat_field.h"
#include "social/chat/chat_panel_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamChatController);

void TeamChatController::OnStart() {
    BindClick(sendBtn, Bind<&TeamChatController::OnSend>(this), ChatPanelCtrl::pauseOfSending);
    inputCtr->onSubmit.Set(Bind<&TeamChatController::OnSend>(this));
    KeepToOneMessage(*inputCtr);
    phizPart->input = inputCtr;
    // The mask is shown along with the board, so a click on it closes the board as the button
    // does.
    for (SceneObject* object : {phizBtn.Get(), phizMaskGo.Get()})
        BindClick(object, Bind<&TeamChatController::TurnPhiz>(this));
    BindClick(allTalkBtn, [] { ChatPanelCtrl::OpenOn(ChatManager::Page::Team); });
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_CHAT_INFO_ADD, Bind<&TeamChatController::AddChatInfo>(this));
    RefreshTeam();
    // The connection's heartbeats bring new lines.
    const auto period = static_cast<float>(GlobalConfig::Instance().chatHeartBeatsFaster);
    // A period of 0 or less leaves this timer out.
    if (period > 0) CallLater([] { NetHeartBeatManager::Instance().SendHeartBeatNow(); }, period, period);
}

void TeamChatController::RefreshTeam() {
    const ChatManager::Lines lines = ChatManager::Instance().GetTeamChatInfoList();
    noneMsgLab->Owner()->SetActive(lines.empty());
    chatList->SetLines(lines);
}

void TeamChatController::OnSend() {
    // The test is needed because TurnPhiz is a switch and would open a closed board.
    if (phizPart->Owner()->IsActive()) TurnPhiz();
    SendTyped(inputCtr, ChatType::Team);
}

void TeamChatController::TurnPhiz() {
    const bool isShown = !phizPart->Owner()->IsActive();
    phizPart->Owner()->SetActive(isShown);
    phizMaskGo->SetActive(isShown);
    inputCtr->Select();
}

void TeamChatController::ShowUnread() {
    const int unread = ChatManager::Instance().ChatInfoRedCounts();
    count->SetActive(unread > 0);
    if (unread > 0) count->GetBelow<Label>()->SetText(std::to_string(unread));
}

void TeamChatController::AddChatInfo(const Params& params) {
    // Lines of other channels fire the same event but don't change this list.
    if (At(params, 0).As<ChatLine>()->Type == ChatType::Team) RefreshTeam();
}

}  // namespace lordward
