#pragma once

#include "foundation/qz_msg_dispatcher.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A window of the player's guild. It closes when he is in no guild any more.
class GuildPanel : public UIComponent {
  public:
    void OnCreate() override {
        UIComponent::OnCreate();
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_DEL, Bind(this, [this] { End(); }));
    }
};

}  // namespace lordward
