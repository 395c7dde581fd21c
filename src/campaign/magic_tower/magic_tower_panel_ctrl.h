/*
 * Declares the tower's main panel: the widgets it fills from the manager's state, and the steps
 * that do so. ShowData calls the four private Show methods; OnCreate binds the button handlers.
 */
#pragma once

#include <vector>

#include "campaign/magic_tower/mt_storey_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The tower with the storeys around the player, and the rewards of the next one.
class MagicTowerPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MagicTowerPanel";

    // The length of this list sets how many storeys are in view. ShowTower gives item i the storey
    // lowest + i, so the order matters.
    std::vector<Ref<MTStoreyItemCtrl>> storeyItemCtrlList;  // the lowest first
    Ref<SceneObject> selectObj;                             // the player's marker
    Ref<Label> selectLab, curChallengeStarLab, curResidueStarLab, missionLab, curPassConditionLab,
        curMonsterEff;
    Ref<Label> resetValuse, sweepLab, noSweepLab;
    Ref<Grid> boxGrid;
    // sweepBtn and battleBtn are sprites because ShowButtons changes their look; they are shown
    // and hidden through their owners.
    Ref<Sprite> sweepBtn, battleBtn, lordSpr;
    Ref<SceneObject> rankBtn, shopBtn, attrBtn, emBattleBtn, resetBtn, RewardBtn;
    FIELDS(UIComponent, storeyItemCtrlList, selectObj, selectLab, curChallengeStarLab, curResidueStarLab,
           missionLab, curPassConditionLab, curMonsterEff, resetValuse, sweepLab, noSweepLab, boxGrid,
           sweepBtn, lordSpr, rankBtn, shopBtn, attrBtn, emBattleBtn, resetBtn, battleBtn, RewardBtn)

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;
    void ShowData() override;

  private:
    void ShowStars();
    void ShowStorey();
    void ShowTower();
    void ShowButtons();
    // Does nothing unless a choice is due and this panel is on top, so callers needn't test for
    // either.
    void CheckAttrSelect();

    void OnReset();
    void OnSweep();
    void OnBattle();
    void OnBox();
};

}  // namespace lordward
