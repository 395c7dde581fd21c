// The names of a piece's potentials, and their bonuses.
#pragma once

#include <string>

class EquipDevourEntity;

namespace lordward {

// The bonus that a potential adds to the one before it, and when it awakes: "Attack 2%  Wakes at blessing 3".
// The potential's row is that of its last blessing.
std::string DescribePotential(const EquipDevourEntity& potential, bool isActive);

std::string BlessingName(const EquipDevourEntity& stage);

// The next potential to awake; none when all are awake.
const EquipDevourEntity* NextPotential(const EquipDevourEntity& now);

}  // namespace lordward
