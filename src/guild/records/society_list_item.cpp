/*
 * Reads one guild of a list from its JSON and looks up how many members it may have.
 */
#include "guild/records/society_list_item.h"

#include "foundation/player_text.h"
#include "guild/society_manager.h"

namespace lordward {

// A missing rank or level becomes -1, which sets it apart from a real 0. The badge is read from
// the same object, as its parts lie beside the guild's own values.
SocietyListItem::SocietyListItem(const JsonValue& json)
    : id(json.Get("id").GetString()),
      name(PlayerText(json.Get("name"))),
      lordName(PlayerText(json.Get("lordName"))),
      lordIcon(json.Get("lordIcon").GetInt()),
      memberCount(json.Get("memberCount").GetInt()),
      badge(SocietyBadge::Read(json)),
      totalSword(json.Get("totalSword").GetLong()),
      swordLimit(json.Get("swordLimit").GetLong()),
      levelLimit(json.Get("levelLimit").GetInt()),
      joinStatus(json.Get("joinStatus").GetInt()),
      applyStatus(json.Get("applyStatus").GetInt() == 1),
      rank(JsonUtility::GetInt(json, "rank", -1)),
      level(JsonUtility::GetInt(json, "level", -1)),
      notify(PlayerText(json.Get("notify"))),
      praiseCount(json.Get("praiseCount").GetInt()),
      hall(HallMembership::Of(json.Get("qqAccountInfo"))) {}

// Looked up by level at each call, so isFull depends on level being filled.
int SocietyListItem::GetMaxNumberNum() const { return SocietyManager::Instance().GetMaxNumberNum(level); }

}  // namespace lordward
