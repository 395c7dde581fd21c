/*
 * Keeps the edited records and the chosen wave, and knows which records differ from the files.
 * InitConfig must run first: it loads the records, notes what the files hold and indexes the table
 * rows. The panels then change the records in place, and a save writes a whole file, notes its
 * content and calls onSaved. Removing something saves at once, while other edits wait for a save
 * and make IsChanged true until then.
 */
#include "tools/map/map_editor_mgr.h"

#include <google/protobuf/util/json_util.h>

#include "config/load_table.h"
#include "config/vorn_data_manager.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_map_path.pb.h"
#include "tables/modes/story_ids.h"
#include "tools/editor/editor_file.h"

namespace lordward {

template class ISingletonManager<MapEditorMgr>;

namespace {

// Writes a table as text beside the editor's own files, to compare the two.
template <class Table>
void CopyTable() {
    google::protobuf::util::JsonPrintOptions options;
    // Fields with a default value such as 0 are otherwise left out of the text, and the names
    // would be changed to camel case.
    options.preserve_proto_field_names = options.always_print_primitive_fields = true;
    std::string text;
    if (!google::protobuf::util::MessageToJsonString(LoadTable<Table>(), &text, options).ok()) return;
    VornDataManager::WriteData(Table::descriptor()->name(), text, "MapEditorConfig/Server/{0}");
}

template <class List>
bool Has(const List& list, int number) {
    // Numbers count from 1, as the designer sees them. The lower bound is tested first, because a
    // negative number would become a huge one as size_t.
    return number >= 1 && std::size_t(number) <= list.size();
}

template <class List>
bool RemoveAt(List& list, int number) {
    if (!Has(list, number)) return false;
    list.erase(list.begin() + number - 1);
    return true;
}

}  // namespace

void MapEditorMgr::InitConfig() {
    CopyTable<GameConfigMapPath>();
    CopyTable<GameConfigChapterWave>();
    records.Load();
    // A file that can't be read is renamed when it is loaded. Its records then are in no file any more, and
    // count as unsaved.
    MapRecords stored;
    stored.Load();
    writtenPaths_ = WrittenOf(stored.GetPathJson());
    writtenWaves_ = WrittenOf(stored.GetMonsterWaveJson());
    ReadRows();
}

void MapEditorMgr::ReadRows() {
    for (const StoryChapterWaveEntity& row : LoadTable<GameConfigChapterWave>().root()) {
        const StoryPlace place = UnpackParentId(row.ParentId());
        // The index points into the loaded table and copies no row, so the table has to outlive
        // it.
        mapServerWaveDic[place.difficult][place.chapterId][place.levelId][row.Id()] = &row;
    }
}

// Records that no table has stay in the editor, and are written back to the files at the next save.
bool MapEditorMgr::TransServerToLocalFile() {
    // The tables are read into a set of their own, and the edited records change only after both
    // files are written. A failed save therefore leaves the editor as it was.
    MapRecords tables;
    tables.ReadTables();
    if (!tables.Save()) return EditorFile::TellSaved(false);
    // What is noted is the content of the files, not of the editor, so a record that no table has
    // counts as unsaved from here on.
    writtenPaths_ = WrittenOf(tables.GetPathJson());
    writtenWaves_ = WrittenOf(tables.GetMonsterWaveJson());
    records.ReadTables();
    onSaved();
    return true;
}

MapEditorMgr::Written MapEditorMgr::WrittenOf(const JsonValue& records) {
    Written written;
    // Each record is one text with its number in it, so the set doesn't depend on the order of the
    // records, and two sets differ after an edit, an addition or a removal.
    for (const JsonValue& record : records.GetElements()) written.insert(JsonUtility::ToString(record));
    return written;
}

bool MapEditorMgr::IsChanged() const {
    return WrittenOf(records.GetPathJson()) != writtenPaths_ ||
           WrittenOf(records.GetMonsterWaveJson()) != writtenWaves_;
}

bool MapEditorMgr::SavePathJson() {
    if (!records.SavePaths()) return EditorFile::TellSaved(false);
    // Only a successful save gets here, so after a failure the records still count as changed.
    writtenPaths_ = WrittenOf(records.GetPathJson());
    onSaved();
    return true;
}

bool MapEditorMgr::SaveMonsterWaveJson() {
    if (!records.SaveWaves()) return EditorFile::TellSaved(false);
    writtenWaves_ = WrittenOf(records.GetMonsterWaveJson());
    onSaved();
    return true;
}

int MapEditorMgr::NewPathIndex() const {
    // Starts behind the count and goes up past numbers in use. With the paths 1, 2 and 4 it tries
    // 4, which is taken, and gives 5. A gap further down may stay unused.
    int index = int(records.paths.size()) + 1;
    while (records.paths.contains(index)) ++index;
    return index;
}

const MapChapterWaveConfig& MapEditorMgr::CurMapChapterWaveConfig() const {
    // The empty record is static because a reference to it is returned. Looking up with Find, not
    // with brackets, keeps a mere look from adding a record that would then count as a change.
    static const MapChapterWaveConfig none;
    const auto* chapter = Find(records.waves, curParentId);
    const auto* wave = chapter ? Find(*chapter, curId) : nullptr;
    return wave ? *wave : none;
}

const StoryChapterWaveEntity* MapEditorMgr::CurRow() const {
    const StoryPlace place = UnpackParentId(curParentId);
    const auto* chapters = Find(mapServerWaveDic, place.difficult);
    const auto* levels = chapters ? Find(*chapters, place.chapterId) : nullptr;
    const auto* rows = levels ? Find(*levels, place.levelId) : nullptr;
    return rows ? rows->Get(curId) : nullptr;
}

void MapEditorMgr::RemovePoint(int pathIndex, int pointIndex) {
    MapMonsterPathConfig* path = GetPath(pathIndex);
    // The path's own RemovePoint doesn't test the number, so it is tested here.
    if (!path || !Has(path->pathPoints, pointIndex)) return;
    path->RemovePoint(pointIndex);
    SavePathJson();
}

void MapEditorMgr::RemoveJumpPoint(int pathIndex, int jumpPointIndex) {
    MapMonsterPathConfig* path = GetPath(pathIndex);
    if (path && RemoveAt(path->specialPath, jumpPointIndex)) SavePathJson();
}

void MapEditorMgr::RemoveWave(int index) {
    if (RemoveAt(GetCurMapChapterWaveConfig().waves, index)) SaveMonsterWaveJson();
}

void MapEditorMgr::RemoveTower(int index) {
    if (RemoveAt(GetCurMapChapterWaveConfig().tower, index)) SaveMonsterWaveJson();
}

void MapEditorMgr::RemoveStartPoint(int index) {
    MapChapterWaveConfig& wave = GetCurMapChapterWaveConfig();
    // Directions and positions belong together by index, so both lists lose the same entry. The
    // position alone decides whether there is something to write.
    RemoveAt(wave.birthTipsDirction, index);
    if (RemoveAt(wave.birthTipsPosition, index)) SaveMonsterWaveJson();
}

void MapEditorMgr::RemoveMainHero() {
    MapChapterWaveConfig& wave = GetCurMapChapterWaveConfig();
    wave.mainHeroBirthDir.reset();
    // The exchange empties the place and tells at the same time whether there was one.
    if (std::exchange(wave.mainHeroBirthPos, std::nullopt)) SaveMonsterWaveJson();
}

}  // namespace lordward
