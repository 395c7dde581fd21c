#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat/chat_list.h"
#include "social/chat/phiz_board.h"

namespace lordward {

// The talk of a team, with messages about its room.
class TeamChatController : public Component {
  public:
    Ref<ChatList> chatList;
    Ref<Input> inputCtr;
    Ref<SceneObject> sendBtn, phizBtn, phizMaskGo;
    Ref<PhizBoard> phizPart;
    Ref<SceneObject> allTalkBtn, count;  // leads to the other channels; number of unread private lines
    Ref<Label> noneMsgLab;
    FIELDS(Component, chatList, inputCtr, sendBtn, phizBtn, phizMaskGo, phizPart, allTalkBtn, count,
           noneMsgLab)

    void OnStart() override;
    // Shows the talk anew. Lines of the system fire no event, so their writer has to call this.
    void RefreshTeam();
    void ShowUnread();

  private:
    void OnSend();
    void TurnPhiz();
    void AddChatInfo(const Params& params);
};

}  // namespace lordward
