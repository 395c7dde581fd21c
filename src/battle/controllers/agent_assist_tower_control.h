#pragma once

#include "battle/controllers/agent_base_controller.h"
#include "battle/controllers/aiming.h"

namespace lordward {

// An assist tower: when it has gathered enough anger, the player may aim its skill.
class AgentAssistTowerControl : public AgentBaseController {
  public:
    void InitData(Agents& agent) override;
    void OnUpdate(float deltaTime) override;

    SceneObject* Joystick() const { return aiming_.Object(); }

  private:
    void OnBattleStart();
    void CalculateAnge();
    void SpecialSkill(Vector3 point, Agents* target, float time);

    Aiming aiming_;
    Ref<SceneObject> readyEffect_;
};

}  // namespace lordward
