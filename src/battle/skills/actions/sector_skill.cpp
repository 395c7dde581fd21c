/*
 * Begins an AheadAction with the sector form and, once the base class has begun, sets the effect's
 * play speed from the attack speed.
 */
#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/pulse_action.h"

namespace lordward {

// Strikes a sector ahead of the caster.
class ActionSectorSkill : public AheadAction {
  public:
    ActionSectorSkill() : AheadAction(FormType::SECTOR) {}

  private:
    void Begin() override {
        AheadAction::Begin();
        CalculateManager::ChangeEffectPlaySpeed(object0.Get(), AttackSpeed());
    }
};
REGISTER_ACTION(ActionSectorSkill, SkillDamageType::SECTOR);

}  // namespace lordward
