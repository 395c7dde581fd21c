#pragma once

#include "engine/ui/label.h"

namespace lordward {

// The number of the wave that is on its way.
class WaveCounter : public Component {
  public:
    Ref<Label> waveLab;
    FIELDS(Component, waveLab)

    void OnStart() override;
    void OnFrame() override;

  private:
    float seconds_ = 0;  // seconds since the fight began
    int shown_ = 0;
};

}  // namespace lordward
