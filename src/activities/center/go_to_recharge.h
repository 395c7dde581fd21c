#pragma once

#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

// Closes all panels, and opens the shop's page of diamonds.
inline void GoToRecharge() {
    UIManager::GetInstance().CloseAllUI();
    GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond);
}

}  // namespace lordward
