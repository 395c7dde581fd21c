#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat/phiz_board.h"
#include "social/chat_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/controls/lock_toggle_ctrl.h"
#include "ui/labels/ui_mix_label.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Writes a comment that flies over everybody's screen, for a price.
class MsgDMPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "MsgDMPanel";

    Ref<Input> input;
    Ref<SceneObject> historyBtn, phizBtn, phizMaskGo, closeBtn, costObj;
    Ref<PhizBoard> phizPart;
    Ref<LockToggleCtrl> msgStatu;
    Ref<Button> sendBtn;
    Ref<Label> sendBtnLab;
    FIELDS(UIComponent, input, historyBtn, phizBtn, phizMaskGo, closeBtn, costObj, phizPart, msgStatu,
           sendBtn, sendBtnLab)

    // Opens the window, or tells the player that his level is too low.
    static void Create();

    void OnCreate() override;

  private:
    void RefreshUI();
    void ShowPhiz(bool on);
    void TurnPhiz();
    void OnSwitch();
    void OnSend();
};

class MsgDMHistoryItem : public Component {
  public:
    Ref<PlayerHeadCtrl> playerHead;
    Ref<Label> playerName;
    Ref<UIMixLabel> playerMsg;
    FIELDS(Component, playerHead, playerName, playerMsg)

    void Show(const ChatInfo& comment);
};

// The last comments, the newest at the bottom.
class MsgDMHistoryPanel : public UIComponent {
  public:
    Ref<SceneObject> closeBtn, preItem, noneObj;
    Ref<Table> parent;
    Ref<ScrollView> view;
    FIELDS(UIComponent, closeBtn, preItem, noneObj, parent, view)

    void OnCreate() override;
    void OnStart() override;

  private:
    void Refresh();
};

}  // namespace lordward
