#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The rewards of a grade's luxury token, in all and at once, and its price.
class WarTokenLuxuryCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WarTokenLuxuryPanel";

    Ref<Label> titleLab, buyLab;
    Ref<Grid> totalGrid, nowGrid;
    Ref<SceneObject> nowObj, buyBtn, closeBtn, maskObj;
    FIELDS(UIComponent, titleLab, buyLab, totalGrid, nowGrid, nowObj, buyBtn, closeBtn, maskObj)

    // `onOrdered` is called when the kit has taken the order over.
    static WarTokenLuxuryCtrl* Create(int type, int grade, SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnBuy();
    void OnOrdered();

    int type_ = 0, grade_ = 0;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
