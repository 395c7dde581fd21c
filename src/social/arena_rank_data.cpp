/*
 * Fills a player's record from the server's JSON. Keys that not every message needs are read only
 * if present and otherwise leave the field at its default. ReadHero serves both the team and the
 * single hero of a ranking.
 */
#include "social/arena_rank_data.h"

#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/player_text.h"

namespace lordward {

IconData ReadHero(const JsonValue& json) {
    return {json.Get("heroId").GetInt(), json.Get("grade").GetInt(), json.Get("level").GetInt(),
            json.Get("starLevel").GetInt()};
}

// Meant for a fresh record: `team` and `worn` are added to without being cleared, so a second call
// would list the heroes twice.
void ArenaRankData::Init(const JsonValue& json) {
    PLayerName = PlayerText(json.Get("name"));
    GpId = json.Get("gpId").GetString();
    Rank = json.Get("rank").GetInt();
    Icon = json.Get("icon").GetInt();
    if (json.HasKey("iconFrame")) Frame = json.Get("iconFrame").GetInt();
    Level = json.Get("level").GetInt();
    VipLevel = json.Get("vipLevel").GetInt();
    Society = PlayerText(json.Get("societyName"));
    BattleSword = json.Get("battleSword").GetLong();
    inviteCode = json.Get("inviteCode").GetString();
    hall = HallMembership::Of(json.Get("qqAccountInfo"));
    if (json.HasKey("value")) Value = json.Get("value").GetLong();
    if (json.HasKey("currWave")) currRank = json.Get("currWave").GetInt();
    ForEachEntry(json.Get("teamHeros"), [&](const JsonValue& hero) { team.push_back(ReadHero(hero)); });
    // Equipment is part of the hero's entry, so without "heroInfo" both RankHeroIcon and `worn`
    // stay empty.
    if (json.HasKey("heroInfo")) {
        const JsonValue hero = json.Get("heroInfo");
        RankHeroIcon = ReadHero(hero);
        ForEachEntry(hero.Get("equipInfo"), [&](const JsonValue& piece) {
            worn.push_back(
                {piece.Get("equipId").GetInt(), piece.Get("star").GetInt(), piece.Get("level").GetInt()});
        });
    }
    PraiseCount = json.Get("praiseCount").GetLong();
    if (json.HasKey("areaId")) AreaId = json.Get("areaId").GetInt();
}

}  // namespace lordward
