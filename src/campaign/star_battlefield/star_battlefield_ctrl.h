#pragma once

#include "campaign/mode_panel.h"
#include "campaign/star_battlefield/star_battlefield_item.h"
#include "campaign/story/waves/story_cost_button.h"

namespace lordward {

// The window of the star battlefield.
class StarBattlefieldCtrl : public ModePanel {
  public:
    static constexpr const char* PATH = "StarBattlefieldPanel";

    Ref<ScrollView> scrollver;
    Ref<Grid> grid, rewardGrid;
    Ref<SceneObject> preItem, bottomObj, notRefreshBtn, battleBtn;
    Ref<StoryCostButton> refreshBtn;
    Ref<Label> contentLab, refreshTimeLab;
    FIELDS(ModePanel, scrollver, grid, rewardGrid, preItem, bottomObj, notRefreshBtn, battleBtn, refreshBtn,
           contentLab, refreshTimeLab)

    void OnCreate() override;
    void OnStart() override { Refresh(); }

  private:
    // Loads the state, and shows it.
    void Refresh() override;
    void Show();
    void ShowChapters();
    void ShowWave();
    void ShowCondition();
    void ScrollToCurrent();

    void OnRefreshCondition();
    void OnBattle();

    int refreshCost_ = 0;
};

}  // namespace lordward
