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
    // The path that the map shows; 0: none.
    int curPathIndex = 0;

    // Rows of the story by difficulty, chapter, level and wave id, in the order of their table.
    using WaveRows = RowIndex<int, const StoryChapterWaveEntity*>;
    RowIndex<int, RowIndex<int, RowIndex<int, WaveRows>>> mapServerWaveDic;

    MapRecords records;

    void InitConfig();
    // Puts the tables into the files, in place of what these have for the same numbers.
    bool TransServerToLocalFile();
    // Whether something isn't written.
    bool IsChanged() const;

    // These tell the designer if the file can't be written; who asked tells him if it was.
    bool SavePathJson();
    bool SaveMonsterWaveJson();
    SystemDelegate::VoidDelegate onSaved;

    MapMonsterPathConfig* GetPath(int pathIndex) { return Find(records.paths, pathIndex); }
    // A number that no path has yet.
    int NewPathIndex() const;

    // That of the chosen story wave; made when there is none yet.
    MapChapterWaveConfig& GetCurMapChapterWaveConfig() { return records.waves[curParentId][curId]; }
    // The same, or an empty one.
    const MapChapterWaveConfig& CurMapChapterWaveConfig() const;
    // Its row in the table, or none.
    const StoryChapterWaveEntity* CurRow() const;

    // Each writes its file if there was something to remove.
    void RemovePoint(int pathIndex, int pointIndex);
    void RemoveJumpPoint(int pathIndex, int jumpPointIndex);
    void RemoveWave(int index);
    void RemoveTower(int index);
    void RemoveStartPoint(int index);
    void RemoveMainHero();

    // Replaces the entry of a number, or adds it behind the last.
    template <class Entry>
    static void Put(std::vector<Entry>& list, int number, const Entry& entry) {
        if (std::size_t(number) > list.size()) {
            list.push_back(entry);
        } else {
            list[std::size_t(number) - 1] = entry;
        }
    }

  private:
    // Each record as its file has it, in any order.
    using Written = std::set<std::string>;
    static Written WrittenOf(const JsonValue& records);
    void ReadRows();

    Written writtenPaths_, writtenWaves_;
};

}  // namespace lordward
