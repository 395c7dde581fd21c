#pragma once

#include <string>

#include "publishing/kit_login.h"

namespace lordward {

class JsonValue;

// The login of the edition for other countries: with the account of a network, or as a guest.
class OverseasLoginCtrl : public KitLoginPanel {
  public:
    Ref<SceneObject> guestBtn;
    FIELDS(KitLoginPanel, guestBtn)

    static void Create() { UIComponent::Create<OverseasLoginCtrl>("OverseasLoginPanel"); }

    void OnCreate() override;

  private:
    void OnGuest();
    void OnChecked(const std::string& guest, const JsonValue& reply);
};

// Tells a guest that he has bound an account, and logs him in with that one.
class OverseasLoginInfoCtrl : public UIComponent {
  public:
    Ref<Label> infoLab;
    Ref<SceneObject> sureBtn, closeBtn;
    FIELDS(UIComponent, infoLab, sureBtn, closeBtn)

    static void Create(const std::string& account, int bindType);

    void OnCreate() override;

  private:
    void OnSure();
};

}  // namespace lordward
