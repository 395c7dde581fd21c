// What the stores ask of features above or beside them.
#pragma once

#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

struct ShopHooks {
    // The highest storey of the magic tower that the player has reached.
    int (*towerStorey)() = [] { return 0; };
    // The level of the player's guild; 0 without a guild.
    int (*guildLevel)() = [] { return 0; };
    // `tip`: the player is told why not.
    bool (*isGuildShopOpen)(bool tip) = [](bool tip) {
        if (tip) WeakTipCtrl::CreateTip("no_coiety");
        return false;
    };
};

inline ShopHooks shopHooks;

}  // namespace lordward
