#pragma once

#include <string>

#include "engine/ui/label.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A label that counts down, and then does what the player could have done by a tap. The countdown waits while
// another window lies above its own, and the tutorial ends it.
class CountDownStart : public Component {
  public:
    // The text has a place for the seconds that are left. A running countdown begins anew.
    void Begin(int seconds, const std::string& textKey, SystemDelegate::VoidDelegate done);
    void Stop();

  private:
    void Tick();
    bool IsCovered() const;

    double end_ = 0;
    int left_ = 0;
    std::string textKey_;
    SystemDelegate::VoidDelegate done_;
};

}  // namespace lordward
