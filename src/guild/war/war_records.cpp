/*
 * Reads the server's JSON about the guild war into plain records, and puts guilds and members in
 * the order in which they are shown. The constructors fill a record once, while WarPointInfo::Init
 * can run again on the same point and update it. RankSocieties and SortWarMembers then work in
 * place on lists of these records. Both sorts are stable, so entries that compare equal keep the
 * order they came in.
 */
#include "guild/war/war_records.h"

#include <algorithm>
#include <tuple>

#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "guild/society_manager.h"

namespace lordward {

HeadIconInfo::HeadIconInfo(const JsonValue& json)
    : GpId(json.Get("gpId").GetString()),
      Icon(json.Get("icon").GetInt()),
      IconFrame(json.Get("iconFrame").GetInt()),
      isNpc(json.Get("isNpc").GetInt() > 0) {}

// The level, badge, defenders and defendBattleSword are touched only when the answer carries them,
// so a shorter answer about the same point leaves the earlier values standing.
void WarPointInfo::Init(const JsonValue& json) {
    PointId = json.Get("pointId").GetInt();
    if (json.HasKey("level")) Level = json.Get("level").GetInt();
    SocietyId = json.Get("societyId").GetString();
    Society = PlayerText(json.Get("ownerSociety"));
    Productivity = json.Get("productivity").GetInt();
    StartTime = json.Get("seizedTime").GetLong();
    if (json.HasKey("icon")) badge = SocietyBadge::Read(json);
    if (json.Get("defenders").IsArray()) {
        Refill(Defenders, json.Get("defenders"),
               [](auto& defenders, const JsonValue& head) { defenders.emplace_back(head); });
    }
    if (json.HasKey("defendBattleSword")) defendBattleSword = json.Get("defendBattleSword").GetLong();
}

// A point that nobody holds has an empty id. Without the first test it would count as the player's
// own whenever his own guild id is empty too.
bool WarPointInfo::IsMine() const {
    return !SocietyId.empty() && SocietyId == SocietyManager::Instance().SocietyId();
}

WarSocirtyInfo::WarSocirtyInfo(const JsonValue& json)
    : Rank(json.Get("rank").GetInt()),
      Society(PlayerText(json.Get("name"))),
      SocietyId(json.Get("societyId").GetString()),
      Score(json.Get("credit").GetLong()),
      Productivity(json.Get("productivity").GetLong()) {}

bool RankSocieties(std::vector<WarSocirtyInfo>& guilds, WarSocirtyInfo& mine) {
    const auto own = std::ranges::find(guilds, mine.SocietyId, &WarSocirtyInfo::SocietyId);
    const bool isListed = !mine.SocietyId.empty() && own != guilds.end();
    // The score must be written before the sort, because the sort uses it and moves the entries,
    // after which `own` may point at another guild.
    if (isListed) own->Score = mine.Score;
    std::ranges::stable_sort(guilds, std::greater(), &WarSocirtyInfo::Score);
    for (std::size_t i = 0; i < guilds.size(); ++i) guilds[i].Rank = int(i) + 1;
    if (isListed || mine.SocietyId.empty()) return isListed;
    // Walks up from the last guild while the scores are lower than the player's. With scores 100,
    // 80, 50 and an own score of 70, only the third guild is passed: the player's guild takes
    // place 3 and that guild moves to 4. An equal score stops the walk, so a tie stays behind the
    // listed guild. If no guild is passed, `mine` keeps the rank it came with.
    for (auto guild = guilds.rbegin(); guild != guilds.rend() && guild->Score < mine.Score; ++guild) {
        mine.Rank = guild->Rank++;
    }
    return false;
}

SocietyWarMemberInfo::SocietyWarMemberInfo(const JsonValue& json)
    : PLayerName(PlayerText(json.Get("gpName"))),
      GpId(json.Get("gpId").GetString()),
      Icon(json.Get("icon").GetInt()),
      IconFrame(json.Get("iconFrame").GetInt()),
      Level(json.Get("level").GetInt()),
      BattleSword(json.Get("battleSword").GetLong()),
      AvailableCount(json.Get("availableCount").GetInt()),
      Status(json.Get("status").GetInt()) {
    ForEachEntry(json.Get("heroInfo"), [this](const JsonValue& hero) {
        // Entries with hero id 0 are left out, so `team` can be shorter than the list in the JSON
        // and its indexes don't match the positions there.
        if (hero.Get("heroId").GetInt() == 0) return;
        team.push_back({hero.Get("heroId").GetInt(), hero.Get("grade").GetInt(), hero.Get("level").GetInt(),
                        hero.Get("star").GetInt()});
    });
}

void SortWarMembers(std::vector<SocietyWarMemberInfo>& members, bool isInvitation) {
    std::ranges::stable_sort(members, {}, [isInvitation](const SocietyWarMemberInfo& member) {
        const bool canFight = isInvitation || (member.AvailableCount > 0 && member.BattleSword > 0);
        // The tuple sorts upwards in every part: false comes before true, and the counts and
        // powers are negated to put the greatest first. By status, -10 comes before -5, and both
        // come before the positive ids of points.
        return std::tuple(!canFight, isInvitation ? 0 : member.Status, -member.AvailableCount,
                          -member.BattleSword);
    });
}

}  // namespace lordward
