#include "server/line_ups.h"
#include "server/requests/guild/guild_features.h"

namespace lordward::server {

std::string GuildName(const Session& session) { return IsInGuild(session) ? GuildOf(session)["name"] : ""; }

LineUp GuildFighters(const Json& player, int playId) {
    LineUp lineUp = SavedLineUp(player, playId);
    if (!lineUp.empty()) return lineUp;
    constexpr int places[] = {3, 8, 13, 2, 7, 12};
    lineUp.resize(15);
    const Json& heroes = player.at("heroInfo");
    for (std::size_t i = 0; i < std::min(heroes.size(), std::size(places)); ++i) {
        lineUp[static_cast<std::size_t>(places[i])] = heroes[i]["heroId"];
    }
    return lineUp;
}

}  // namespace lordward::server
