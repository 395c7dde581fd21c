#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat/chat_list.h"
#include "social/chat/phiz_board.h"

namespace lordward {

// The talk of a team, with what happens in its room.
class TeamChatController : public Component {
  public:
    Ref<ChatList> chatList;
    Ref<Input> inputCtr;
    Ref<SceneObject> sendBtn, phizBtn, phizMaskGo;
    Ref<PhizBoard> phizPart;
    Ref<SceneObject> allTalkBtn, count;  // to the other channels, and how many private lines are unread
    Ref<Label> noneMsgLab;
    FIELDS(Component, chatList, inputCtr, sendBtn, phizBtn, phizMaskGo, phizPart, allTalkBtn, count,
           noneMsgLab)

    void OnStart() override;
    // Nobody hears of the system's lines by itself.
    void RefreshTeam();
    void ShowUnread();

  private:
    void OnSend();
    void TurnPhiz();
    void AddChatInfo(const Params& params);
};

}  // namespace lordward
