// How the map of a battle looks: its grass, the roads of its monsters, and the lord's castle.
#pragma once

#include <string>

namespace lordward {

struct BattleLayout;

class BattleField {
  public:
    // Gives a map what its scene file left out: ground, camera, and the clock of the battle.
    static void Complete(const std::string& mapName);
    static void AddRoads(const BattleLayout& layout);
};

}  // namespace lordward
