#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "social/friend_data.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// A player in the friends window, with the buttons of the page that shows the player.
class FriendItem : public Component {
  public:
    struct Page {
        enum Id : int { None = -1, Friends = 0, Add = 1, Apply = 2 };
    };

    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, lvLab, swordLab, societyLab, lineLab;
    Ref<SceneObject> giftObj, addObj, applyObj, selectObj;  // the buttons of each page, and of deleting
    Ref<SceneObject> receiveBtn, giveBtn, giveGrayBtn, addBtn, okBtn, noBtn, selectBtn, gouObj;
    FIELDS(Component, headCtrl, nameLab, lvLab, swordLab, societyLab, lineLab, giftObj, addObj, applyObj,
           selectObj, receiveBtn, giveBtn, giveGrayBtn, addBtn, okBtn, noBtn, selectBtn, gouObj)

    void SetInfo(const FriendData& data, int page, bool isDel, bool isShowGou,
                 SystemDelegate::StringDelegate fun);
    void SetSelectStatus(bool isSelect) { gouObj->SetActive(isSelect); }
    const std::string& GpId() const { return gpId_; }

    void OnCreate() override;

  private:
    void SendGift(int request, const char* tip);
    void onAdd();

    std::string gpId_;
    SystemDelegate::StringDelegate backFun_;
};

}  // namespace lordward
