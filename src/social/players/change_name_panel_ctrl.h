#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A new name for the player, for a rename card or for diamonds.
class ChangeNamePanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ChangeNamePanel";

    Ref<Input> nameInput;
    Ref<SceneObject> randomBtn, sureBtn, cancelBtn, maskBg;
    Ref<SceneObject> freeObj, costObj, price;
    FIELDS(UIComponent, nameInput, randomBtn, sureBtn, cancelBtn, maskBg, freeObj, costObj, price)

    static ChangeNamePanelCtrl* Create() { return UIComponent::Create<ChangeNamePanelCtrl>(PATH); }

    void OnCreate() override;

  private:
    static bool HasCard();
    void OnRandom();
    void OnSure();
    void OnChanged();
};

}  // namespace lordward
