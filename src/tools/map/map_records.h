// What the map editor edits: the paths of the monsters, and for each story wave what stands and comes on its
// map. The editor's files hold the same.
//
// Points, jumps, waves, tower bases and start points are numbered from 1, in the order of their lists.
#pragma once

#include <optional>
#include <vector>

#include "config/row_index.h"
#include "engine/core/math.h"
#include "foundation/json_value.h"

class MapPathEntity;
class StoryChapterWaveEntity;

namespace lordward {

// A stretch of a path that monsters jump, from point to point.
struct MapEditorSpecialPath {
    int start = 0, end = 0;
};

struct MapMonsterPathConfig {
    std::vector<Vector3> pathPoints;
    std::vector<MapEditorSpecialPath> specialPath;

    MapMonsterPathConfig() = default;
    explicit MapMonsterPathConfig(const MapPathEntity& row);
    explicit MapMonsterPathConfig(const JsonValue& json);
    JsonValue GetJson(int id) const;
    // Puts it into the place of what the row has.
    void FillRow(MapPathEntity& row) const;

    // The later points move up, and the jumps with them. A jump from or to the point goes with it.
    void RemovePoint(int number);
};

struct MapEditorWave {
    int appearCondition = 0;  // 1: conditionParam seconds after the waves begin
    float conditionParam = 0;
    int pathId = 0, monsterId = 0, monsterNum = 0;
    float intervalTime = 0;
    int pathType = 3;
    float hpRatio = 1;
};

struct MapChapterWaveConfig {
    std::vector<MapEditorWave> waves;
    std::vector<Vector3> tower;
    std::optional<Vector3> mainHeroBirthPos, mainHeroBirthDir;
    std::vector<Vector3> birthTipsPosition, birthTipsDirction;  // entry for entry
    std::optional<Vector3> assistTowerPosition;

    MapChapterWaveConfig() = default;
    explicit MapChapterWaveConfig(const StoryChapterWaveEntity& row);
    explicit MapChapterWaveConfig(const JsonValue& json);
    JsonValue GetJson(int parentId, int id) const;
    // What it doesn't have, the row keeps.
    void FillRow(StoryChapterWaveEntity& row) const;
};

struct MapRecords {
    RowIndex<int, MapMonsterPathConfig> paths;                 // by number
    RowIndex<int, RowIndex<int, MapChapterWaveConfig>> waves;  // by parent id and wave id

    // Adds those of the files, in place of the ones with the same numbers.
    void Load();
    void ReadTables();
    // Whether the file was written.
    bool SavePaths() const;
    bool SaveWaves() const;
    // Both of them or none.
    bool Save() const;

    JsonValue GetPathJson() const;
    JsonValue GetMonsterWaveJson() const;

    // From now on the game plays these, until its tables are loaded again.
    void LayOverTables() const;
    void LayPathsOverTables() const;
};

}  // namespace lordward
