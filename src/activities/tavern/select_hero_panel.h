#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Asks the player to choose one of some heroes.
class SelectHeroPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "SelectCampHeroPanel";

    Ref<Grid> grid;
    Ref<HeroItemCtrl> cell;
    Ref<SceneObject> closeBtn, closeZone;
    FIELDS(UIComponent, grid, cell, closeBtn, closeZone)

    static void Create(const std::vector<int>& heroes, Callback<void(int)> onSelect);

    void OnCreate() override;
};

}  // namespace lordward
