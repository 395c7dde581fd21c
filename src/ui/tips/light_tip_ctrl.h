#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A long text with a close button: what the developer's log has to say.
class LightTipCtrl : public UIComponent {
  public:
    static constexpr const char* GUI_PATH = "LightTipPanel";

    Ref<Label> mTipContent;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, mTipContent, closeBtn)

    static LightTipCtrl* Create(const std::string& text);

    void OnStart() override;
};

}  // namespace lordward
