#include "heroes/hero_info.h"

#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "heroes/hero_manager.h"

namespace lordward {

HeroInfo::HeroInfo(const JsonValue& json)
    : heroId(json.Get("heroId").GetInt()),
      config(HeroManager::Instance().GetHeroConfigById(heroId)),
      level(json.Get("level").GetInt()),
      grade(json.Get("grade").GetInt()),
      starLevel(json.Get("starLevel").GetInt()),
      battleSword(json.Get("battleSword").GetInt()) {
    for (const JsonValue& entry : json.Get("battleProp").GetElements()) {
        heroAttrDict_[entry.Get("attr").GetInt()] = entry.Get("value").GetFloat();
    }
    for (const auto& [key, skill] : json.Get("skillMap").GetDictionary()) {
        skillMap_[skill.Get("skillId").GetInt()] = {skill.Get("level").GetInt(),
                                                    skill.Get("artifactLevel").GetInt()};
    }
}

float HeroInfo::GetAttrValue(int attribute) const {
    const float* value = Find(heroAttrDict_, attribute);
    return value ? *value : 0;
}

int HeroInfo::GetSkillLevel(int skillId, bool isAddLevel) const {
    const Skill* skill = Find(skillMap_, skillId);
    if (!skill) return 0;
    return isAddLevel ? skill->level + skill->artifactLevel : skill->level;
}

}  // namespace lordward
