// The map editor's model: the records that the designer edits, and the story wave that he has chosen.
#pragma once

#include <set>
#include <string>

#include "engine/core/checked.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "tools/map/map_records.h"

namespace lordward {

class MapEditorMgr : public ISingletonManager<MapEditorMgr> {
  public:
    // The chosen story wave.
    int curParentId = 1101, curId = 1;
    // The number of the shown path; 0: none.
    int curPathIndex = 0;

    // Rows of the story by difficulty, chapter, level and wave id, in the order of their table.
    using WaveRows = RowIndex<int, const StoryChapterWaveEntity*>;
    RowIndex<int, RowIndex<int, RowIndex<int, WaveRows>>> mapServerWaveDic;

    MapRecords records;

    void InitConfig();
    // Replaces records in the files with the tables' rows of the same numbers.
    bool TransServerToLocalFile();
    // Whether some record isn't written yet.
    bool IsChanged() const;

    // These tell the designer if the file can't be written. The caller tells when it was.
    bool SavePathJson();
    bool SaveMonsterWaveJson();
    SystemDelegate::VoidDelegate onSaved;

    MapMonsterPathConfig* GetPath(int pathIndex) { return Find(records.paths, pathIndex); }
    // A number that no path has yet.
    int NewPathIndex() const;

    // The record of the chosen story wave; makes one if there is none yet.
    MapChapterWaveConfig& GetCurMapChapterWaveConfig() { return records.waves[curParentId][curId]; }
    // The same without making one: an empty record if there is none.
    const MapChapterWaveConfig& CurMapChapterWaveConfig() const;
    // The table row of the chosen story wave, or none.
    const StoryChapterWaveEntity* CurRow() const;

    // Each of these functions writes its file if there was something to remove.
    void RemovePoint(int pathIndex, int pointIndex);
    void RemoveJumpPoint(int pathIndex, int jumpPointIndex);
    void RemoveWave(int index);
    void RemoveTower(int index);
    void RemoveStartPoint(int index);
    void RemoveMainHero();

    // Replaces the entry with a number, or adds it at the end.
    template <class Entry>
    static void Put(std::vector<Entry>& list, int number, const Entry& entry) {
        if (std::size_t(number) > list.size()) {
            list.push_back(entry);
        } else {
            list[std::size_t(number) - 1] = entry;
        }
    }

  private:
    // The records as texts, as their file has them, in any order.
    using Written = std::set<std::string>;
    static Written WrittenOf(const JsonValue& records);
    void ReadRows();

    Written writtenPaths_, writtenWaves_;
};

}  // namespace lordward
