#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Where codes are redeemed.
class CDKGiftCtrl : public Component {
  public:
    static constexpr const char* PATH = "CDKGiftObj";

    Ref<Input> giftInput;
    Ref<SceneObject> getGiftBtn;
    FIELDS(Component, giftInput, getGiftBtn)

    void Init(int) {}
    void OnCreate() override;

  private:
    void OnGetGift();
    void Empty();
};

}  // namespace lordward
