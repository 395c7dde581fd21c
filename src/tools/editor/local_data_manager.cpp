/*
 * Lays the designers' records over the game's tables, or makes new records out of the tables. The
 * first happens only if an editor was opened in this run and isUseLocalData is set. The second
 * loads the tables again first, so that earlier changes don't get into the new records.
 */
#include "tools/editor/local_data_manager.h"

#include "config/config_file_manager.h"
#include "effect_entity.pb.h"
#include "foundation/make_manager.h"
#include "heroes/skill_manager.h"
#include "net/platform_meta_data.h"
#include "skill_level_entity.pb.h"
#include "tools/map/map_records.h"
#include "tools/pvp/pvp_editor_config_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

template class ISingletonManager<LocalDataManager>;

void LocalDataManager::LoadBattleLocalData() {
    if (!hasEditor || !PlatformMetaData::Instance().isUseLocalData) return;
    PvpEditorConfigManager& records = PvpEditorConfigManager::Instance();
    // Records that are already in memory are used as they are, and not read again.
    if (!records.HasRecords()) records.InitConfig();
    ConfigFileManager::GetInstance()->StartRoutine(records.LoadLocalData());
    MapRecords maps;
    maps.Load();
    maps.LayOverTables();
}

bool LocalDataManager::ChangeServerDataToLocalData() {
    // Loads the tables again, without the designers' records.
    SkillManager::Instance().Init();
    ViewManager::Instance().Init();
    BattleEditorRecords records;
    for (const auto& [skillId, levels] : SkillManager::Instance().GetSkillDic()) {
        for (const auto& [level, row] : levels) {
            records.skillLevelDic[skillId][level] = PvpEditorConfigManager::RecordOf(*row);
        }
    }
    for (const auto& [id, row] : ViewManager::Instance().GetEffectDic()) {
        BattleEditorEffectConfig& record = records.effectDic[id];
        record.SetConfig(*row);
        record.effectName = EffectNameOf(row->Path());
    }
    // If saving fails, the editor's records in memory stay as they were, though the tables of both
    // managers have already been loaded again.
    if (!records.Save()) return false;
    // The records in the editor's memory belong to the old files, and are loaded again.
    PvpEditorConfigManager::Instance().InitConfig();
    return true;
}

}  // namespace lordward
