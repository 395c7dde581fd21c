#pragma once

#include <vector>

#include "activities/sign_in/gift_day.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The gifts of a new player's first seven days, the last of them large.
class SevenSignInCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SevenSignInPanel";

    std::vector<Ref<GiftDay>> ssItemCtrlList;
    Ref<Slider> step;
    Ref<SceneObject> sevenBtn, close;
    FIELDS(UIComponent, ssItemCtrlList, step, sevenBtn, close)

    void OnCreate() override;

  private:
    void ShowData() override;
    static void OnSign();
};

}  // namespace lordward
