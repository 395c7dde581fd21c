#pragma once

#include "activities/center/com_act_content_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of the growth fund: what it costs as long as it isn't bought, its steps, and the way to the gifts
// of all owners.
class GrowthFunActCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "GrowthFundActObj";

    Ref<ComActContentCtrl> steps;
    Ref<SceneObject> buyItem, buyBtn, totalBtn;
    Ref<Label> priceLab;
    FIELDS(PanelPart, steps, buyItem, buyBtn, totalBtn, priceLab)

    static void Open(SceneObject* parent, const ActivityPage& page);

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnClickBuy();
    void OnTotal();

    SystemDelegate::VoidDelegate close_;
};

}  // namespace lordward
