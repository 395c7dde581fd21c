// The buff cards that monsters drop in an endless battle.
#pragma once

class EndlessBuffCardEntity;

namespace lordward::BuffCards {

// None for an unknown card.
const EndlessBuffCardEntity* Find(int id);

// Gives the card's buff to all heroes or to all monsters, as the card says.
void Use(const EndlessBuffCardEntity& card);

}  // namespace lordward::BuffCards
