#pragma once

#include <vector>

#include "campaign/magic_tower/mt_attr_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The choice of a bonus after a storey: one of three, for stars, or none.
class MagicTowerAttrSelectCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MagicTowerAttrSelectPanel";

    Ref<Label> curResidueStarLab;
    std::vector<Ref<MTBuffCard>> attrSelectItemList;
    Ref<Grid> attrGird;
    Ref<SceneObject> attrCell, leaveBtn;
    FIELDS(UIComponent, curResidueStarLab, attrSelectItemList, attrGird, attrCell, leaveBtn)

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnBuff(const MagicTowerBuffEntity& buff);
    void Choose(const std::vector<std::pair<int, int>>& buffs);
};

}  // namespace lordward
