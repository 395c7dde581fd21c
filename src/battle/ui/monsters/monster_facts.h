#pragma once

#include <optional>
#include <string>

namespace lordward {

// What the player is told of a monster or boss.
struct MonsterFacts {
    int modelId = 0;
    std::string nameKey;
    std::string armour;      // the sprite of what it resists more; empty: nothing
    std::string armourName;  // the word that shows in battle when it helps
    std::string harm;        // what it does to the lord

    // A monster of the battle by its number, or the world boss; none for an unknown one.
    static std::optional<MonsterFacts> Of(int monsterId);
    // The guild or wild boss of the battle.
    static MonsterFacts OfBoss();

    std::string Picture() const;
    std::string Description() const;
};

}  // namespace lordward
