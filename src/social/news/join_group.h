#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shows where players meet outside the game, as the server's announcement tells it.
class JoinGroup : public UIComponent {
  public:
    static constexpr const char* PATH = "JoinGroupPanel";

    Ref<Label> description;
    Ref<SceneObject> closeBtn, okBtn;
    FIELDS(UIComponent, description, closeBtn, okBtn)

    static void Create() { UIComponent::Create<JoinGroup>(PATH); }

    void OnCreate() override;
};

}  // namespace lordward
