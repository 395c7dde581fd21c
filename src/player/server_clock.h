#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The time on the server's wall, where the settings ask for it.
class ServerClock : public Component {
  public:
    Ref<Label> timeLab;
    FIELDS(Component, timeLab)

    void OnStart() override;

  private:
    void ShowTime();
};

}  // namespace lordward
