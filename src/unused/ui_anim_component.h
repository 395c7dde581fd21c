#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// A panel with movements of its own that begin one frame after it first runs.
class UIAnimComponent : public UIComponent {
  public:
    void OnStart() override;

  protected:
    virtual void OnUIAnimStart() = 0;

  private:
    Routine RunStart();
};

}  // namespace lordward
