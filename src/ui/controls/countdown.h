#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"

namespace lordward {

// A text that counts down to a moment on the server's clock: "01:02:05", with days "2d 3h". Hidden while
// there is nothing to wait for.
//
//     closesLab->Begin(event.endTime, Bind<&EventPanel::OnOver>(this));
class Countdown : public Component {
  public:
    void Begin(std::int64_t end, Callback<void()> onOver = {});

  private:
    void Tick();

    std::int64_t end_ = 0;
    Callback<void()> onOver_;
};

}  // namespace lordward
