#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The page on which the player redeems gift codes.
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
