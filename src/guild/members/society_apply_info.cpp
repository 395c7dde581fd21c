/*
 * Reads an applicant from JSON at construction. The name goes through PlayerText, unlike the id;
 * power and time are kept in 64 bits.
 */
#include "guild/members/society_apply_info.h"

#include "foundation/player_text.h"

namespace lordward {

SocietyApplyInfo::SocietyApplyInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      icon(json.Get("icon").GetInt()),
      level(json.Get("level").GetInt()),
      battleSword(json.Get("battleSword").GetLong()),
      isOnline(json.Get("isOnline").GetInt()),
      updateAt(json.Get("updateAt").GetLong()) {}

}  // namespace lordward
