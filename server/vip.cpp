/*
 * Derives a player's VIP level from his score, looks up what the level grants, and works out the
 * reward for daily logins. The level isn't stored but computed from vipScore at each call.
 */
#include "server/vip.h"

#include <algorithm>

#include "game_config_vip_item.pb.h"
#include "game_config_vip_level.pb.h"
#include "server/table_rows.h"

namespace lordward::server {

int VipLevel(const Session& session) {
    int level = 0;
    for (const auto& row : Rows<GameConfigVipLevel>(session.world).root()) {
        // Takes the highest level reached, whatever the order of the rows; without a match it
        // stays 0.
        if (session.Player()["vipScore"] >= row.score()) level = std::max(level, row.level());
    }
    return level;
}

int VipScore(const World& world, int level) {
    return Row<GameConfigVipLevel>(world, [&](const auto& row) { return row.level() == level; }).score();
}

int VipPrivilege(const Session& session, int type) {
    const int level = VipLevel(session);
    const auto* row = FindRow<GameConfigVipItem>(
        session.world, [&](const auto& item) { return item.level() == level && item.type() == type; });
    return row ? row->value() : 0;
}

Json CountLogin(const Session& session) {
    const Json& player = session.Player();
    // A login less than a day after the reset time continues the row; a later one starts again at
    // 1.
    const bool isInRow = session.world.Now() < player["nextResetTime"].get<std::int64_t>() + day;
    const int days = isInRow ? player["continueLoginCount"].get<int>() + 1 : 1;
    const int level = VipLevel(session);
    const auto* row =
        FindRow<GameConfigVipLevel>(session.world, [level](const auto& all) { return all.level() == level; });
    // With 10 at first, 5 per day and at most 50, day 3 gives 25 and day 9 gives 50.
    const int score = row ? std::min(row->firstscore() + days * row->addscore(), row->maxscore()) : 0;
    return {{"continueLoginCount", days},
            {"dailyVipScore", score},
            {"vipScore", player["vipScore"].get<int>() + score}};
}

const AtFirst atFirst{{"dailyVipScore", 0}, {"continueLoginCount", 1}};

}  // namespace lordward::server
