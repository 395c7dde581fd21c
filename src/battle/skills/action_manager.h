// The skills on their way.
#pragma once

#include <memory>
#include <vector>

#include "battle/battle_events.h"
#include "engine/core/math.h"

namespace lordward {

class ActionBase;
class Agents;
class SceneObject;

class ActionManager {
  public:
    // Casts a skill from where the attacker stands, turned as he is; or at a point. The target may be none.
    void CreatAmmoObj(const SkillLevelEntity& skill, Agents& attacker, Agents* target);
    void CreatAmmoObj(const SkillLevelEntity& skill, Vector3 position, Agents& attacker,
                      const SceneObject* rotation, Agents* target);
    void OnUpdate(float deltaTime);
    // Tells the battle of a blow.
    static void FireEvent(AttackHit hit);
    void Clear();

  private:
    static void End(ActionBase& action);

    std::vector<std::shared_ptr<ActionBase>> actList_;
};

}  // namespace lordward
