#include "battle/battle_constants.h"
#include "battle/skills/pulse_action.h"

namespace lordward {

// Strikes a strip ahead of the caster.
class ActionDirLineSkill : public AheadAction {
  public:
    ActionDirLineSkill() : AheadAction(FormType::RECTANGLE) {}
};
REGISTER_ACTION(ActionDirLineSkill, SkillDamageType::DIRLINE);

}  // namespace lordward
