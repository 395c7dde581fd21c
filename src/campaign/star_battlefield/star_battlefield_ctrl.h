/*
 * Declares the window's widgets and the little state it keeps between calls. The widgets are
 * public references, while place_ and refreshCost_ carry values from one update to a later scroll
 * or click.
 */
#pragma once

#include "campaign/star_battlefield/star_battlefield_item.h"
#include "campaign/story/waves/story_cost_button.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The window of the star battlefield.
class StarBattlefieldCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StarBattlefieldPanel";

    Ref<ScrollView> scrollver;
    Ref<Grid> grid, rewardGrid;
    Ref<StarBattlefieldItem> preItem;
    Ref<SceneObject> bottomObj, notRefreshBtn, battleBtn;
    Ref<StoryCostButton> refreshBtn;
    Ref<Label> contentLab, refreshTimeLab;
    FIELDS(UIComponent, scrollver, grid, rewardGrid, preItem, bottomObj, notRefreshBtn, battleBtn, refreshBtn,
           contentLab, refreshTimeLab)

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void Load();
    void ShowChapters();
    void ShowWave();
    void ShowCondition();
    void ScrollToCurrent();

    void OnRefreshCondition();
    void OnBattle();

    int place_ = 0;  // the chapter that the list was scrolled to
    // Diamonds for the next change of the condition, set by ShowCondition; 0 means that it is
    // free.
    int refreshCost_ = 0;
};

}  // namespace lordward
