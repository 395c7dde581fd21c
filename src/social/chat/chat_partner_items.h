// The people whom the player talks with privately: a row of the list of all talks, and a cell beside a talk.
#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "social/chat_manager.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// A row of the list of talks. It can be given another partner at any time through SetData, which
// also moves its listening to that partner.
class ChatOutMsgItemCtrl : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> vipLab, nameLab, lastLab, redNumLab;
    Ref<SceneObject> redGo, delegetBtn;
    FIELDS(Component, headCtrl, vipLab, nameLab, lastLab, redNumLab, redGo, delegetBtn)

    void SetData(ChatManager::Partner player, SystemDelegate::StringDelegate callback,
                 SystemDelegate::VoidDelegate delegetCallback);

    void OnCreate() override;
    // A hidden row forgets the pull, so the next SetData hides the delete button even for the same
    // partner.
    void OnHide() override { isDeletable_ = false; }

  private:
    void Listen(bool on);
    void OnRedChange();
    void OnDragMove();
    void OnSelectPlayer();
    void OnDelegetSucced();

    // Null until the first SetData.
    ChatManager::Partner player_;
    // True after a pull to the left; a tap then asks to remove the talk.
    bool isDeletable_ = false;
    SystemDelegate::StringDelegate mCallback_;
    SystemDelegate::VoidDelegate mDelegetCallback_;
};

// A cell of the column beside a talk. The chosen one is marked and takes no taps of its own.
class ChatInMsgItemCtrl : public Component {
  public:
    Ref<SceneObject> selectFrame;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, onlineLab;
    FIELDS(Component, selectFrame, headCtrl, nameLab, onlineLab)

    void SetData(const ArenaRankData& player, SystemDelegate::StringDelegate callback);
    void SetSelect(bool isSelect);
    void SetOnlineState(bool isOnline);
    // ChatPrivateCtrl finds the chosen cell by this id.
    const std::string& PlayerGpid() const { return gpid_; }

    void OnCreate() override;

  private:
    std::string gpid_;
    SystemDelegate::StringDelegate mCallback_;
};

}  // namespace lordward
