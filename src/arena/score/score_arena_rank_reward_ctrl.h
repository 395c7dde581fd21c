#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

class ScoreMatchDivisionEntity;

namespace lordward {

// A division: its scores, and its reward at the end of the season.
class ScoreArenaRankItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, scoreLab;
    Ref<Grid> grid;
    FIELDS(Component, icon, nameLab, scoreLab, grid)

    void SetInfo(const ScoreMatchDivisionEntity& division);
};

// The rewards of a season in the score arena: by rank on one page, by division on the other.
class ScoreArenaRankRewardCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ScoreArenaRankRewardPanel";

    Ref<TabStrip> tabs;
    Ref<SceneObject> closeBtn, rankRewardPanel, stepRewardPanel, bandCell;
    Ref<ScoreArenaRankItem> divisionCell;
    Ref<Grid> bandGrid, divisionGrid;
    Ref<Label> helpLab, myRankVal, myStepVal, myScoreVal;
    Ref<Sprite> myStepIcon;
    FIELDS(UIComponent, tabs, closeBtn, rankRewardPanel, stepRewardPanel, bandCell, divisionCell, bandGrid,
           divisionGrid, helpLab, myRankVal, myStepVal, myScoreVal, myStepIcon)

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowDivisions();
    void SelectPage(int page);
};

}  // namespace lordward
