#pragma once

#include "heroes/hero_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Chooses the hero that the player lends to others.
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
