#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The stamina store: how full it is, the choice of how much to take out, and the way to its next level.
class PowerRepertoryPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "PowerRepertoryPanel";

    Ref<Label> powerReLevel, powerDesc, memoryNum, recNumVal;
    Ref<Slider> memoryBar;
    Ref<SceneObject> closeBtn, minBtn, maxBtn, reduceBtn, addBtn, recBtn;
    Ref<SceneObject> levelUpBtn, levelUpCostItem, levelUpFullObj;
    FIELDS(UIComponent, powerReLevel, powerDesc, memoryNum, recNumVal, memoryBar, closeBtn, minBtn, maxBtn,
           reduceBtn, addBtn, recBtn, levelUpBtn, levelUpCostItem, levelUpFullObj)

    // Opens the window, unless it is open.
    static void Create();

    void OnCreate() override;

  private:
    void ShowData() override;
    void Choose(int num);
    void OnTake();

    int curChooseNum_ = 0;
};

}  // namespace lordward
