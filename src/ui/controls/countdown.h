#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A text that counts down to a moment on the server's clock: "01:02:05", with days "2 d 3 h", or to the
// second "2 d 03:02:05". The text is hidden when the time is over, unless `over` names a text for that.
//
//     closesLab->Begin(event.endTime, Bind<&EventPanel::OnOver>(this));
class Countdown : public Component {
  public:
    bool isExact = false;  // show seconds even for days
    std::string over;      // the key of the text that shows when the time is over
    FIELDS(Component, isExact, over)

    void Begin(std::int64_t end, Callback<void()> onOver = {});

  private:
    std::string TextFor(std::int64_t left) const;
    void Tick();
    void ShowOver();

    std::int64_t end_ = 0;
    Callback<void()> onOver_;
};

}  // namespace lordward
