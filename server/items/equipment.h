#pragma once

#include <string>

#include "server/hero_growth.h"
#include "tables/combat/equip_values.h"

namespace lordward::server {

// One of the player's pieces, as clients read it; refuses the request where there is none. Its "id" is its
// own, its "equipId" that of its kind, its "userId" the hero who wears it or 0.
Json& Piece(Json& player, const std::string& id);

Json NewPiece(int equipId);

EquipEntity EquipRow(const World& world, const Json& piece);

// What the pieces that a hero wears, their suits and potentials add.
void AddEquipment(const World& world, const Json& player, const Json& hero, Attributes& sum);

// What the suits of all heroes add to the lord.
void AddSuitsOfLord(const World& world, const Json& player, Attributes& sum);

}  // namespace lordward::server
