/*
 * Turns the server's JSON into the description of a battle, from the outside in: the battle builds
 * its two camps, a camp its players and guild, a player its heroes, lord and wave. The reading
 * happens in the constructors, so a WrongData error from any depth leaves no half-built battle
 * behind. Lists pass through Elements and attributes through Value, which hold the limits. The
 * camp type isn't read but handed down from the battle to the heroes.
 */
#include "pvp/description/pvp_battle_info.h"

#include <cmath>

#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/player_text.h"
#include "foundation/text_format.h"
#include "pvp/pvp_constants.h"

namespace lordward {
namespace {

// Limits far above the numbers of any real battle.
constexpr int mostEntries = 100;
constexpr float highestValue = 1e12f;

JsonRange<JsonValue> Elements(const JsonValue& json, const char* key) {
    const JsonValue list = json.Get(key);
    // Checked before any element is read: 100 entries pass, 101 raise the error.
    if (list.GetLength() > mostEntries) throw WrongData(FormatText("{0} {1}", list.GetLength(), key));
    return list.GetElements();
}

float Value(const JsonValue& json) {
    const float value = json.GetFloat();
    // Written as a negation so that NaN fails too: each comparison with it is false, and a plain
    // "greater than" would let it through.
    if (!(std::abs(value) <= highestValue)) throw WrongData(FormatText("an attribute of {0}", value));
    return value;
}

void ReadLevels(const JsonValue& json, const char* list, const char* key, InsertionMap<int>& levels) {
    for (const JsonValue& entry : Elements(json, list)) {
        // If a number is listed twice, the later level wins, in the place of the first.
        levels.Set(entry.Get(key).GetInt(), entry.Get("level").GetInt());
    }
}

void ReadFighter(const JsonValue& json, PvpFighterInfo& fighter) {
    fighter.modelId = json.Get("modelId").GetInt();
    fighter.level = json.Get("level").GetInt();
    fighter.battleSword = json.Get("battleSword").GetLong();
    for (const JsonValue& entry : Elements(json, "battleProp")) {
        fighter.battlePropDic.Set(entry.Get("attr").GetInt(), Value(entry.Get("value")));
    }
}

}  // namespace

PvpCampHeroInfo::PvpCampHeroInfo(const JsonValue& json, PvpCampType type) {
    ReadFighter(json, *this);
    ReadLevels(json, "skill", "skillId", skillMap);
    campType = type;
    heroId = json.Get("heroId").GetInt();
    starLevel = json.Get("starLevel").GetInt();
    grade = json.Get("grade").GetInt();
    index = json.Get("index").GetInt();
    isBoss = json.Get("isBoss").GetBoolean();
    gpId = json.Get("gpId").GetString();
    camp = json.Get("camp").GetInt();
}

// The talents stand in the player's object, not in the lord's own, so both are needed.
PvpCampMainHeroInfo::PvpCampMainHeroInfo(const JsonValue& json, const JsonValue& player) {
    ReadFighter(json, *this);
    ReadLevels(player, "talentInfo", "id", skillMap);
    id = json.Get("id").GetInt();
}

// The same object describes the wave and its monster, so the hero is read from it first and its
// place, road and owner are overwritten afterwards.
PvpBattleWaveInfo::PvpBattleWaveInfo(const JsonValue& json)
    : totalNum(json.Get("totalNum").GetInt()),
      intervalTime(json.Get("intervalTime").GetInt()),
      hero(json, PvpCampType::None) {
    if (totalNum > mostEntries) throw WrongData(FormatText("a wave of {0}", totalNum));
    hero.roadIndex = 2;
    hero.index = 0;
    // A wave's monster belongs to no player and no faction.
    hero.gpId.clear();
    hero.camp = 0;
    hero.isBoss = false;
}

PvpBattleCampPlayerInfo::PvpBattleCampPlayerInfo(const JsonValue& json, PvpCampType camp, int place)
    : campType(camp),
      index(place),
      gpId(json.Get("id").GetString()),
      name(PlayerText(json.Get("name"))),
      level(json.Get("level").GetInt()),
      icon(json.Get("icon").GetInt()),
      iconFrame(json.Get("iconFrame").GetInt()),
      battleSword(json.Get("battleSword").GetLong()) {
    constexpr int heroesOfRoad = 5, placesOnRoads = 15;
    for (const JsonValue& entry : Elements(json, "teamHeros")) {
        PvpCampHeroInfo hero(entry, camp);
        // Places 0 to 14 fill three roads of five: place 4 gives 4 / 5 + 1 = road 1, place 7 road
        // 2, place 14 road 3. From 15 on, a hero stands on the second road.
        const bool isSpecial = hero.index >= placesOnRoads;
        // A single such hero marks the whole player, whatever heroes follow.
        isSpecialRoad |= isSpecial;
        hero.roadIndex = isSpecial ? 2 : hero.index / heroesOfRoad + 1;
        heroes.Set(hero.index, std::move(hero));
    }
    if (!json.Get("mainHero").IsNull()) mainHero.emplace(json.Get("mainHero"), json);
    if (!json.Get("wave").IsNull()) {
        wave.emplace(json.Get("wave"));
        isSpecialRoad = true;
        // Comes after the loop, so that the wave's monster takes place 0 even if a hero of the
        // team was there.
        heroes.Set(0, wave->hero);
    }
}

PvpBattleCampSocietyInfo::PvpBattleCampSocietyInfo(const JsonValue& json)
    : societyId(json.Get("societyId").GetString()),
      name(PlayerText(json.Get("name"))),
      lordName(PlayerText(json.Get("lordName"))),
      icon(json.Get("icon").GetInt()),
      iconBg(json.Get("iconBg").GetInt()),
      frame(json.Get("frame").GetInt()),
      frameBg(json.Get("frameBg").GetInt()),
      level(json.Get("level").GetInt()) {}

PvpBattleCampInfo::PvpBattleCampInfo(const JsonValue& json, PvpCampType camp)
    : campType(camp), areaId(json.Get("areaId").GetInt()) {
    for (const JsonValue& player : Elements(json, "playerList")) {
        // The size is taken before the player is added, so the places count from 0.
        playerList.emplace_back(player, camp, int(playerList.size()));
    }
    if (!json.Get("societyInfo").IsNull()) societyInfo.emplace(json.Get("societyInfo"));
}

bool PvpBattleCampInfo::HasPlayer(const std::string& gpId) const {
    return std::ranges::find(playerList, gpId, &PvpBattleCampPlayerInfo::gpId) != playerList.end();
}

// Members are initialised in the order of their declaration, so id must stay declared before
// isVideo, which reads it.
PvpBattleInfo::PvpBattleInfo(const JsonValue& json, const PvpBattleFunctionEntity* row)
    : id(json.Get("id").GetInt()),
      play(row),
      battleId(json.Get("battleId").GetString()),
      timeout(json.Get("timeout").GetInt()),
      battleSeed(json.Get("battleSeed").GetLong()),
      isVideo(json.Get("isVideo").GetInt() > 0 || id == PvpPlayId::CompareNotes),
      attack(json.Get("attack"), PvpCampType::Attack),
      defend(json.Get("defend"), PvpCampType::Defend) {}

}  // namespace lordward
