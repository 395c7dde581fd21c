#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// A large page; when it has closed, what only it needed is unloaded.
class UIRootComponent : public UIComponent {
  protected:
    void DestroyImpl() override;
};

}  // namespace lordward
