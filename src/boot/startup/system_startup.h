#pragma once

#include "engine/core/component.h"

namespace lordward {

// Brings up everything that lasts for the whole run, in its order, opens the login scene and ends itself. It
// stands in the first scene, after the components that it starts.
class SystemStartup : public Component {
  public:
    void OnStart() override;

  private:
    static void ReportStart();
    static void DropOldTables();
    static void LoadSettings();
    Routine EnterLoginScene();
};

}  // namespace lordward
