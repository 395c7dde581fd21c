#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// For the endless mode: the floor, the time that is left, and the number of living monsters. The fight ends
// with the time.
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
    float intervalTime_ = 0;  // seconds until the shown time changes
};

}  // namespace lordward
