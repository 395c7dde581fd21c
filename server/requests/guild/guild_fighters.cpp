/*
 * Supplies the guild's name and a player's line-up for a play: the saved one, or else his
 * strongest heroes, put on the play's places in their order.
 */
#include <algorithm>

#include "game_config_pvp_battle_function.pb.h"
#include "server/line_ups.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {

std::string GuildName(const Session& session) { return IsInGuild(session) ? GuildOf(session)["name"] : ""; }

LineUp GuildFighters(const Json& player, int playId, const World& world) {
    LineUp lineUp = SavedLineUp(player, playId);
    if (!lineUp.empty()) return lineUp;
    const auto play =
        Row<GameConfigPvpBattleFunction>(world, [&](const auto& row) { return row.id() == playId; });
    const auto& places = play.battlelineuparray();
    const std::vector<Json> heroes = ByPower(player.at("heroInfo"));
    const int count = std::min({int(heroes.size()), places.size(), play.maxheronum()});
    lineUp.resize(15);
    // Places count from 1: if the first is 8, the strongest hero goes to index 7 of the 15.
    for (int i = 0; i < count; ++i) {
        lineUp[static_cast<std::size_t>(places[i] - 1)] = heroes[static_cast<std::size_t>(i)]["heroId"];
    }
    return lineUp;
}

}  // namespace lordward::server
