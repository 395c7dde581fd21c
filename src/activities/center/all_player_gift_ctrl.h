#pragma once

#include "activities/center/com_act_content_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Gifts for the owners of the growth fund. The more owners there are, the more gifts they get.
class AllPlayerGiftCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "AllPlayerGiftPanel";

    Ref<ComActContentCtrl> page;
    Ref<SceneObject> closeBtn, maskObj;
    FIELDS(UIComponent, page, closeBtn, maskObj)

    void OnCreate() override;
};

}  // namespace lordward
