#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Switches between the three languages.
class LanguageCtrl : public UIComponent {
  public:
    Ref<SceneObject> closeBtn, chBtn, enBtn, twBtn;
    Ref<SceneObject> chSelectObj, enSelectObj, twSelectObj;
    FIELDS(UIComponent, closeBtn, chBtn, enBtn, twBtn, chSelectObj, enSelectObj, twSelectObj)

    // The callback runs after a choice.
    static LanguageCtrl* Create(SystemDelegate::VoidDelegate callback);

    void OnStart() override;

  private:
    void Choose(const std::string& suffix);

    SystemDelegate::VoidDelegate mCallback;
};

}  // namespace lordward
