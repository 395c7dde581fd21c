#pragma once

#include <memory>

namespace lordward {

class AgentHero;

// The unit of each of the player's heroes. A hero has the same unit in every battle.
class HeroUnits {
  public:
    // None for an unknown hero.
    static std::shared_ptr<AgentHero> Of(int heroId);
    // Takes all heroes off the field.
    static void Clear();
    // Forgets all units. At their next use they are made anew, from the player's present heroes.
    static void Forget();
};

}  // namespace lordward
