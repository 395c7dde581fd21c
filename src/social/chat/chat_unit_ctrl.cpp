#include "social/chat/chat_unit_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChatUnitCtrl);

void ChatUnitCtrl::SetInfo(const ChatLine& line) {
    const auto said = std::dynamic_pointer_cast<ChatInfo>(line);
    const bool isPlayers = said && said->Type != ChatType::System;
    systemMsg->Owner()->SetActive(!isPlayers);
    sheCtrl->Owner()->SetActive(isPlayers && !said->IsMe);
    myCtrl->Owner()->SetActive(isPlayers && said->IsMe);
    if (!isPlayers) {
        constexpr float systemHeight = 50;
        systemMsg->SetText(line->GetMessage());
        height_ = systemHeight;
        return;
    }
    ChatItemCtrl& cell = said->IsMe ? *myCtrl : *sheCtrl;
    height_ = cell.SetInfo(*said);
    cell.Owner()->SetLocalPosition({cell.Owner()->LocalPosition().x, height_ / 2, 0});
}

}  // namespace lordward
