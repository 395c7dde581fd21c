#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Gives the account that is logged in an e-mail address and a password of its own.
class TolvarSignUpBindingController : public UIComponent {
  public:
    Ref<Input> accountInput, passwordInput, repasswordInput;
    Ref<SceneObject> signUpBtn, closeBtn;
    FIELDS(UIComponent, accountInput, passwordInput, repasswordInput, signUpBtn, closeBtn)

    static TolvarSignUpBindingController* Create();

    void OnStart() override;

  private:
    void OnSignUp();
    void OnSuccess(const std::string& account, const std::string& password);
};

}  // namespace lordward
