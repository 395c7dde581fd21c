/*
 * Writes the manager's won and unspent stars to the labels and has MTAttrItemCtrl fill the grid of
 * bonuses, all in OnCreate; the button just ends the panel.
 */
#include "campaign/magic_tower/magic_tower_attr_show_ctrl.h"

#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/magic_tower/mt_attr_item_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MagicTowerAttrShowCtrl);

void MagicTowerAttrShowCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(sureBtn, Bind<&MagicTowerAttrShowCtrl::End>(this));
    curChallengeStarLab->SetText(std::to_string(MagicTowerManager::Instance().curStars));
    curResidueStarLab->SetText(std::to_string(MagicTowerManager::Instance().stars));
    MTAttrItemCtrl::ShowAll(*attrGird, *attrCell);
}

}  // namespace lordward
