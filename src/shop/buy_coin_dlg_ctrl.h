#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Sells gold for diamonds, a few times a day; after that, leads to more diamonds.
class BuyCoinDlgCtrl : public UIComponent {
  public:
    Ref<SceneObject> purchaseObj, nothingLeftObj;
    Ref<Label> costNumLab, rewardNumLab, restCountVal;
    Ref<Sprite> costIcon;
    Ref<SceneObject> confirmBtn, closeBtn, maskObj;
    Ref<Label> confirm;
    FIELDS(UIComponent, purchaseObj, nothingLeftObj, costIcon, costNumLab, rewardNumLab, restCountVal,
           confirmBtn, closeBtn, maskObj, confirm)

    static BuyCoinDlgCtrl* Create();

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnConfirm();
};

}  // namespace lordward
