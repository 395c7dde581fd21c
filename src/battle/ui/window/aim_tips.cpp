/*
 * Opening touches only the tip whose name matches and leaves the other as it was; an unknown name
 * changes nothing.
 */
#include "battle/ui/window/aim_tips.h"

namespace lordward {

REGISTER_COMPONENT(AimTips);

void AimTips::ShowChangeSkillTip(bool open, const std::string& name) {
    if (!open || name == "rightChangeaSkillBtn") rightChangeaSkillBtnTip->SetActive(open);
    if (!open || name == "leftChangeaSkillBtn") leftChangeaSkillBtnTip->SetActive(open);
}

}  // namespace lordward
