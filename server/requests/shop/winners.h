// The last winners of each game of chance, of all who play here, the newest first.
#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

enum class Game { LuckyWheel, GemWheel, Lottery };

void AddWinner(Session& session, Game game, Json prize);
Json WinnersOf(const World& world, Game game);

}  // namespace lordward::server
