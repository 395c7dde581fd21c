/*
 * Builds the lord from the server's JSON and completes him from the config tables, which give the
 * level for his experience and the rows for his id and level.
 */
#include "heroes/player_main_hero_info.h"

#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "player/player_manager.h"

namespace lordward {

PlayerMainHeroInfo::PlayerMainHeroInfo(const JsonValue& json)
    : id(json.Get("id").GetInt()),
      exp(json.Get("exp").GetLong()),
      battleSword(json.Get("battleSword").GetLong()),
      skinId(json.Get("skinId").GetInt()),
      talentPoint(json.Get("talentPoint").GetInt()),
      resetCount(json.Get("resetCount").GetInt()) {
    // The order matters: the level comes from exp, and its row is then looked up by that level.
    const PlayerManager& tables = PlayerManager::Instance();
    config = tables.GetMainHeroConfigByID(id);
    level = tables.GetLevelByExp(exp, PlayerManager::LordLevel);
    mainHeroLevelEntity = tables.GetMainHeroLevelEntityByLevel(level);
    if (json.HasKey("battleProp")) InitBattleProp(json.Get("battleProp"));
}

// Replaces all earlier values; if an attribute is listed twice, the last entry wins.
void PlayerMainHeroInfo::InitBattleProp(const JsonValue& list) {
    battlePropDic_.clear();
    for (const JsonValue& entry : list.GetElements()) {
        battlePropDic_[entry.Get("attr").GetInt()] = entry.Get("value").GetFloat();
    }
}

// An attribute that the server didn't send counts as 0.
float PlayerMainHeroInfo::GetValueByType(int attribute) const {
    const float* value = Find(battlePropDic_, attribute);
    return value ? *value : 0;
}

}  // namespace lordward
