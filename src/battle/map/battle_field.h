// How the map of a battle looks: its ground, the roads of its monsters, the lord's castle, and what grows
// between.
#pragma once

#include <string>

namespace lordward {

struct BattleLayout;

class BattleField {
  public:
    // Gives a map what its scene file left out: ground, camera, and the clock of the battle.
    static void Complete(const std::string& mapName);
    static void Furnish(const BattleLayout& layout);
};

}  // namespace lordward
