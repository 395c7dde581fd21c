/*
 * Shows one item by its id, setting ground, icon and fragment mark each time, so that one stage
 * can serve item after item.
 */
#include "items/cells/item_stage.h"

#include "items/knapsack_manager.h"
#include "ui/controls/quality_ground.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(ItemStage);

void ItemStage::Show(int itemId) {
    Owner()->Get<QualityGround>()->SetQuality(GameUtil::GetItemQuality(itemId));
    iconSp->SetSprite(GameUtil::GetItemIconOfId(itemId));
    debrisObj->SetActive(GameUtil::IsDebris(KnapsackManager::Instance().GetItem_tab(itemId)));
}

}  // namespace lordward
