#pragma once

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"

namespace lordward {

// The window in which an officer gives the guild another name, for a price.
class ChangeSocietyNameCtrl : public OfficerPanel {
  public:
    static constexpr const char* PATH = "ChangeSocietyNamePanel";

    Ref<Input> nameInput;
    Ref<Label> nameLimitLab;
    Ref<SceneObject> cost, okBtn, cancelBtn;
    FIELDS(OfficerPanel, nameInput, nameLimitLab, cost, okBtn, cancelBtn)

    static void Create();

    void OnCreate() override;

  private:
    void OnOk();
    void OnChanged(const std::string& name);
};

}  // namespace lordward
