#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// One kind of draw on the altar: its name, its free draws, and two buttons with their prices.
class CallAltarItemCtrl : public Component {
  public:
    Ref<Label> typeNameLab, descLab, freeTime;
    Ref<Label> freeLab, callOneLab, callTenLab;
    Ref<SceneObject> freeBtn, callOneBtn, callTenBtn;
    Ref<SceneObject> callOneCostObj, callTenCostObj;
    int callType = 1;
    int btnType = 0;  // which texts stand on the buttons
    FIELDS(Component, typeNameLab, descLab, freeTime, freeLab, callOneLab, callTenLab, freeBtn, callOneBtn,
           callTenBtn, callOneCostObj, callTenCostObj, callType, btnType)

    void OnStart() override;
    void SetBtnCost();

  private:
    void SetFreeTime(bool isReel);
    void OnFree();
    void OnCallOne();
    void OnCallTen();
};

}  // namespace lordward
