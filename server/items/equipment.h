#pragma once

#include <string>

#include "server/hero_growth.h"
#include "tables/combat/equip_values.h"

namespace lordward::server {

// One of the player's pieces, as clients read it; refuses the request if he hasn't got it. "id" is the
// piece's own, "equipId" that of its kind, and "userId" the hero who wears it, or 0.
Json& Piece(Json& player, const std::string& id);

Json NewPiece(int equipId);

EquipEntity EquipRow(const World& world, const Json& piece);

// Adds the bonuses of the pieces that a hero wears, with their suits and potentials.
void AddEquipment(const World& world, const Json& player, const Json& hero, Attributes& sum);

// Adds the bonuses that the suits of all heroes give to the lord.
void AddSuitsOfLord(const World& world, const Json& player, Attributes& sum);

}  // namespace lordward::server
