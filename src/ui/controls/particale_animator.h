#pragma once

#include "engine/core/component.h"

namespace lordward {

// Lets the effects and animations below its object go on while the game is slowed or held, and gives its
// object back to the pool after some seconds of real time.
class ParticaleAnimator : public Component {
  public:
    static constexpr float forever = 99;

    void Init(float endTime);

    void OnCreate() override;
    void OnFrame() override;

  private:
    double end_ = 0;
    bool loop_ = true;  // until Init sets an end
};

}  // namespace lordward
