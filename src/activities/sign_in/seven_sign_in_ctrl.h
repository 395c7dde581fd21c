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
    Ref<SceneObject> todayBtn, sevenBtn, signedObj, close;  // the last gift has a button of its own
    Ref<Label> heroLab;
    Ref<SceneObject> heroParent;  // some editions show the hero of the last gift
    FIELDS(UIComponent, ssItemCtrlList, step, todayBtn, sevenBtn, signedObj, close, heroLab, heroParent)

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowHero();
    void OnCard();
    static void OnSign();
};

}  // namespace lordward
