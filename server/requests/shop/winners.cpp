/*
 * Keeps a list of winners for each game in the world's data: a new one goes in front, and the
 * eleventh, the oldest, drops out.
 */
#include "server/requests/shop/winners.h"

namespace lordward::server {

void AddWinner(Session& session, Game game, Json prize) {
    constexpr std::size_t most = 10;
    prize["name"] = session.Player()["name"];
    Json& winners = session.world.winners[static_cast<int>(game)];
    winners.insert(winners.begin(), prize);
    if (winners.size() > most) winners.erase(most);
}

Json WinnersOf(const World& world, Game game) { return world.winners[static_cast<int>(game)]; }

}  // namespace lordward::server
