#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// On a new day, hallows can be purified as often as ever.
void RestHallows(Json& player);
// Settles results that the player couldn't keep, since his game ended before. The result of many purifyings
// was dear, so it is kept if it helps; that of a single one lapses.
void KeepWaitingHallows(Session& session);
// Opens the star atlases for which the player has invested enough by now, with their origins lit. Returns
// them.
Json OpenStarAtlases(const World& world, Json& player);

}  // namespace lordward::server
