#pragma once

#include "activities/center/com_act_content_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of the growth fund: its price until the player has bought it, its steps, and the way to the gifts
// for all owners.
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
