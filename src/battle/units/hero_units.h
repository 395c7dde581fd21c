#pragma once

#include <memory>

namespace lordward {

class AgentHero;

// The unit of each of the player's heroes: the same one in every battle.
class HeroUnits {
  public:
    // None for a hero that the game doesn't know.
    static std::shared_ptr<AgentHero> Of(int heroId);
    // Takes all of them off the field.
    static void Clear();
    // At the next use they are made anew, from what the player's heroes are then.
    static void Forget();
};

}  // namespace lordward
