#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat/chat_list.h"

namespace lordward {

// The talk of a team, with what happens in its room.
class TeamChatController : public Component {
  public:
    Ref<ChatList> chatList;
    Ref<Input> inputCtr;
    Ref<SceneObject> sendBtn;
    Ref<Label> noneMsgLab;
    FIELDS(Component, chatList, inputCtr, sendBtn, noneMsgLab)

    void OnStart() override;
    // Nobody hears of the system's lines by itself.
    void RefreshTeam();

  private:
    void AddChatInfo(const Params& params);
};

// Sends what was typed to the team, and empties the field.
void SendToTeam(const Ref<Input>& input);

}  // namespace lordward
