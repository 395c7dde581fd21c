#pragma once

#include "shop/store/config_shop_ctr.h"

namespace lordward {

// The guild's own shop, which opens at a guild level.
class SocietyShopCtrl : public ConfigShopCtr {
  public:
    static constexpr const char* PATH = "SocietyShopPanel";

    // Opens the shop on one of its stores. Tells the player when his guild has no shop yet.
    static void Create(int storeType);
};

}  // namespace lordward
