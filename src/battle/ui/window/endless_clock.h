#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// In the endless mode: the floor, the time that is left, and how many monsters live. The fight ends with the
// time.
class EndlessClock : public Component {
  public:
    Ref<Label> endlessWaveLab, endlessCountDownLab, curWaveLab;
    FIELDS(Component, endlessWaveLab, endlessCountDownLab, curWaveLab)

    void SetEndlessCurWaveIndex(int monsters);
    // "01:15" for 75.5 seconds.
    static std::string GetCountDownText(float seconds);

    void OnStart() override;
    void OnFrame() override;

  private:
    float countDownTime_ = 60;
    float intervalTime_ = 0;  // until the time is shown again
};

}  // namespace lordward
