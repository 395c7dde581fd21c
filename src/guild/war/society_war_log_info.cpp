/*
 * Builds a log line from JSON, reading "logId" twice: as the number that plays the battle and as
 * the text shown to the player.
 */
#include "guild/war/society_war_log_info.h"

#include "foundation/player_text.h"

namespace lordward {

SocietyWarLogInfo::SocietyWarLogInfo(const JsonValue& json)
    : Result(json.Get("result").GetInt()),
      BattleId(json.Get("logId").GetLong()),
      Against(PlayerText(json.Get("against"))),
      Time(json.Get("time").GetLong()),
      PointId(json.Get("pointId").GetInt()),
      logId(json.Get("logId").GetString()) {}

}  // namespace lordward
