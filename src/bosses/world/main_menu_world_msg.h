#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The main screen's button to the world boss: shown while the boss is there and shortly before, with the time
// that is left.
class MainMenuWorldMsg : public Component {
  public:
    Ref<Label> openLab;
    FIELDS(Component, openLab)

    static bool IsShown();

    void OnCreate() override;

  private:
    void DownTime();

    bool isBoxKnown_ = false;
};

}  // namespace lordward
