#pragma once

#include "campaign/story/waves/story_cost_button.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A hero who trains with the player, and the rewards of that.
class TimeCultivationCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TimeCultivationPanel";

    Ref<SceneObject> closeBtn, trialBtn, helpBtn, modelParent;
    Ref<StoryCostButton> refreshBtn;
    Ref<Label> leftCountValLab, rightCountValLab;
    Ref<Grid> grid;
    FIELDS(UIComponent, closeBtn, trialBtn, helpBtn, modelParent, refreshBtn, leftCountValLab,
           rightCountValLab, grid)

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnRefresh();
    void SendRefresh();
    void OnTrial();

    int model_ = 0;  // the model that is shown
};

}  // namespace lordward
