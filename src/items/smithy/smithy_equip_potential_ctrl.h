#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct EquipInfo;

// All potentials of a piece, and when they wake.
class SmithyEquipPotentialCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SmithyEquipPotentialPanel";

    // An icon, a name and what it brings, for each potential.
    std::vector<Ref<Sprite>> iconSpr;
    std::vector<Ref<Label>> potentialNameLab, potentialValueLab;
    Ref<Label> activeLab;
    Ref<SceneObject> closeBtn, bgBtn;
    FIELDS(UIComponent, iconSpr, potentialNameLab, potentialValueLab, activeLab, closeBtn, bgBtn)

    static SmithyEquipPotentialCtrl* Create(const EquipInfo& piece);

    void OnCreate() override;

  private:
    void ShowData() override;

    std::string uuid_;
};

}  // namespace lordward
