#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// A wheel with eight sectors under its pointer. The prizes on it stay upright while it turns.
class LuckeyTurntable : public Component {
  public:
    std::vector<Ref<SceneObject>> spots;  // one in each sector, counter-clockwise
    FIELDS(Component, spots)

    // Turns the wheel to a sector. `onStopped` is called when the player has seen where it stopped.
    void OnClickRoll(int sector, Callback<void()> onStopped);

    void OnLateFrame() override;
};

}  // namespace lordward
