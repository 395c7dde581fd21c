#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "social/chat/chat_list.h"
#include "social/chat/chat_partner_items.h"

namespace lordward {

class ChatPanelCtrl;
class JsonValue;

// The private pages of the chat: everybody whom the player talks with, and the talk with one of them.
class ChatPrivateCtrl : public Component {
  public:
    Ref<SceneObject> privateOutPart, privateInPart;
    Ref<ChatOutMsgItemCtrl> outMsgItem;
    Ref<ChatInMsgItemCtrl> inMsgItem;
    Ref<Grid> outGrid, inMsgItemGrid;
    Ref<ScrollView> outSV, inMsgItemSV;
    Ref<ChatList> chatList;
    FIELDS(Component, privateOutPart, privateInPart, outMsgItem, inMsgItem, outGrid, inMsgItemGrid, outSV,
           inMsgItemSV, chatList)

    Ref<ChatPanelCtrl> chatPanelCtrl;  // the window around these pages

    void SwitchPage(int page, const std::string& gpid);
    // A new line has come.
    void AddChatInfo();
    const std::string& PartnerId() const { return curPrivatePlayerGpid_; }

    void OnCreate() override;

  private:
    void RefreshOutMsg();
    void RefreshInMsgPlayerList();
    void ServerSuccess(const JsonValue& reply);
    void OnInSelectedPlayer(const std::string& gpid);
    void ShowChosenPartner();
    void ShowTalk();

    std::string curPrivatePlayerGpid_;
    bool isOpening_ = false;            // until the column beside the talk is drawn
    std::shared_ptr<ChatInfo> newest_;  // newest line of the shown talk
    std::vector<Ref<ChatInMsgItemCtrl>> curChatInMsgList_;
};

}  // namespace lordward
