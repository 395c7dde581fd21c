/*
 * Keeps a hero's values in step with the JSON that arrives and answers questions about them.
 * Refresh passes the JSON to Init, which changes just the fields whose keys are present and tells
 * the listeners of level, stars and power, and then fires onChange. The queries combine these
 * values with rows from HeroManager and SkillManager, so most of them need heroId to be set.
 * Skills feed masterList_, on which the equipment talents rest.
 */
#include "heroes/hero_info.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/json_value.h"
#include "hero_entity.pb.h"
#include "hero_fate_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {

namespace {

HeroManager& Heroes() { return HeroManager::Instance(); }

void TakeInt(const JsonValue& json, const char* key, int& field) {
    if (json.HasKey(key)) field = json.Get(key).GetInt();
}

// Fires only for a real change and after the field is set, so a listener that reads the hero finds
// the new value.
void TakeInt(const JsonValue& json, const char* key, int& field, const Signal<int>& onChange) {
    const int old = field;
    TakeInt(json, key, field);
    if (field != old) onChange(field);
}

void TakeLong(const JsonValue& json, const char* key, std::int64_t& field,
              const Signal<std::int64_t>& onChange) {
    const std::int64_t old = field;
    if (json.HasKey(key)) field = json.Get(key).GetLong();
    if (field != old) onChange(field);
}

}  // namespace

HeroSkillInfo::HeroSkillInfo(const JsonValue& json)
    : skillID(json.Get("skillId").GetInt()),
      skillLevel(json.Get("level").GetInt()),
      artifactAddLevel(json.Get("artifactLevel").GetInt()),
      skillAwaken(json.Get("awaken").GetInt()) {}

// onChange fires even if no value is different. The constructor calls Init directly and so doesn't
// fire it.
void HeroInfo::Refresh(const JsonValue& json) {
    Init(json);
    onChange();
}

// The order matters: heroId comes before the config lookup, and the worn pieces come before the
// skills, because InitSkillMap recalculates those pieces. The values with listeners follow the
// maps, so listeners see the new skills and attributes.
void HeroInfo::Init(const JsonValue& json) {
    // A limit for damaged data, because the skills are looked through grade by grade.
    constexpr int highestGrade = 100;
    TakeInt(json, "heroId", heroId);
    // A lookup that found nothing is repeated with the next data; a config once found is kept.
    if (!config) config = Heroes().GetHeroConfigById(heroId);
    TakeInt(json, "grade", grade);
    grade = std::clamp(grade, 0, highestGrade);
    TakeInt(json, "gradeStep", gradeStep);
    if (json.HasKey("fates")) JsonUtility::CopyJsonToIntList(json.Get("fates"), fates);
    // The object stands for the whole outfit, so a part that it leaves out is no longer worn.
    if (json.HasKey("equipInfo")) {
        heroEquipInfos.clear();
        for (int part = 1; part <= 6; ++part) {
            const std::string key = std::to_string(part);
            const JsonValue worn = json.Get("equipInfo");
            if (worn.HasKey(key)) heroEquipInfos[part] = worn.Get(key).GetString();
        }
    }
    if (json.HasKey("skillMap")) InitSkillMap(json.Get("skillMap"));
    if (json.HasKey("heraldrys")) {
        heraldrys.clear();
        for (const auto& [slot, id] : json.Get("heraldrys").GetDictionary())
            heraldrys[slot.GetString()] = id.GetInt();
    }
    if (json.HasKey("battleProp")) InitBattleProp(json.Get("battleProp"));
    TakeInt(json, "level", level, onLevelChange);
    TakeInt(json, "starLevel", starLevel, onStarLevelChange);
    TakeInt(json, "starStep", starStep, onStarStepChange);
    // TakeLong overwrites the power, so the old one is saved first. An old power of 0 means that
    // none was known yet, and the first value isn't reported as a change; going from 1000 to 1200
    // calls powerDel(1200, 1000).
    const std::int64_t oldPower = battleSword;
    TakeLong(json, "battleSword", battleSword, onBattleSwordChange);
    if (oldPower != 0 && battleSword != oldPower) Heroes().powerDel(battleSword, oldPower);
    // The number has the opposite sense: 0 makes the hero new.
    if (json.HasKey("isNew")) isNew = json.Get("isNew").GetInt() == 0;
    TakeInt(json, "awakenValue", awakenValue);
}

// masterList_ is built again from the given entries alone, whereas entries of skillMap_ are added
// or overwritten by the skill's own id, not by the JSON key.
void HeroInfo::InitSkillMap(const JsonValue& skills) {
    masterList_.clear();
    for (const auto& [key, entry] : skills.GetDictionary()) {
        const HeroSkillInfo skill(entry);
        skillMap_[skill.skillID] = skill;
        if (const auto* bonus = SkillManager::Instance().GetMasterInfo(skill.skillID, skill.skillLevel)) {
            // The bonus's attribute tells the material. If two skills serve the same material, the
            // later one stays.
            masterList_[GameUtil::GetEquipMaterial(bonus->Attr())] = bonus;
        }
    }
    // This has to follow the loop, so that the pieces are recalculated with the complete list of
    // talents.
    UpdateEquipInfo();
}

// The list replaces all attributes; one that it lacks reads as 0 from then on.
void HeroInfo::InitBattleProp(const JsonValue& list) {
    heroAttrDict_.clear();
    for (const JsonValue& entry : list.GetElements()) {
        heroAttrDict_[entry.Get("attr").GetInt()] = entry.Get("value").GetFloat();
    }
}

float HeroInfo::GetAttrValue(int attribute) const {
    const float* value = Find(heroAttrDict_, attribute);
    return value ? *value : 0;
}

int HeroInfo::GetSkillLevel(int skillId, bool isAddLevel) const {
    const HeroSkillInfo* skill = Find(skillMap_, skillId);
    if (!skill) return 0;
    return isAddLevel ? skill->GetSkillRealLev() : skill->skillLevel;
}

bool HeroInfo::IsHeroSkillAwaken(int skillId) const {
    const HeroSkillInfo* skill = Find(skillMap_, skillId);
    return skill && skill->skillAwaken > 0;
}

bool HeroInfo::IsExclusiveSkill(int skillId) const {
    return std::ranges::any_of(Heroes().GetHeroArtifacExclusiveSkill(heroId),
                               [&](const auto& skill) { return skill.skillId == skillId; });
}

// Star levels count from 0, so 6 rows give a highest level of 5.
int HeroInfo::MaxStarLevel() const { return Heroes().GetHeroStarConfigsCount(heroId) - 1; }
int HeroInfo::MaxStarStep() const { return GlobalConfig::Instance().heroStarStepCount; }
const HeroStarEntity* HeroInfo::GetStarConfig() const {
    return Heroes().GetHeroStarConfig(heroId, starLevel);
}

bool HeroInfo::IsFate(int fateId) const { return std::ranges::count(fates, fateId) > 0; }

bool HeroInfo::CanActivate(const HeroFateEntity& fate) const {
    return !IsFate(fate.FateId()) &&
           std::ranges::all_of(fate.Condition(), [](const auto& wanted) { return Heroes().IsMet(wanted); });
}

// Slots are stored under text keys, as in the JSON, so slot 1 is looked up as "1". An empty slot
// gives 0.
int HeroInfo::GetHeraldrys(int slot) const {
    const int* id = Find(heraldrys, std::to_string(slot));
    return id ? *id : 0;
}

std::vector<int> HeroInfo::GetCurrGradeHeraldry() const {
    const HeroGradeEntity* row = Heroes().GetHeroGradeConfigByHeroId(heroId, grade, gradeStep);
    if (!row) return {};
    return {row->HeraldryInfo().begin(), row->HeraldryInfo().end()};
}

// Grade counts before step, and the hero must be past the last row: if that is grade 4, step 3,
// then grade 5, step 0 qualifies, but grade 4, step 3 doesn't.
bool HeroInfo::HasAllRanks() const {
    const HeroGradeEntity* last = Heroes().GetLastGradeConfig(heroId);
    return last && std::pair(grade, gradeStep) > std::pair(int{last->Grade()}, int{last->Step()});
}

// The next rank is either the next step of this grade or step 0 of the next grade.
bool HeroInfo::HasNextRank() const {
    return Heroes().GetHeroGradeConfigByHeroId(heroId, grade, gradeStep + 1) ||
           Heroes().GetHeroGradeConfigByHeroId(heroId, grade + 1, 0);
}

std::vector<int> HeroInfo::GetShownHeraldry() const {
    if (!HasAllRanks()) return GetCurrGradeHeraldry();
    // No null check is needed, because HasAllRanks is true only if this row exists.
    const auto& ids = Heroes().GetLastGradeConfig(heroId)->HeraldryInfo();
    return {ids.begin(), ids.end()};
}

// Compares by master type, where IsMaster wants exactly this material as a key.
bool HeroInfo::IsMasterStady(GameUtil::EquipMaterial material) const {
    return std::ranges::any_of(
        masterList_, [&](const auto& entry) { return GameUtil::IsMasterTypeEqual(entry.first, material); });
}

bool HeroInfo::IsLockGradSkill(int unlockGrade) const {
    return std::ranges::any_of(skillMap_, [&](const auto& entry) {
        const auto& [id, skill] = entry;
        // An awakened skill has a level that no grade unlocks, so its first level is looked at.
        const int first = std::min(skill.skillLevel, 1);
        const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(id, first);
        return row && row->TalentType() == SkillManager::equipMaster && row->UnlockGrade() == unlockGrade;
    });
}

}  // namespace lordward
