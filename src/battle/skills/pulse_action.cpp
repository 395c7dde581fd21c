/*
 * Runs a skill's frame in a set order, and finds the targets ahead of a caster.
 */
#include "battle/skills/pulse_action.h"

#include "battle/calculate/calculate_manager.h"
#include "battle/units/agents.h"

namespace lordward {

void PulseAction::Update(float deltaTime) {
    if (ChangeNormalSkill()) return SetEnd();
    Act(deltaTime);
    // Act may end the action, and then no strike may follow.
    if (isEnd) return;
    if (Tick(deltaTime)) Fire();
    if (IsOver()) SetEnd();
}

void AheadAction::Begin() {
    PlaceAtCaster();
    direction_ = Caster().Rotation();
    SetHurtTime(ReleaseTime(), AttackSpeed());
}

// The position is read at each strike, the direction only at the cast.
ActionBase::Gpids AheadAction::Ahead() const {
    return CalculateManager::DoCollect(attackAgent.Get(), direction_ * Vector3(0, 0, 1), Caster().Position(),
                                       direction_, formType_, {DamageRange(0), DamageRange(1)});
}

}  // namespace lordward
