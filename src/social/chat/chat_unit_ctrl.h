#pragma once

#include "engine/ui/widgets.h"
#include "social/chat/chat_item_ctrl.h"
#include "social/chat_info.h"

namespace lordward {

// A row of a talk: another player's line on the left, the player's own on the right, or a line of the system.
class ChatUnitCtrl : public Component {
  public:
    Ref<ChatItemCtrl> sheCtrl, myCtrl;
    Ref<Label> systemMsg;
    FIELDS(Component, sheCtrl, myCtrl, systemMsg)

    void SetInfo(const ChatLine& line);
    float Height() const { return height_; }

  private:
    float height_ = 0;
};

}  // namespace lordward
