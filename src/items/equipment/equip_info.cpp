/*
 * Turns the server's JSON for one piece into fields, table rows, attributes and battle power.
 * SetValue does the whole refresh: it reads the plain fields, looks up the rows they point to,
 * then runs CalculateAttr. CalculateAttr can also run alone when only the wearer's talents have
 * changed. The results stay in values_ and swordVal, and the getters read them without calculating
 * again.
 */
#include "items/equipment/equip_info.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"

namespace lordward {

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

// Each product is cut to an int before it is added, so fractions are lost per attribute: values of
// 15 and 27 with a weight of 0.1 give 1 + 2 = 3, not 4. Negative values do not lower the power.
int Power(const EquipValues& values) {
    int power = 0;
    for (const auto& weight : GlobalConfig::Instance().battleSworldAttrParam) {
        const float* value = Find(values.total, weight.Attr());
        if (value && *value > 0) power += static_cast<int>(*value * weight.Value());
    }
    return power;
}

}  // namespace

void EquipInfo::SetValue(const JsonValue& json) {
    uuid = json.Get("id").GetString();
    id = json.Get("equipId").GetInt();
    isEquip = true;
    // A limit for damaged data, because costs are summed up level by level.
    constexpr int highestLevel = 10000;
    // A level of -3 becomes 0, and 2147483647 becomes 10000.
    intensifyLv = std::clamp(json.Get("level").GetInt(), 0, highestLevel);
    starLv = json.Get("star").GetInt();
    userId = json.Get("userId").GetInt();
    starExp = json.Get("starExp").GetLong();
    devourProgress = json.Get("devourProgress").GetInt();
    devourStage = json.Get("devourStage").GetInt();

    // These lookups use id, starLv and devourStage, so they have to follow the assignments above.
    // They run on each update, because a new star or stage means another row.
    currExp = Equipment().GetEquipStarExp(id, starExp, starLv);
    upLevelExp = Equipment().GetUpLevelExp(id, starLv);
    config = Equipment().GetEquipConfigOfId(id);
    i_config = KnapsackManager::Instance().GetItem_tab(id);
    starConfig = Equipment().GetEquipStarConfig(id, starLv);
    if (!starConfig) QZDebug::Log("starconfig -----------------:" + std::to_string(id));
    devourConfig = Equipment().GetEquipDevourEntity(id, devourStage);
    weight = config ? Equipment().GetWeight(EquipManager::WeightOfEquip, config->Quality()) : 0;
    CalculateAttr();

    // Runs last, when values_ and swordVal are already up to date for whatever the hero does in
    // onChange.
    const bool isWornByHero = userId >= KnapsackType::StarHeroId && userId <= KnapsackType::EndHeroId;
    const HeroInfo* hero = isWornByHero ? HeroManager::Instance().GetHeroInfoById(userId) : nullptr;
    if (hero) hero->onChange();
}

void EquipInfo::CalculateAttr() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(userId);
    EquipState state = {config, intensifyLv, starConfig, devourConfig, nullptr};
    // The master has to be set before GetEquipValues reads the state. Without a known wearer or an
    // equipment row it stays null, and isMaster becomes false.
    if (hero && config) state.master = hero->GetMasterOf(*config);
    isMaster = state.master != nullptr;
    values_ = GetEquipValues(state);
    swordVal = Power(values_);
}

float EquipInfo::GetAttrDicByType(int attribute) const {
    const float* value = Find(values_.total, attribute);
    return value ? *value : 0;
}

BattlePropList EquipInfo::GetAttr() const {
    BattlePropList list;
    const auto add = [&](int attribute, float value) {
        auto* prop = list.Add();
        prop->set_attr(static_cast<BaseEntity::AttributeType>(attribute));
        prop->set_value(value);
    };
    if (!config) return list;
    for (const auto& prop : config->BaseBattleProp()) add(prop.Attr(), GetAttrDicByType(prop.Attr()));
    // These are not merged with the base attributes: one that occurs in both places is listed
    // twice.
    for (const auto& [attribute, value] : values_.star) {
        if (attribute != 0 && value > 0) add(attribute, value);
    }
    return list;
}

// With 300 experience for star 1 and 900 for star 2, a piece with 400 has currExp 100 and
// upLevelExp 600, so 500 are left. At the last star upLevelExp is 0, and so is the result.
std::int64_t EquipInfo::GetNextUpStarExp() const { return upLevelExp > 0 ? upLevelExp - currExp : 0; }

int EquipInfo::GetQuality() const { return i_config ? i_config->Quality() : 0; }
int EquipInfo::GetBagType() const { return i_config ? i_config->Type() : 0; }

}  // namespace lordward
