#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/step_row.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Gifts for the owners of luxury tokens. The more of them are bought on a server, the more gifts there are.
class WarTokenTotalCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WarTokenTotalPanel";

    Ref<Label> countLab;
    Ref<Grid> grid;
    Ref<StepRow> preItem;
    Ref<SceneObject> closeBtn, maskObj;
    FIELDS(UIComponent, countLab, grid, preItem, closeBtn, maskObj)

    static WarTokenTotalCtrl* Create(int type);

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnTake(int id);

    int type_ = 0;
};

}  // namespace lordward
