#pragma once

#include "engine/core/component.h"

namespace lordward {

// On what tells that there is nothing. Shortly after the login, or while a window is still loading, nobody
// knows: it can be seen once the server has answered all that was asked when it appeared.
class AfterAnswers : public Component {
  public:
    void OnShow() override { SetSeen(false); }
    void OnLateFrame() override;

  private:
    void SetSeen(bool isSeen);

    bool isSeen_ = true;
};

}  // namespace lordward
