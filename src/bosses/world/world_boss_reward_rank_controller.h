#pragma once

#include "social/rankings/ranking_reward.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The rewards for the places in the two rankings, and for the boss's death at its next levels.
class WorldBossRewardRankController : public UIComponent {
  public:
    static constexpr const char* PATH = "WorldBossRewardRankPanel";

    Ref<TabStrip> tabs;
    Ref<ScrollView> view;
    Ref<Grid> grid, myRewardGrid;
    Ref<RankingRewardItem> cell;
    Ref<Label> columnLab, myRankLab;
    Ref<SceneObject> ownPart, closeBtn;
    FIELDS(UIComponent, tabs, view, grid, myRewardGrid, cell, columnLab, myRankLab, ownPart, closeBtn)

    // A rank below 1 means that the player isn't ranked.
    static void Create(int hurtRank, int helpRank);

    void OnCreate() override;

  private:
    void SetPage(int page);
    void ShowRanks(int type, int rank);
    void ShowKills();

    int hurtRank_ = 0, helpRank_ = 0;
};

}  // namespace lordward
