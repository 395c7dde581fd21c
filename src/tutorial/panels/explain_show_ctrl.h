#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Explains something with a picture. A page may bring a button of its own to close the panel.
class ExplainShowCtrl : public UIComponent {
  public:
    Ref<SceneObject> confirmBtn, maskBg, pos;
    Ref<Label> conLab;
    FIELDS(UIComponent, confirmBtn, maskBg, pos, conLab)

    // Without a page of that number, the panel only has its button.
    static ExplainShowCtrl* Create(int id);

    void OnCreate() override;

  private:
    void ShowPage(int id);
};

}  // namespace lordward
