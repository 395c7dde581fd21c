// How an item is shown: the sprite of its icon, its name in the colour of its quality.
#pragma once

#include <string>

#include "engine/graphics/color.h"

namespace lordward {

struct ItemDisplay {
    std::string icon = "null";
    std::string name;
    std::string description;
    std::string qualityColor = "FFFFFF";
    int quality = 0;

    std::string ColoredName() const { return "[" + qualityColor + "]" + name + "[-]"; }
};

// An unknown item has no icon and no texts.
ItemDisplay DisplayOfItem(int type);

}  // namespace lordward
