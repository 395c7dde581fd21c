#pragma once

#include "engine/core/component.h"

namespace lordward {

// In one story battle a hero drops in to help, some seconds after the start. The player can tap the hero once
// its big skill is ready.
class AssistHeroEntrance : public Component {
  public:
    // Does nothing in other battles.
    static void Prepare(SceneObject* window);

    void OnFrame() override;

  private:
    void ShowLight();
    void Enter();

    bool awaitsSkill_ = false;
};

}  // namespace lordward
