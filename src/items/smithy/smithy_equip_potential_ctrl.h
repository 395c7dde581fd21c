/*
 * Declares the panel that lists a piece's potentials and the cell used for each of them. The panel
 * is opened through Create, which gives it the piece's id.
 */
#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

// Declared outside lordward on purpose: inside the namespace this would name a different type.
class EquipDevourEntity;

namespace lordward {

struct EquipInfo;

class SmithyEquipPotentialItem : public Component {
  public:
    Ref<Sprite> iconSpr;
    Ref<Label> potentialNameLab, potentialValueLab;
    FIELDS(Component, iconSpr, potentialNameLab, potentialValueLab)

    void Init(const EquipDevourEntity& potential, bool isActive);
};

// All potentials of a piece, and when they awake.
class SmithyEquipPotentialCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SmithyEquipPotentialPanel";

    Ref<Label> activeLab;
    Ref<Grid> grid;
    // The pattern from which ShowData fills the grid, one cell for each potential.
    Ref<SmithyEquipPotentialItem> preItem;
    Ref<SceneObject> closeBtn, bgBtn;
    FIELDS(UIComponent, activeLab, grid, preItem, closeBtn, bgBtn)

    static SmithyEquipPotentialCtrl* Create(const EquipInfo& piece);

    void OnCreate() override;

  private:
    void ShowData() override;

    // Set by Create and looked up again in ShowData.
    std::string uuid_;
};

}  // namespace lordward
