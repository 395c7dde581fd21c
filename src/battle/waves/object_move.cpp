/*
 * Flies a monster along its facing at constant speed while gravity bends its height, holding back
 * its own movement until it lands.
 */
#include "battle/waves/object_move.h"

#include <glm/geometric.hpp>

#include "battle/controllers/agent_monster_controller.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward {

// A distance of 10 at speed 10 takes 1 second; with g at 40 the rise starts at 20 and reaches 0
// after half a second.
void ObjectMove::Init(Vector3 start, Vector3 target) {
    // So the monster is highest halfway.
    verticalSpeed_ = g * (glm::distance(start, target) / speed) * 0.5f;
    time_ = 0;
    Owner()->LookAt(target);
    forward_ = Owner()->Forward();
    isFlying_ = true;
    SetHeld(true);
}

void ObjectMove::OnFrame() {
    if (!isFlying_) return;
    if (Owner()->Position().y <= ground) {
        isFlying_ = false;
        return SetHeld(false);
    }
    time_ += Time::Delta();
    const float rise = verticalSpeed_ - time_ * g;
    Owner()->SetPosition(Owner()->Position() + (forward_ * speed + Vector3(0, rise, 0)) * Time::Delta());
}

void ObjectMove::SetHeld(bool on) {
    if (auto* monster = Owner()->Get<AgentMonsterController>()) monster->useSkillStopMove = on;
}

}  // namespace lordward
