#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// A large page; when it has closed, the resources that only this page needed are unloaded.
class UIRootComponent : public UIComponent {
  protected:
    void DestroyImpl() override;
};

}  // namespace lordward
