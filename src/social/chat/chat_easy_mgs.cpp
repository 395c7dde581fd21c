/*
 * Shows a player's latest message in one line. OnStart takes the line that is there already and
 * listens for further ones; Take keeps only a ChatInfo, so other kinds of line leave the last
 * message standing.
 */
#include "social/chat/chat_easy_mgs.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "social/chat_manager.h"

namespace lordward {

REGISTER_COMPONENT(ChatEasyMgs);

void ChatEasyMgs::OnStart() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_CHAT_INFO_ADD, Bind<&ChatEasyMgs::OnChatInfoAdd>(this));
    Take(ChatManager::Instance().showChatInfo);
}

void ChatEasyMgs::OnChatInfoAdd(const Params& params) { Take(At(params, 0).As<ChatLine>()); }

void ChatEasyMgs::Take(const ChatLine& line) {
    if (auto said = std::dynamic_pointer_cast<ChatInfo>(line)) said_ = std::move(said);
    ShowData();
}

void ChatEasyMgs::ShowData() {
    if (said_) SetInfo(*said_);
}

void ChatEasyMgs::SetInfo(const ChatInfo& info) {
    constexpr int longest = 80;
    constexpr float gap = 8, dots = 18;
    // A StarsShare message is labelled as one of the World channel.
    const int channel = info.Type == ChatType::StarsShare ? ChatType::World : info.Type;
    const std::string place = LanguageTool::GetText(FormatText("main_menu_chat_type_{0}", channel));
    senderName->SetText(FormatText("[{0}] {1}:", place, LanguageTool::WithoutCodes(info.Name)));
    const float start = senderName->Owner()->LocalPosition().x + senderName->TextSize().x + gap;
    message->Owner()->SetLocalPosition({start, 0, 0});
    // The room from the message's start to half the window's width, less 18 for the dots: with a
    // width of 600 and a start at 100 that is 300 - 100 - 18 = 182.
    message->ContentLength = static_cast<int>(window->Width() / 2 - start - dots);
    const bool isLong = QZUtility::GetStringByteCounts(info.Message) > longest;
    message->SetText(isLong ? QZUtility::CutByteString(info.Message, longest, true) + "…" : info.Message);
}

}  // namespace lordward
