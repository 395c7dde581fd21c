/*
 * Reads one member of the guild from JSON; SocietyInfo stores the record under gpId and later
 * changes its contribution and donationStatus in place.
 */
#include "guild/records/society_member_info.h"

#include "foundation/player_text.h"

namespace lordward {

// Values held in 64 bits, such as battleSword and joinTime, are read with GetLong. Keep the order
// of the header, because members are initialised in the order of their declaration.
SocietyMemberInfo::SocietyMemberInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      icon(json.Get("icon").GetInt()),
      iconFrame(json.Get("iconFrame").GetInt()),
      level(json.Get("level").GetInt()),
      vipLevel(json.Get("vipLevel").GetInt()),
      battleSword(json.Get("battleSword").GetLong()),
      isOnline(json.Get("isOnline").GetInt()),
      societyDuty(json.Get("societyDuty").GetInt()),
      updatedAt(json.Get("updatedAt").GetLong()),
      joinTime(json.Get("joinTime").GetLong()),
      arenaRank(json.Get("arenaRank").GetInt()),
      contribution(json.Get("contribution").GetLong()),
      donationStatus(json.Get("donationStatus").GetInt()) {}

}  // namespace lordward
