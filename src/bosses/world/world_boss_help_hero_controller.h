#pragma once

#include "heroes/hero_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The panel in which the player chooses the hero that he lends to others.
class WorldBossHelpHeroController : public UIComponent {
  public:
    static constexpr const char* PATH = "WorldBossHelpHeroPanel";

    Ref<Grid> grid;
    Ref<SceneObject> okBtn, closeBtn;
    FIELDS(UIComponent, grid, okBtn, closeBtn)

    void OnCreate() override;

  private:
    void SelectBack(HeroItemCtrl* item);
    void OnOk();

    Ref<HeroItemCtrl> chosen_;
};

}  // namespace lordward
