#pragma once

#include <optional>

#include "engine/core/routine.h"
#include "foundation/singleton_manager.h"
#include "tools/editor/battle_editor_records.h"

namespace lordward {

// The designers' changes to skills and effects, for the editor of battles between players and, if the build
// record has the switch isUseLocalData, for the whole game. Without that switch the functions answer with the
// tables' values.
class PvpEditorConfigManager : public ISingletonManager<PvpEditorConfigManager> {
  public:
    void InitConfig() { records_.Load(); }
    bool HasRecords() const { return !records_.skillLevelDic.empty() || !records_.effectDic.empty(); }
    // Writes both files, and tells the designer whether they were written.
    bool SaveJson() const;

    // Without a record, these functions answer from the tables, and with none for an unknown skill. Without
    // the switch, they answer with the first level, whichever is asked for.
    std::optional<BattleEditorSkillLevelConfig> GetSkillLevelConfigById(int skillId, int level) const;
    void SetSkillLevelConfig(const BattleEditorSkillLevelConfig& record);
    std::optional<BattleEditorEffectConfig> GetEffectConfigByName(const std::string& name, int id) const;
    void SetEffectConfig(const BattleEditorEffectConfig& record) { records_.effectDic[record.id] = record; }

    // Replaces rows of the tables with the records or, without the switch, loads the tables as they were.
    Routine LoadLocalData();

    // The record of a row, with the names of its effects.
    static BattleEditorSkillLevelConfig RecordOf(const SkillLevelEntity& row);

  private:
    BattleEditorRecords records_;
};

}  // namespace lordward
