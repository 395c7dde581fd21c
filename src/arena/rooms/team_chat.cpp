#include "arena/rooms/team_chat.h"

#include <algorithm>
#include <functional>

#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "net/net_heart_beat_manager.h"
#include "social/chat_manager.h"

namespace lordward {

REGISTER_COMPONENT(TeamChatController);

void SendToTeam(const Ref<Input>& input) {
    if (input->Text().empty()) return;
    const std::string text =
        QZUtility::CutByteString(input->Text(), GlobalConfig::Instance().chatContentMaxCount, true);
    const auto sent = [input, typed = input->Text()] {
        if (input && input->Text() == typed) input->SetText("");
    };
    ChatManager::Instance().SendChatMsg(ChatType::Team, text, sent, "");
}

void TeamChatController::OnStart() {
    BindClick(sendBtn, Bind(this, [this] { SendToTeam(inputCtr); }));
    inputCtr->onSubmit.Set(Bind(this, [this] { SendToTeam(inputCtr); }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_CHAT_INFO_ADD, Bind<&TeamChatController::AddChatInfo>(this));
    RefreshTeam();
    // Lines come with the connection's heartbeats.
    const auto period = static_cast<float>(GlobalConfig::Instance().chatHeartBeatsFaster);
    if (period > 0) CallLater([] { NetHeartBeatManager::Instance().SendHeartBeatNow(); }, period, period);
}

void TeamChatController::RefreshTeam() {
    ChatManager::Lines lines = ChatManager::Instance().GetTeamChatInfoList();
    std::ranges::stable_sort(lines, std::greater(), [](const ChatLine& line) { return line->Time; });
    noneMsgLab->Owner()->SetActive(lines.empty());
    chatList->SetLines(lines);
}

void TeamChatController::AddChatInfo(const Params& params) {
    if (At(params, 0).As<ChatLine>()->Type == ChatType::Team) RefreshTeam();
}

}  // namespace lordward
