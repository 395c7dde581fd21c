#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// A new day: the hallows can be purified as often as ever.
void RestHallows(Json& player);
// The game ended before the player could keep a result: that of many purifyings was dear, and is kept where
// it helps. A single one lapses.
void KeepWaitingHallows(Session& session);
// Opens the star atlases for which the player has invested enough by now, with their origins lit, and gives
// them.
Json OpenStarAtlases(const World& world, Json& player);

}  // namespace lordward::server
