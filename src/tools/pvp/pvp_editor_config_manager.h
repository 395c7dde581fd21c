#pragma once

#include <optional>

#include "engine/core/routine.h"
#include "foundation/singleton_manager.h"
#include "tools/editor/battle_editor_records.h"

namespace lordward {

// What designers have changed about skills and effects, for the editor of battles between players; and, where
// the build record asks for it (isUseLocalData), for the whole game. Without that switch it answers with what
// the tables say.
class PvpEditorConfigManager : public ISingletonManager<PvpEditorConfigManager> {
  public:
    void InitConfig() { records_.Load(); }
    bool HasRecords() const { return !records_.skillLevelDic.empty() || !records_.effectDic.empty(); }
    // Writes both files, and tells the designer how that went.
    bool SaveJson() const;

    // What has no record is answered from the tables, and what they don't know either with none. Without the
    // switch they answer with the first level, whichever is asked for.
    std::optional<BattleEditorSkillLevelConfig> GetSkillLevelConfigById(int skillId, int level) const;
    void SetSkillLevelConfig(const BattleEditorSkillLevelConfig& record);
    std::optional<BattleEditorEffectConfig> GetEffectConfigByName(const std::string& name, int id) const;
    void SetEffectConfig(const BattleEditorEffectConfig& record) { records_.effectDic[record.id] = record; }

    // Lays the records over the tables; or, without the switch, brings the tables back as they were.
    Routine LoadLocalData();

    // The record of a row, with the names of its effects.
    static BattleEditorSkillLevelConfig RecordOf(const SkillLevelEntity& row);

  private:
    BattleEditorRecords records_;
};

}  // namespace lordward
