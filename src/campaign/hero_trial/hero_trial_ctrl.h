/*
 * Declares the main panel of the trial, which keeps a sorted list of config rows, the chosen hero
 * and the model on show. The chosen hero and the shown one are kept apart, so that a redraw can
 * tell whether the model still fits.
 */
#pragma once

#include <vector>

#include "campaign/hero_trial/hero_trial_items.h"
#include "config/row_ref.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// The hero trial: the heroes to call, today's map, and the player's place.
class HeroTrialCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroTrialPanel";

    Ref<Grid> heroGrid, skillGrid, rewardGrid;
    Ref<ScrollView> heroView;
    Ref<HeroTrialIconItem> heroCell;
    // ShowHero copies skillCell once for each skill that it lists, and hangs the hero's model
    // under modelPos.
    Ref<SceneObject> skillCell, modelPos;
    Ref<Sprite> qualitySp, mapIcon;
    Ref<Label> heroNameLab, calledLab, secondsLab, costLab, scoreLab, rankLab, changeLab, restLab;
    Ref<Sprite> costIcon;
    Ref<SceneObject> ownPart, notOwnPart, activationBtn, restObj, rewardTitle;
    Ref<SceneObject> mapBtn, mapCloseBtn, groupRankBtn, seasonRankBtn, battleBtn;
    FIELDS(UIComponent, heroGrid, skillGrid, rewardGrid, heroView, heroCell, skillCell, modelPos, qualitySp,
           mapIcon, heroNameLab, calledLab, secondsLab, costLab, costIcon, scoreLab, rankLab, changeLab,
           restLab, ownPart, notOwnPart, activationBtn, restObj, mapBtn, mapCloseBtn, groupRankBtn,
           seasonRankBtn, battleBtn, rewardTitle)

    void OnCreate() override;
    void ShowData() override;

  private:
    void LoadPlaces();
    void ShowPlaces();
    void ShowHeroes();
    // Keeps the address of the hero, so it must be given a lasting config row and not a temporary
    // copy.
    void ChooseHero(const HeroEntity& hero);
    // ShowHero, ShowCall and CostOfCall use hero_ without a check, so a hero must have been chosen
    // before.
    void ShowHero();
    void ShowCall();
    int CostOfCall() const;
    void FollowChosen(int line);
    int LineOf(const HeroEntity* hero) const;

    void ShowMap(bool isShown);
    void OnActivation();
    void OnBattle();

    std::vector<const HeroEntity*> heroes_;  // in the order of the list
    RowRef<HeroEntity> hero_;                // the chosen hero
    RowRef<HeroEntity> shown_;               // the hero whose figure is shown
    Ref<SceneObject> model_;
};

}  // namespace lordward
