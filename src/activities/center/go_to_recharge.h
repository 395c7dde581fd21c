#pragma once

#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

// To the shop's diamonds, out of whatever is open.
inline void GoToRecharge() {
    UIManager::GetInstance().CloseAllUI();
    GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond);
}

}  // namespace lordward
