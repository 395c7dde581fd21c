#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The button with which the player shares a picture of the screen or of a hero. A window with this button
// hides its other buttons meanwhile.
class SocialBtnController : public Component {
  public:
    Ref<SceneObject> shareBtn;
    FIELDS(Component, shareBtn)

    void SetShareBtn(bool isShown) { shareBtn->SetActive(isShown); }
    void SetHeroShare(int heroId) { heroID_ = heroId; }
    // Called with true when a share begins and with false when it is over.
    void SetCallBack(SystemDelegate::BoolDelegate callback) { callback_ = std::move(callback); }

    void OnCreate() override;

  private:
    void OnFeed();
    void OpenShare();
    void SetLimit(bool isSharing);

    int heroID_ = -1;  // below 1: share the screen
    bool isSharing_ = false;
    SystemDelegate::BoolDelegate callback_;
};

}  // namespace lordward
