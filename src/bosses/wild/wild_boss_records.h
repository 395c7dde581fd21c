// The data that the server sends about wild bosses.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "ui/items/reward.h"
#include "wild_boss_log_msg_entity.pb.h"

namespace lordward {

enum class WildBossStatue {
    None = -1,
    Live = 0,
    Rob = 1,        // dead: its fighters rob each other's score
    Disappear = 2,  // fled
};

// The player's own part in the hunt for wild bosses.
struct WildBossInfo {
    std::string id;  // of the boss that the player fights; empty for none
    std::int64_t fightBossTime = 0, fightPlayerTime = 0, openBoxTime = 0;  // when he last did each of these
    std::vector<Reward> boxList;
    int clearFightBossCount = 0, clearFightPlayerCount = 0;  // how often he has ended a rest early

    explicit WildBossInfo(const JsonValue& json);
};

struct WildBossListConfig {
    std::string id;
    int configId = 0, bossLevel = 0;
    std::int64_t hp = 0, maxHp = 0;
    std::int64_t deadline = 0;  // the end of the boss's present state
    std::string callerName, killName;
    WildBossStatue bossStatue = WildBossStatue::Live;

    explicit WildBossListConfig(const JsonValue& json);
};

// A player who takes part in the fight against a boss.
struct WildBossMenberConfig {
    std::string gpId, name, societyName;
    int icon = 0, level = 0, rank = 0;
    std::int64_t battleSword = 0, score = 0;
    bool isOwner = false;  // whether he has called the boss

    explicit WildBossMenberConfig(const JsonValue& json);
};

enum WildBossLogBattleType { BattleBoss = 1, RobPlayer = 2 };

using WildBossLogs = std::vector<WildBossLogMsgEntity>;

// A boss with all players who fight it, and the log lines since the last load.
struct WildBossConfig {
    WildBossListConfig boss;
    std::vector<WildBossMenberConfig> menberList;
    WildBossLogs allLogsList, myLogsList;
    std::int64_t myMaxDamage = 0;

    explicit WildBossConfig(const JsonValue& json);
};

}  // namespace lordward
