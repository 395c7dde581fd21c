#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/cost_row.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The effect of the lord's skill in a quality, or at the next star.
class LordPowerSkillDescItem : public Component {
  public:
    Ref<Label> skillQuility, skillDesc;
    FIELDS(Component, skillQuility, skillDesc)

    void Init(int quality, int type, int star);
};

// The lord's power: material brings stars, and all stars together allow the break-through into the next
// quality.
class LordPowerCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "LordPowerPanel";

    Ref<Sprite> mainIcon;
    Ref<Slider> LordPowerExp, LuckyExp;
    Ref<Label> Exp, Lucky, currQuality, nextQuality, topQuality, nextskill;
    std::vector<Ref<Sprite>> stars;
    Ref<SceneObject> starObj, starUpBtn, oneKeyBtn, StarMax;
    Ref<SceneObject> breakObj, breakBtn, QualityMax, nextObj;
    Ref<CostRow> starCosts, breakCost;
    // One tab for the tower and one for battles between players.
    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<LordPowerSkillDescItem>> obj;
    FIELDS(UIRootComponent, mainIcon, LordPowerExp, LuckyExp, Exp, Lucky, currQuality, nextQuality,
           topQuality, nextskill, stars, starObj, starUpBtn, oneKeyBtn, StarMax, breakObj, breakBtn,
           QualityMax, nextObj, starCosts, breakCost, tabs, obj)

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowStars();
    void ShowBreak();
    void ShowSkills();
    void LordPowerStart(int type);
    void OnBreak();
};

}  // namespace lordward
