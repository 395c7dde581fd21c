#pragma once

#include <string>

#include "server/requests/requests.h"

namespace lordward::server {

// The members of a room begin to choose their heroes; made-up players choose at once, one after the other.
// "teams" holds each member's choice.
void BeginLineUp(World& world, Json& room, Reply& out);
// The time to choose is over: the team fights, or looks for opponents first. A member who has put up no hero
// fights with his strongest ones.
void EndLineUp(World& world, Json& room, Reply& out);

// Replaces a hero that the opponents have banned by its player's strongest other hero. A player's only hero
// stays.
void ReplaceHero(World& world, Json& room, const Json& banned);

// How many heroes a member may put up. In a copy, the whole team shares one line-up.
int HeroLimit(const World& world, const Json& room, const std::string& gpId);
Json& TeamOf(Json& room, const std::string& gpId);
void TellTeams(const Json& room, bool isUpdate, Reply& out);
// The heroes of the player's last fight in this play, or the line-up that he has saved for it since.
Json UsualHeroes(const Json& player, const Json& room);
bool HasHero(const Json& heroes, const Json& heroId);
// The entry of a player's hero that stands in a pit.
Json PlacedHero(const Json& owned, std::int64_t pit);

}  // namespace lordward::server
