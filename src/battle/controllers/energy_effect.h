#pragma once

#include "battle/battle_events.h"
#include "engine/core/component.h"

namespace lordward {

// The spark that brings a killed monster's anger to its killer.
class EnergyEffect : public Component {
  public:
    void Init(SceneObject* hero, AngerGain gain);

  private:
    void Arrive();

    AngerGain gain_;
};

}  // namespace lordward
