/*
 * Holds a unit's basic attributes by number and fills them from a table's list, from JSON or from
 * the player's hero. Init has to come before InitHeroProp, which walks the list that Init has
 * kept. While an experiment level is set, its own row takes the place of the hero's values, and
 * JSON is ignored.
 */
#include "battle/units/battle_prop.h"

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "hero_level_prop_experiments_entity.pb.h"
#include "heroes/hero_manager.h"

namespace lordward {

void BattleProp::Init(const BattlePropList& list) {
    // Only a pointer is kept, so the list must outlive its use in InitHeroProp.
    propList_ = &list;
    SetProp(list);
}

// Attributes that the list doesn't name keep their values; of duplicates the last wins.
void BattleProp::SetProp(const BattlePropList& list) {
    for (const auto& entry : list) {
        if (IsKnown(entry.Attr())) Value(entry.Attr()) = entry.Value();
    }
}

void BattleProp::SetProp(const JsonValue& propData) {
    if (BattleManager::Instance().experimentLv > 0) return;
    for (const JsonValue& entry : propData.GetElements()) {
        const int attribute = entry.Get("attr").GetInt();
        if (IsKnown(attribute)) Value(attribute) = entry.Get("value").GetFloat();
    }
}

void BattleProp::InitHeroProp(int heroId) {
    if (BattleManager::Instance().experimentLv > 0) {
        return SetExperimentsProp(BattleManager::Instance().experimentLv);
    }
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    // Without the hero, the values from Init stay.
    if (!hero || !propList_) return;
    for (const auto& entry : *propList_) {
        if (IsKnown(entry.Attr())) Value(entry.Attr()) = hero->GetAttrValue(entry.Attr());
    }
}

void BattleProp::SetExperimentsProp(int level) {
    const auto* row = HeroManager::Instance().GetmHeroLevelPropExperimentEntity(level);
    if (!row)
        return QZDebug::LogCG(" >>>>>>>>>>>>>  未读取到 GameConfigHeroPropExperiments 配置表  <<<<<<<<<<<< ");
    SetProp(row->BaseBattleProp());
}

// These shares are stored in thousandths and divided only on reading: 250 gives 0.25. Setters must
// therefore write the undivided number.
float BattleProp::Get(int attribute) const {
    if (!IsKnown(attribute)) return 0;
    const float value = values_[static_cast<std::size_t>(attribute)];
    switch (attribute) {
        case BaseEntity::DamageBonus:
        case BaseEntity::DamageReduce:
        case BaseEntity::CritDamage:
        case BaseEntity::HpBonus:
        case BaseEntity::AttackBonus:
        case BaseEntity::DefenseBonus:
        case BaseEntity::SpeedBonus:
            return value / 1000;
        default:
            return value;
    }
}

}  // namespace lordward
