#pragma once

#include <memory>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat_info.h"
#include "ui/labels/ui_mix_label.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A player's last message, in one line of the main screen.
class ChatEasyMgs : public PanelPart {
  public:
    Ref<Panel> window;
    Ref<Label> senderName;
    Ref<UIMixLabel> message;
    FIELDS(PanelPart, window, senderName, message)

    void SetInfo(const ChatInfo& info);

    void OnStart() override;
    void ShowData() override;

  private:
    void OnChatInfoAdd(const Params& params);
    void Take(const ChatLine& line);

    std::shared_ptr<ChatInfo> said_;
};

}  // namespace lordward
