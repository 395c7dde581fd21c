/*
 * Declares the panel that lists the bonuses of an attribute star by star, and the cell that it
 * copies for each star.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Has no logic of its own; AvalonCodeStarCtrl::Create writes both labels.
class AvalonCodeStarItem : public Component {
  public:
    Ref<Label> starLab, bonusLab;
    FIELDS(Component, starLab, bonusLab)
};

// The attributes of a code at each star.
class AvalonCodeStarCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "AvalonCodeStarPanel";

    Ref<SceneObject> closeBtn;
    Ref<Grid> grid;
    // The template of the cells; Create fills its copies, not the template.
    Ref<AvalonCodeStarItem> itemPre;
    FIELDS(UIComponent, closeBtn, grid, itemPre)

    static void Create(int attrId);

    void OnCreate() override;
};

}  // namespace lordward
