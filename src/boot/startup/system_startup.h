#pragma once

#include "engine/core/component.h"

namespace lordward {

// Starts everything that lasts for the whole run, in the right order, opens the login scene and ends itself.
// In the first scene it comes after the components that it starts.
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
