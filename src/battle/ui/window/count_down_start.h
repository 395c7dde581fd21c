#pragma once

#include <string>

#include "engine/ui/label.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Counts down on its label, and then does by itself what the player could have tapped. It waits while another
// window lies above its own, and the tutorial ends it.
class CountDownStart : public Component {
  public:
    // The text takes the seconds that are left. Begins anew when it runs already.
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
