// How the map of a battle looks: grass, the roads of its monsters, the castle behind the lord.
#pragma once

#include "engine/core/component.h"

namespace lordward {

struct BattleLayout;

class BattleField {
  public:
    // Gives a map what its scene file left out: ground, camera, light, and the battle's clock.
    static void Complete();
    // Draws the roads of the monsters of a battle.
    static void AddRoads(const BattleLayout& layout);
};

}  // namespace lordward
