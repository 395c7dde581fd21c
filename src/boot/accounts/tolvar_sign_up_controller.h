#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class TolvarLoginController;

// Makes a new account of the publisher's own kind, and logs in with it.
class TolvarSignUpController : public UIComponent {
  public:
    Ref<Input> accountInput, passwordInput, repasswordInput;
    Ref<SceneObject> signUpBtn, closeBtn;
    Ref<TweenPosition> slide;
    FIELDS(UIComponent, accountInput, passwordInput, repasswordInput, signUpBtn, closeBtn, slide)

    // Takes the place of the login panel until this one is closed.
    static TolvarSignUpController* Create(TolvarLoginController* login);

    void OnStart() override;
    void BackEnd() override { OnClose(); }

  private:
    void OnSignUp();
    void OnClose();

    Ref<TolvarLoginController> login_;
};

}  // namespace lordward
