#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Lies over a battle between players that is played from its log: writes every computed step into the
// client's log, and can speed the playback up.
class PvpTestOverlay : public Component {
  public:
    static constexpr const char* PATH = "PvpTestOverlay";

    Ref<SceneObject> printBtn, speedBtn;
    FIELDS(Component, printBtn, speedBtn)

    void OnCreate() override;

  private:
    static void PrintFrames();
    static void SpeedUp();
};

}  // namespace lordward
