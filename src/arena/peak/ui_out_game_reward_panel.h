#pragma once

#include "engine/ui/widgets.h"
#include "social/rankings/ranking_reward.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The rewards for the places in the finals, for kings and for masters.
class UIOutGameRewardPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "OutGameRewardPanel";

    Ref<TabStrip> tabs;
    Ref<Grid> grid;
    Ref<ScrollView> view;
    Ref<RankingRewardItem> cell;
    Ref<SceneObject> mCloseBtn;
    FIELDS(UIComponent, tabs, grid, view, cell, mCloseBtn)

    void OnCreate() override;

  private:
    void Show(int page);
};

}  // namespace lordward
