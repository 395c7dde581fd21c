/*
 * Writes the stamina in the bag against the maximum for the player's level; a template without the
 * label is left alone.
 */
#include "shop/stamina/phy_power_ctrl.h"

#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(PhyPowerCtrl);

void PhyPowerCtrl::ShowData() {
    if (!countsLab) return;
    countsLab->SetText(GameUtil::GetPhyPowerFormat(
        KnapsackManager::Instance().GetItemNum(KnapsackType::Power),
        PlayerManager::Instance().GetMaxPhyPowerOfLevel(PlayerInfo::Instance().Level)));
}

}  // namespace lordward
