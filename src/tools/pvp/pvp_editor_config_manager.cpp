/*
 * Answers for a skill level or an effect with either the designer's record or the row of the
 * tables, and can write the records over those rows. The switch isUseLocalData decides which
 * source counts, and it is asked anew at each call. Records come in through InitConfig and the
 * setters and stay in memory until SaveJson writes them. A changed record reaches the tables only
 * when LoadLocalData runs again, so callers start it after a change.
 */
#include "tools/pvp/pvp_editor_config_manager.h"

#include "effect_entity.pb.h"
#include "foundation/make_manager.h"
#include "heroes/skill_manager.h"
#include "net/platform_meta_data.h"
#include "skill_level_entity.pb.h"
#include "tools/editor/editor_file.h"
#include "ui/models/view_manager.h"

namespace lordward {

template class ISingletonManager<PvpEditorConfigManager>;

namespace {

// Fills in the names of effects. An effect that no table has keeps its name.
void FillNames(std::vector<std::string>& names, const std::vector<int>& effects) {
    // The old names are moved out first, so that the list is rebuilt from effects alone and
    // surplus names are dropped. With effects {5, 6}, old names {a, b, c} and a row for 5 only,
    // the result is the name from 5's path and then b.
    const std::vector<std::string> given = std::exchange(names, {});
    for (std::size_t i = 0; i < effects.size(); ++i) {
        if (const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(effects[i])) {
            names.push_back(EffectNameOf(row->Path()));
        } else if (i < given.size()) {
            names.push_back(given[i]);
        }
    }
}

// The editor of effects changes the effects' numbers but not their names, so the names are filled in again.
void FillNames(BattleEditorSkillLevelConfig& record) {
    FillNames(record.skillEffectString, record.skillEffect);
    FillNames(record.prepareEffectString, record.prepareEffect);
    FillNames(record.attackPrepareEffectString, record.attackPrepareEffect);
    const EffectEntity* struck = ViewManager::Instance().GetEffectEntityById(record.beAttackerEffect);
    // A number without a row keeps the name it had, unless the number is 0: then the name is
    // emptied.
    if (struck || record.beAttackerEffect == 0) {
        record.beAttackerEffectString = struck ? EffectNameOf(struck->Path()) : "";
    }
}

bool UsesRecords() { return PlatformMetaData::Instance().isUseLocalData; }

}  // namespace

BattleEditorSkillLevelConfig PvpEditorConfigManager::RecordOf(const SkillLevelEntity& row) {
    BattleEditorSkillLevelConfig record;
    record.SetConfig(row);
    FillNames(record);
    return record;
}

bool PvpEditorConfigManager::SaveJson() const { return EditorFile::TellSaved(records_.Save()); }

std::optional<BattleEditorSkillLevelConfig> PvpEditorConfigManager::GetSkillLevelConfigById(int skillId,
                                                                                            int level) const {
    if (const auto* known = UsesRecords() ? records_.GetSkillLevel(skillId, level) : nullptr) {
        // A copy, so that filling in the names leaves the stored record as it is.
        BattleEditorSkillLevelConfig record = *known;
        FillNames(record);
        return record;
    }
    const auto* row = SkillManager::Instance().GetSkillLevelConfig(skillId, UsesRecords() ? level : 1);
    return row ? std::optional(RecordOf(*row)) : std::nullopt;
}

void PvpEditorConfigManager::SetSkillLevelConfig(const BattleEditorSkillLevelConfig& record) {
    records_.skillLevelDic[record.skillId][record.level] = record;
}

std::optional<BattleEditorEffectConfig> PvpEditorConfigManager::GetEffectConfigByName(const std::string& name,
                                                                                      int id) const {
    // The name isn't compared with that of the record or row, so the caller must check that the
    // number still belongs to it.
    if (const auto* known = UsesRecords() ? records_.GetEffect(id) : nullptr) return *known;
    const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(id);
    if (!row) return std::nullopt;
    BattleEditorEffectConfig record;
    record.SetConfig(*row);
    record.effectName = name;
    return record;
}

Routine PvpEditorConfigManager::LoadLocalData() {
    SkillManager& skills = SkillManager::Instance();
    ViewManager& views = ViewManager::Instance();
    if (!UsesRecords()) {
        skills.Init();
        views.Init();
        co_await NextFrame();
        co_return;
    }
    co_await NextFrame();
    for (const auto& [skillId, levels] : records_.skillLevelDic) {
        for (const auto& [level, record] : levels) {
            const SkillLevelEntity* known = skills.GetSkillLevelConfig(skillId, level);
            // The row is copied before the record is written into it, so whatever the record
            // leaves alone keeps the table's value. A level that the tables don't have starts from
            // an empty row.
            SkillLevelEntity row = known ? *known : SkillLevelEntity();
            record.GetSkillLevelEntity(row);
            skills.SetSkillLevelEntity(row);
        }
    }
    for (const auto& [id, record] : records_.effectDic) views.SetEffectEntity(record.GetEffectEntity());
}

}  // namespace lordward
