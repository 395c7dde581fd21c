/*
 * Shows one line in one of three looks and keeps the height that ChatList uses to stack the rows.
 */
#include "social/chat/chat_unit_ctrl.h"

#include <algorithm>

namespace lordward {

REGISTER_COMPONENT(ChatUnitCtrl);

void ChatUnitCtrl::SetInfo(const ChatLine& line) {
    const auto said = std::dynamic_pointer_cast<ChatInfo>(line);
    // A line that is no ChatInfo, or has the system's type, goes to the plain label.
    const bool isPlayers = said && said->Type != ChatType::System;
    systemMsg->Owner()->SetActive(!isPlayers);
    sheCtrl->Owner()->SetActive(isPlayers && !said->IsMe);
    myCtrl->Owner()->SetActive(isPlayers && said->IsMe);
    if (!isPlayers) {
        constexpr float leastHeight = 50, gaps = 24;
        systemMsg->SetText(line->GetMessage());
        // A text 20 high gives the least height, 50; one 40 high gives 64.
        height_ = std::max(leastHeight, systemMsg->TextSize().y + gaps);
        return;
    }
    ChatItemCtrl& cell = said->IsMe ? *myCtrl : *sheCtrl;
    height_ = cell.SetInfo(*said);
    // The row's origin is its middle, so half the height up is its upper edge, from which the cell
    // hangs.
    cell.Owner()->SetLocalPosition({cell.Owner()->LocalPosition().x, height_ / 2, 0});
}

}  // namespace lordward
