#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// While a skill is aimed, two places at the edges of the screen where the player can let go to cancel it.
class AimTips : public Component {
  public:
    Ref<SceneObject> rightChangeaSkillBtnTip, leftChangeaSkillBtnTip;  // shown with the pointer over them
    FIELDS(Component, rightChangeaSkillBtnTip, leftChangeaSkillBtnTip)

    // `name` is "rightChangeaSkillBtn" or "leftChangeaSkillBtn". Without `open`, both are hidden.
    void ShowChangeSkillTip(bool open, const std::string& name);
};

}  // namespace lordward
