#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A label with the server's time, shown when the settings ask for it.
class ServerClock : public Component {
  public:
    Ref<Label> timeLab;
    FIELDS(Component, timeLab)

    void OnStart() override;

  private:
    void ShowTime();
};

}  // namespace lordward
