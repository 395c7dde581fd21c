// The last winners of each game of chance, among all players of this server, the newest first.
#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

enum class Game { LuckyWheel, GemWheel, Lottery };

void AddWinner(Session& session, Game game, Json prize);
Json WinnersOf(const World& world, Game game);

}  // namespace lordward::server
