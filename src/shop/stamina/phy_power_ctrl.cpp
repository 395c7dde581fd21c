#include "shop/stamina/phy_power_ctrl.h"

#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(PhyPowerCtrl);

void PhyPowerCtrl::OnStart() {
    ShowCount();
    const std::string change = KnapsackManager::ChangeEvent(KnapsackType::Power);
    for (std::string_view event :
         {std::string_view(change), SceneEvent::ON_UPDATE_POWER, SceneEvent::ON_PLAYER_LEVEL_CHANGE}) {
        QZMsgDispatcher::RegisterMsg(event, Bind<&PhyPowerCtrl::ShowCount>(this));
    }
}

void PhyPowerCtrl::ShowCount() const {
    if (!countsLab) return;
    countsLab->SetText(GameUtil::GetPhyPowerFormat(
        KnapsackManager::Instance().GetItemNum(KnapsackType::Power),
        PlayerManager::Instance().GetMaxPhyPowerOfLevel(PlayerInfo::Instance().Level)));
}

}  // namespace lordward
