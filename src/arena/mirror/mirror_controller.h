#pragma once

#include <vector>

#include "arena/mirror/mirror_battle_controller.h"
#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class HeroEntity;
class MirrorTrialTitleEntity;

namespace lordward {

// A hero in the list of the mirror trial. Heroes whom the player doesn't have are pale.
class MirrorHeroItemCtrl : public HeroItemCtrl {
  public:
    Ref<SceneObject> battleObj;  // the hero is ready for the next mission
    FIELDS(HeroItemCtrl, battleObj)

    void SetInfo(const HeroEntity& hero);
};

// The mirror trial: all heroes, the chosen hero's next mission with its rewards, and the player's title.
class MirrorController : public UIComponent {
  public:
    static constexpr const char* PATH = "MirrorPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> modelPos, viewObj, rewardObj;
    Ref<Sprite> qualitySp, camp, titleIcon;
    Ref<Label> nameLab, battleNeed, battleChapter, scoreLab, titleLab;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> titleBtn, rankBtn, embattleBtn, battleBtn, greyBattleBtn, compareBtn;
    FIELDS(UIComponent, list, modelPos, viewObj, rewardObj, qualitySp, camp, titleIcon, nameLab, battleNeed,
           battleChapter, scoreLab, titleLab, rewardGrid, titleBtn, rankBtn, embattleBtn, battleBtn,
           greyBattleBtn, compareBtn)

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void StartAnew();
    void ShowHeroes();
    void SetMyInfo();
    void FillHero(SceneObject* cell, int index);
    void Choose(const HeroEntity& hero);
    void ShowModel();
    void ShowMission();
    void onGame();

    std::vector<const HeroEntity*> showList_;
    RowRef<HeroEntity> hero_;  // the chosen hero
    RowRef<MirrorTrialTitleEntity> curConfig_;
    RowRef<MirrorTrialTitleEntity> oldConfig_;  // the title before the fight
    bool isBattleBack_ = false;                 // a fight has begun since the window was last shown
    Ref<SceneObject> model_;
    Ref<MirrorBattleController> matchUp_;
};

}  // namespace lordward
