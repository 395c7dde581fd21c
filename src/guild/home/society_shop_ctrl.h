#pragma once

#include "shop/store/config_shop_ctr.h"

namespace lordward {

// The guild's own shop, from a guild level on.
class SocietyShopCtrl : public ConfigShopCtr {
  public:
    static constexpr const char* PATH = "SocietyShopPanel";

    // On one of its stores. Tells the player when the guild has none yet.
    static void Create(int storeType);
};

}  // namespace lordward
