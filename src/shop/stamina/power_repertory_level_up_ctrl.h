#pragma once

#include "engine/ui/widgets.h"
#include "items/smithy/smithy_prop_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The next level of the stamina store, with its price.
class PowerRepertoryLevelUpCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "PowerRepertoryLevelUp";

    Ref<SmithyPropItem> pLevel, pMemory, pMemoryRate;
    Ref<SceneObject> closeBtn, levelUpBtn, levelUpCostItem, levelUpFullBtn;
    FIELDS(UIComponent, pLevel, pMemory, pMemoryRate, closeBtn, levelUpBtn, levelUpCostItem, levelUpFullBtn)

    // Opens the window, unless it is open.
    static void Create();

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnLevelUp();
};

}  // namespace lordward
