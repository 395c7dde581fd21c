#pragma once

#include <optional>
#include <string>
#include <vector>

#include "battle/modes/battle_layout.h"

namespace lordward {

// What the player can read about a monster or boss.
struct MonsterFacts {
    int modelId = 0;
    std::string nameKey;
    std::string armour;      // the picture of its stronger resistance; empty: none
    std::string armourName;  // the word that shows in battle when the resistance helps
    std::string harm;        // its damage to the lord

    // None for an unknown monster.
    static std::optional<MonsterFacts> Of(int monsterId);
    // The facts of all monsters in some rounds, one for each figure.
    static std::vector<MonsterFacts> Of(const BattleLayout::Rounds& rounds);
    template <class Row>
    static MonsterFacts OfRow(const Row& row, std::string harm) {
        return Make(row.ModelId(), row.Name(), row.PhysicalNeutValue(), row.MagicNeutValue(),
                    std::move(harm));
    }

    std::string Picture() const;
    std::string Description() const;

  private:
    static MonsterFacts Make(int modelId, std::string nameKey, float physicalNeut, float magicNeut,
                             std::string harm);
};

}  // namespace lordward
