#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A button, tile or building that leads to a function by its number (see wnd_type.h). While the player's
// level keeps it closed, its object "lock" shows the level that opens it.
class FunctionEntry : public Component {
  public:
    int function = 0;
    OptionalRef<SceneObject> lock;
    OptionalRef<Label> lockLab;
    FIELDS(Component, function, lock, lockLab)

    void OnCreate() override;
    void OnShow() override;

  private:
    void OnTap() const;
};

}  // namespace lordward
