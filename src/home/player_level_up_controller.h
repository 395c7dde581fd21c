#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "home/open_fun_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shows that the player has reached a new level, with its rewards. A tap anywhere closes it.
class PlayerLevelUpController : public UIComponent {
  public:
    static constexpr const char* PATH = "PlayerLevelUpPanel";

    Ref<Label> oldLevel, currLevel;
    Ref<Label> oldStrengthLimit, currStrengthLimit;  // the highest amount to which stamina grows back
    Ref<Label> oldStrength, currStrength;            // with the stamina that the new levels have given
    Ref<SceneObject> mainHeroBoy, mainHeroGirl;
    Ref<SceneObject> closeBtn;
    Ref<SceneObject> openFunObj;
    std::vector<Ref<OpenFunItem>> openFuns;  // functions that open now, and those that come next
    FIELDS(UIComponent, oldLevel, currLevel, oldStrengthLimit, currStrengthLimit, oldStrength, currStrength,
           mainHeroBoy, mainHeroGirl, closeBtn, openFunObj, openFuns)

    static PlayerLevelUpController* Create(int newLevel, int oldLevel);

    void OnCreate() override;
    void OnStart() override;

  private:
    void Init(int newLevel, int oldLevelNumber);
    void ShowFunctions(int newLevel);
};

}  // namespace lordward
