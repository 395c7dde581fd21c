/*
 * Opens the guild's shop on the given store, behind a check in Create that keeps the window shut
 * until the guild has a shop.
 */
#include "guild/home/society_shop_ctrl.h"

#include "guild/society_manager.h"
#include "shop/store_types.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(SocietyShopCtrl);
OPENS(SocietyStore, SocietyShopCtrl, StoreType::SocietyHeroShop);

void SocietyShopCtrl::Create(int storeType) {
    if (!SocietyManager::Instance().IsOpenSocietyShop(true)) return;
    UIComponent::Create<SocietyShopCtrl>(PATH)->Init(storeType);
}

}  // namespace lordward
