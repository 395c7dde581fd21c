#pragma once

#include <string>

#include "server/requests/requests.h"

namespace lordward::server {

// The members of a room choose their heroes: the made-up people at once, one after the other. Each has his
// team in "teams".
void BeginLineUp(World& world, Json& room, Reply& out);
// They fight, or look for somebody to fight first. Whoever has put up nobody fights with his strongest
// heroes.
void EndLineUp(World& world, Json& room, Reply& out);

// Whom the opponents have banned stays at home, unless he is his player's only hero; his strongest
// other one takes the pit.
void ReplaceHero(World& world, Json& room, const Json& banned);

// How many heroes a member may put up: in a copy, all share one line-up.
int HeroLimit(const World& world, const Json& room, const std::string& gpId);
Json& TeamOf(Json& room, const std::string& gpId);
void TellTeams(const Json& room, bool isUpdate, Reply& out);
// Those of the player's last fight of this play, or the line-up that he has saved for it since.
Json UsualHeroes(const Json& player, const Json& room);
bool HasHero(const Json& heroes, const Json& heroId);
// One of the player's heroes in a pit.
Json PlacedHero(const Json& owned, std::int64_t pit);

}  // namespace lordward::server
