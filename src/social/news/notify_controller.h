#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The news of the chosen server, when there are any, before the player enters it.
class NotifyController : public UIComponent {
  public:
    static constexpr const char* PATH = "NotifyPanel";

    Ref<SceneObject> maskBg, sureBtn;
    FIELDS(UIComponent, maskBg, sureBtn)

    static void Create() { UIComponent::Create<NotifyController>(PATH); }

    void OnCreate() override;
};

}  // namespace lordward
