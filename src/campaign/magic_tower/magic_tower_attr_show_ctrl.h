#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The bonuses that the tower has given so far.
class MagicTowerAttrShowCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MagicTowerAttrShowPanel";

    Ref<Label> curChallengeStarLab, curResidueStarLab;
    Ref<Grid> attrGird;
    Ref<SceneObject> attrCell, sureBtn;
    FIELDS(UIComponent, curChallengeStarLab, curResidueStarLab, attrGird, attrCell, sureBtn)

    void OnCreate() override;
};

}  // namespace lordward
