#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

// A base for one hero. The player drops heroes on it.
class TowerBottom : public Component {
  public:
    int towerBottomId = 0;
    std::string curHeroGpId;  // who stands on it
    Ref<SceneObject> curHero;
    int pveEndlessAnger = 0;  // that a hero begins with here in the endless mode

    void Init(Vector3 position, int id);
    void SetCurHero(const std::string& gpid, SceneObject* hero);
    void SetPveEndlessAnger(int v) { pveEndlessAnger = v; }

    enum class Light { None, Free, Chosen };
    void SetLight(Light light);
    // The light is about the player's own heroes, so it is off while another line-up is shown.
    void ShowLight(bool on);

    // Where a hero stands on it.
    Vector3 Stand() const;

  private:
    Light light_ = Light::None;
};

}  // namespace lordward
