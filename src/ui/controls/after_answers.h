#pragma once

#include "engine/core/component.h"

namespace lordward {

// Put this on a text that says that a list is empty. Shortly after the login, or while a window is still
// loading, that isn't known yet: the text shows once the server has answered all requests that were under way
// when it appeared.
class AfterAnswers : public Component {
  public:
    void OnShow() override { SetSeen(false); }
    void OnLateFrame() override;

  private:
    void SetSeen(bool isSeen);

    bool isSeen_ = true;
};

}  // namespace lordward
