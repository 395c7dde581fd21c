/*
 * Turns one entry of the guild's log into a flat record, whatever the type of the entry.
 */
#include "guild/records/society_log_info.h"

#include "foundation/player_text.h"

namespace lordward {

SocietyLogInfo::SocietyLogInfo(const JsonValue& json)
    : id(json.Get("id").GetString()), time(json.Get("time").GetLong()), type(json.Get("type").GetInt()) {
    // The id, time and type lie on the entry itself, the rest in this nested object. All fields
    // are read without looking at the type, so code that uses them must check the type first.
    const JsonValue details = json.Get("logInfo");
    gpId = details.Get("gpId").GetString();
    name = PlayerText(details.Get("name"));
    targetGpId = details.Get("targetGpId").GetString();
    targetName = PlayerText(details.Get("targetName"));
    duty = details.Get("duty").GetInt();
    techId = details.Get("techId").GetInt();
    techLevel = details.Get("techLevel").GetInt();
    level = details.Get("level").GetInt();
    status = details.Get("status").GetInt();
    speedUpTime = details.Get("speedUpTime").GetLong();
    rewardInfoList = ReadRewards(details.Get("rewardInfo"));
}

}  // namespace lordward
