#pragma once

#include <vector>

#include "activities/sign_in/gift_day.h"
#include "ui/panels/ui_component.h"

class SignInEntity;

namespace lordward {

// A gift for each day of the week. The player can make up for a missed day, at a price once his first week is
// over. The panel greets the player until he has signed in.
class WeeklySignInPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WeeklySignInPanel";

    std::vector<Ref<GiftDay>> weekItemCtrlList;
    Ref<SceneObject> closeTip;
    FIELDS(UIComponent, weekItemCtrlList, closeTip)

    static void Create();

    void OnCreate() override;
    void End() override;

  private:
    void ShowData() override;
    static void SetData(GiftDay& cell, const SignInEntity& row);
    static void OnMakeUp(int day);
    static void MakeUp(int day);
};

}  // namespace lordward
