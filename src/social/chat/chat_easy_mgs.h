#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat_info.h"
#include "ui/labels/ui_mix_label.h"

namespace lordward {

// The last thing that a player said, in one line of the main screen.
class ChatEasyMgs : public Component {
  public:
    Ref<Label> senderName;
    Ref<UIMixLabel> message;
    FIELDS(Component, senderName, message)

    void SetInfo(const ChatInfo& info);

    void OnStart() override;

  private:
    void OnChatInfoAdd(const Params& params);
    void Show(const ChatLine& line);
};

}  // namespace lordward
