#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A wave in a camp's chain: passed, to be fought, or still to come.
class CampTrialItem : public Component {
  public:
    Ref<Sprite> iconSpr;
    Ref<Label> curLevelLab, contentLab;
    Ref<SceneObject> arrowObj;
    FIELDS(Component, iconSpr, curLevelLab, contentLab, arrowObj)

    void Init(int wave, int current);
};

// A camp of the time temple, five waves at a time.
class CampTrialCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CampTrialPanel";

    Ref<Sprite> bgTexture;
    Ref<Label> nameLab, leftLab;
    std::vector<Ref<CampTrialItem>> chapterList;
    Ref<SceneObject> avalonCodeBtn, rankBtn, embattleBtn, battleBtn, boxObj, rewardEffectObj;
    FIELDS(UIComponent, bgTexture, nameLab, leftLab, chapterList, avalonCodeBtn, rankBtn, embattleBtn,
           battleBtn, boxObj, rewardEffectObj)

    static void Create(int type);

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnBattle();
    void OnBox();

    int type_ = 0;
};

}  // namespace lordward
