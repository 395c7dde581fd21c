#pragma once

#include "engine/core/component.h"

namespace lordward {

// Returns an effect to the pool, under its object's name, when its seconds of game time are over.
class EffectLifeTime : public Component {
  public:
    void Init(float seconds);
    void OnFrame() override;
    void OnHide() override;

  private:
    float left_ = 0;
};

}  // namespace lordward
