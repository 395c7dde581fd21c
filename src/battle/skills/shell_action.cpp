/*
 * Flies shells, straight or in an arc, and starts the skill's strikes once the shell has landed.
 */
#include "battle/skills/shell_action.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace lordward {

void ShellAction::Begin() {
    object0->SetPosition(HangPoint().Position());
    object0->SetRotation(Caster().Rotation());
}

void ShellAction::Update(float deltaTime) {
    if (object0) {
        // Tick waits until the landing, so no hit time passes in flight.
        if (!Fly(deltaTime)) return;
        Reclaim(object0);
        CreatGroupEffect(LandingPoint());
        skillLifeTime = LifeTime(1);
    }
    if (Tick(deltaTime)) Fire();
    if (startTime >= skillLifeTime && hurtTimeList.empty()) SetEnd();
}

bool FlyTo(SceneObject& object, Vector3 point, float step) {
    constexpr float near = 0.5f;
    object.LookAt(point);
    object.SetPosition(MoveTowards(object.Position(), point, step));
    return glm::distance(object.Position(), point) < near;
}

void Arc::Begin(SceneObject& shell, Vector3 end, float speed, float gravity) {
    shell_ = &shell;
    start_ = shell.Position();
    end_ = end;
    gravity_ = gravity;
    time_ = 0;
    duration_ = glm::distance(start_, end_) / speed;
}

bool Arc::Fly(float deltaTime) {
    // The cap makes the time equal the duration exactly, which the test for arrival below relies
    // on.
    time_ = std::min(time_ + deltaTime, duration_);
    const float part = duration_ > 0 ? time_ / duration_ : 1;
    // Zero at both ends and highest halfway: gravity 10 and duration 2 give 10 * 1 * 1 / 2 = 5 at
    // time 1.
    const float height = gravity_ * time_ * (duration_ - time_) / 2;
    const Vector3 place = glm::mix(start_, end_, part) + Vector3(0, height, 0);
    shell_->LookAt(place);
    shell_->SetPosition(place);
    return time_ == duration_;
}

}  // namespace lordward
