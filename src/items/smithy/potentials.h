// What the potentials of a piece are called, and what they bring.
#pragma once

#include <string>

class EquipDevourEntity;

namespace lordward {

// What a potential adds to the one before it, and when: "Attack 2%  Wakes at blessing 3". Its row is that of
// its last blessing.
std::string DescribePotential(const EquipDevourEntity& potential, bool isActive);

std::string BlessingName(const EquipDevourEntity& stage);

// The potential that a piece is on its way to; none when all are awake.
const EquipDevourEntity* NextPotential(const EquipDevourEntity& now);

}  // namespace lordward
