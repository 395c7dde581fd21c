/*
 * Reads a member's line-up from the server's JSON and finds its heroes by pit.
 */
#include "arena/rooms/team_array_info.h"

#include <algorithm>

#include "foundation/entries.h"

namespace lordward {

void TeamArrayInfo::Load(const JsonValue& json) {
    gpId = json.Get("gpId").GetString();
    isReady = json.Get("status").GetInt() > 0;
    // A message without this key leaves the order as it was.
    if (json.HasKey("order")) order = json.Get("order").GetInt();
    Refill(heroInfos, json.Get("heroInfo"), [](auto& heroes, const JsonValue& hero) {
        heroes.push_back({.heroId = hero.Get("heroId").GetInt(),
                          .index = hero.Get("index").GetInt(),
                          .battleSword = hero.Get("battleSword").GetLong(),
                          .level = hero.Get("level").GetInt(),
                          .grade = hero.Get("grade").GetInt(),
                          .starLevel = hero.Get("starLevel").GetInt()});
    });
}

// The pointer leads into heroInfos, so it must not be kept across a Load. If two heroes had the
// same index, the first would be found.
const TeamArrayHeroInfo* TeamArrayInfo::GetHeroInfoByIndex(int index) const {
    const auto hero = std::ranges::find(heroInfos, index, &TeamArrayHeroInfo::index);
    return hero == heroInfos.end() ? nullptr : &*hero;
}

}  // namespace lordward
