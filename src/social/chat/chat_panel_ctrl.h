#pragma once

#include <string>
#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat/chat_list.h"
#include "social/chat/chat_private_ctrl.h"
#include "social/chat/phiz_board.h"
#include "social/chat_manager.h"
#include "ui/controls/lock_toggle_ctrl.h"
#include "ui/controls/panel_page_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The chat: a page for each channel, its lines, and a field to write. The window slides in from the left.
class ChatPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ChatPanel";
    // Seconds without another tap on "Send": a quick second one is meant for the line that has just gone.
    static constexpr float pauseOfSending = 0.5f;
    using Page = ChatManager::Page;

    Ref<SceneObject> ContentPartGo, maskBg, closeBtn;
    Ref<LockToggleCtrl> lockCtrl;
    std::vector<Ref<PanelPageCtrl>> pageCtrlArr;  // world, guild, private, team
    Ref<SceneObject> noneMsgGo;
    Ref<Label> noneMsgLab;
    Ref<Input> inputCtr;
    Ref<Button> sendBtn, phizBtn;
    Ref<PhizBoard> phizPart;
    Ref<SceneObject> phizMaskGo;
    Ref<ChatList> chatList;
    Ref<ChatPrivateCtrl> privatePart;
    Ref<SceneObject> chatRedPointGo;
    Ref<Label> chatRedPointNum;
    FIELDS(UIComponent, ContentPartGo, maskBg, closeBtn, lockCtrl, pageCtrlArr, noneMsgGo, noneMsgLab,
           inputCtr, sendBtn, phizBtn, phizPart, phizMaskGo, chatList, privatePart, chatRedPointGo,
           chatRedPointNum)

    // Opens the talk with a player, in the window that is open or in a new one.
    static void GotoPrivateChat(const ArenaRankData& player);

    static void OpenOn(int page);

    void SwitchPage(int page);
    int CurPageType() const { return curPageType_; }
    // Shows a page. `canWrite`: there is somebody to write to, which only the private pages know.
    void ShowPage(int page, bool canWrite);
    void CheckHaveMsg(bool isEmpty, const char* text);

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

  private:
    void Init();
    void ShowTabs();
    void CheckTeam();
    void BindEvent();
    void HeartBeatsFaster();
    void OnPage(int page);
    void OnChatRed(int count);
    void OnLock();
    void OnClose();
    ChatManager::Lines LinesOfPage() const;
    void AddChatInfo(const Params& params);

    void ShowPhiz(bool on);
    void TurnPhiz();
    void OnSend();

    int curPageType_ = Page::None;
};

}  // namespace lordward
