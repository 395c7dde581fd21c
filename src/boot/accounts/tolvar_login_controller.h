#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Logs the player in: as a guest, or with one of the publisher's own accounts.
class TolvarLoginController : public UIComponent {
  public:
    Ref<Input> accountInput, passwordInput;
    Ref<SceneObject> quickGameBtn, loginBtn, signUpBtn;
    OptionalRef<SceneObject> closeBtn;
    // Moves the dialog aside for the sign-up panel.
    Ref<TweenPosition> slide;
    FIELDS(UIComponent, accountInput, passwordInput, quickGameBtn, loginBtn, signUpBtn, closeBtn, slide)

    static TolvarLoginController* Create();

    void OnStart() override;
    void BackEnd() override { OnClose(); }

  private:
    void OnQuickGame();
    void OnLogin();
    void OnSignUp();
    void OnClose();
};

}  // namespace lordward
