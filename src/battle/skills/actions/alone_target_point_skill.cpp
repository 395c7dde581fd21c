#include "battle/battle_constants.h"
#include "battle/skills/pulse_action.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Strikes the target where it stands. What helps the caster's side shows on him.
class ActionAloneTargetPointSkill : public PulseAction {
  protected:
    void Begin() override {
        const bool isHelp = skillData->CampType() == SkillCampType::OUR;
        object0->SetPosition(isHelp ? Caster().Position() : TargetPlace());
    }
    void Fire() override { HitTarget(); }
};
REGISTER_ACTION(ActionAloneTargetPointSkill, SkillDamageType::ALONE_TARGET_POINT);

// A blow from afar: it shows on the caster.
class ActionRemoteMeleeSkill : public ActionAloneTargetPointSkill {
    void Begin() override { PlaceAtCaster(); }
};
REGISTER_ACTION(ActionRemoteMeleeSkill, SkillDamageType::REMOTE_MELEE);

}  // namespace lordward
