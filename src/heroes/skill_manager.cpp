/*
 * Indexes the skill tables by id and level and answers questions about them, alone or together
 * with a hero's learnt levels. Init fills the maps with pointers to table rows, and the lookups
 * return those pointers, with null for what isn't there. The questions about a hero first ask
 * HeroManager for his level and then find the row. Rows set by an editor take the place of the
 * table's until the next Init.
 */
#include "heroes/skill_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "engine/ui/sprite.h"
#include "foundation/make_manager.h"
#include "game_config_skill.pb.h"
#include "game_config_skill_level.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/hooks.h"

namespace lordward {

template class ISingletonManager<SkillManager>;

// Constructor and destructor are defined here because the header only declares SkillLevelEntity,
// and a unique_ptr needs the complete type to delete it.
SkillManager::SkillManager() = default;
SkillManager::~SkillManager() = default;

void SkillManager::Init() {
    Clear();
    for (const SkillEntity& row : LoadTable<GameConfigSkill>().root()) skillDic_[row.SkillId()] = &row;
    for (const SkillLevelEntity& row : LoadTable<GameConfigSkillLevel>().root()) {
        // The row must be stored before GetMasterInfo is called below, because that looks it up
        // again in skillLevelDic_.
        skillLevelDic_[row.SkillId()][row.Level()] = &row;
        // The editors' rows change back to the table's; they are changed in place, because other objects
        // point to them.
        if (const auto* edited = Find(editedRows_, std::pair(row.SkillId(), row.Level()))) {
            (*edited)->CopyFrom(row);
        }
        if (const auto* bonus = GetMasterInfo(row.SkillId(), row.Level())) {
            masterSkillDict_[GameUtil::GetEquipMaterial(bonus->Attr())].insert(row.SkillId());
        }
    }
}

// Keeps one object for each skill and level. A second edit is copied into the same object, so its
// address stays valid and whoever holds it sees the change.
void SkillManager::SetSkillLevelEntity(const SkillLevelEntity& row) {
    auto& edited = editedRows_[{row.SkillId(), row.Level()}];
    if (!edited) edited = std::make_unique<SkillLevelEntity>();
    edited->CopyFrom(row);
    skillLevelDic_[row.SkillId()][row.Level()] = edited.get();
}

// Leaves editedRows_ alone, since other objects may still point to those rows.
void SkillManager::Clear() {
    skillDic_.clear();
    skillLevelDic_.clear();
    masterSkillDict_.clear();
}

const SkillEntity* SkillManager::GetSkillConfigById(int id) const {
    auto* row = Find(skillDic_, id);
    return row ? *row : nullptr;
}

const SkillManager::Levels* SkillManager::GetSkillLevelConfigById(int id) const {
    return Find(skillLevelDic_, id);
}

const SkillLevelEntity* SkillManager::GetSkillLevelConfig(int id, int level) const {
    const Levels* levels = GetSkillLevelConfigById(id);
    auto* row = levels ? Find(*levels, level) : nullptr;
    return row ? *row : nullptr;
}

// Works on a copy, so erasing leaves the index whole. Grades count from one below unlockGrade
// here: grade 1 keeps the rows with unlockGrade 2.
SkillManager::Levels SkillManager::GetSkillLevelConfigById(int id, int grade, int unlockSkillId) const {
    const Levels* all = GetSkillLevelConfigById(id);
    if (!all) return {};
    Levels levels = *all;
    std::erase_if(levels, [&](const auto& level) { return level.second->UnlockGrade() != grade + 1; });
    if (unlockSkillId == id && !levels.empty()) levels.erase(levels.begin());
    return levels;
}

// Here the grade equals unlockGrade, without the + 1 of the overload above. Levels come in rising
// order, so the first match is the fallback, and a later one replaces it if it is at most one
// above studyLevel.
const SkillLevelEntity* SkillManager::GetSkillLevelConfig(int id, int grade, int studyLevel) const {
    const SkillLevelEntity* chosen = nullptr;
    const Levels* levels = GetSkillLevelConfigById(id);
    if (!levels) return chosen;
    for (const auto& [level, row] : *levels) {
        if (row->UnlockGrade() == grade && (!chosen || level - studyLevel <= 1)) chosen = row;
    }
    return chosen;
}

// The map is sorted by level, so the last match is the highest. Rows with grade 99 or below 1
// don't count, and an unknown skill gives 0.
int SkillManager::GetSkillMaxLevelById(int skillId) const {
    constexpr int noGrade = 99;
    const Levels* levels = GetSkillLevelConfigById(skillId);
    int highest = 0;
    if (!levels) return highest;
    for (const auto& [level, row] : *levels) {
        if (row->UnlockGrade() >= 1 && row->UnlockGrade() < noGrade) highest = level;
    }
    return highest;
}

// The player's own hero comes first. Without him, the hero lent for the story wave counts as level
// 1 and anyone else as 0.
int SkillManager::GetStudySkillLevel(int heroId, int skillId, bool isAddLevel) const {
    constexpr int lentHeroLevel = 1;
    if (const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId)) {
        return hero->GetSkillLevel(skillId, isAddLevel);
    }
    return IsHelpHero(heroId, heroHooks.storyWave()) ? lentHeroLevel : 0;
}

const SkillLevelEntity* SkillManager::GetSkill(int heroId, int skillId, bool isAddLevel) const {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    // The hero may have another skill in place of this one; both the level and the row are then
    // those of the replacement.
    if (hero) skillId = hero->GetExclusiveSkillId(skillId);
    return GetSkillLevelConfig(skillId, GetStudySkillLevel(heroId, skillId, isAddLevel));
}

// A skill that has no current row starts at level 1, whatever isNext says. Past the last level the
// result is null.
const SkillLevelEntity* SkillManager::GetSkillNextLevel(int heroId, int skillId, bool isNext) const {
    const SkillLevelEntity* current = GetSkill(heroId, skillId, false);
    if (!current) return GetSkillLevelConfig(skillId, 1);
    return GetSkillLevelConfig(skillId, current->Level() + (isNext ? 1 : 0));
}

SkillManager::Half SkillManager::isBattleSkill(int skillId) const {
    const SkillEntity* row = GetSkillConfigById(skillId);
    if (!row) return Neither;
    switch (row->Type()) {
        case BaseEntity::TowerNormalAttack:
        case BaseEntity::TowerPassiveSkill:
        case BaseEntity::TowerSmallSkill:
        case BaseEntity::TowerBigSkill:
            return OfTower;
        case BaseEntity::BattleNormalAttack:
        case BaseEntity::BattlePassiveSkill:
        case BaseEntity::BattleActiveSkill:
        case BaseEntity::BattleMonsterSkill:
            return OfBattle;
        default:
            return Neither;
    }
}

void SkillManager::SetSkillIcon(int skillId, Sprite* icon, int level, bool isGray) const {
    const SkillLevelEntity* row = GetSkillLevelConfig(skillId, level);
    SetSkillIcon(icon, row ? row->Icon() : "null", isGray);
}

void SkillManager::SetSkillIcon(Sprite* icon, const std::string& name, bool isGray) {
    icon->SetSprite(name.empty() ? "null" : name);
    icon->SetLook(isGray ? Look::Grey : Look::Normal);
}

// Only the first bonus of a row counts. The pointer leads into the row itself, so it is valid no
// longer than the row.
const BaseEntity_AddBattleProp* SkillManager::GetMasterInfo(int skillId, int level) const {
    const SkillLevelEntity* row = GetSkillLevelConfig(skillId, level);
    if (!row || row->TalentType() != equipMaster || row->AddBattleProp().empty()) return nullptr;
    return &row->AddBattleProp()[0];
}

bool SkillManager::IsMasterSkillIdStady(GameUtil::EquipMaterial material, int skillId) const {
    const auto* skills = Find(masterSkillDict_, material);
    return skills && skills->contains(skillId);
}

bool SkillManager::IsHelpHero(int heroId, int storyWaveId) {
    constexpr int lentHero = 70015;
    return storyWaveId == helpBattle && heroId == lentHero;
}

}  // namespace lordward
