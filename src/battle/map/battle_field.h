// How the map of a battle looks: its ground, the roads of its monsters, the lord's castle, and what grows
// between.
#pragma once

#include <string>
#include <vector>

#include "battle/map/scenery.h"

namespace lordward {

struct BattleLayout;

class BattleField {
  public:
    // Gives a map what its scene file left out: ground, camera, and the clock of the battle.
    static void Complete(const std::string& mapName);
    static void Furnish(const BattleLayout& layout);

    // Roads through the ground that is there, with bridges over its river. What else stands there joins the
    // scenery, which grows at last.
    using Ways = std::vector<std::vector<Vector3>>;
    static Scenery LayRoads(const Ways& ways);
};

}  // namespace lordward
