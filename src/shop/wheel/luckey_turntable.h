#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// A wheel with eight sectors under its pointer. What lies on it stays upright while it turns.
class LuckeyTurntable : public Component {
  public:
    std::vector<Ref<SceneObject>> spots;  // one in each sector, against the clock
    FIELDS(Component, spots)

    // Turns to a sector; the callback runs when the player has seen where it stopped.
    void OnClickRoll(int sector, Callback<void()> onStopped);

    void OnLateFrame() override;
};

}  // namespace lordward
