#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A long text with a close button: it shows the developer's log.
class LightTipCtrl : public UIComponent {
  public:
    Ref<Label> mTipContent;
    FIELDS(UIComponent, mTipContent)

    static LightTipCtrl* Create(const std::string& text);
};

}  // namespace lordward
