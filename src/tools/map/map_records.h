// The records of the map editor: the paths of the monsters and, for each story wave, the things and the
// monsters on its map. The editor's files hold the same records.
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
    // Writes the path into a row, in place of the row's old one.
    void FillRow(MapPathEntity& row) const;

    // Removes a point. The later points get lower numbers, also in the jumps; a jump from or to this point is
    // removed with it.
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
    // Each place belongs to the direction with the same index.
    std::vector<Vector3> birthTipsPosition, birthTipsDirction;
    std::optional<Vector3> assistTowerPosition;

    MapChapterWaveConfig() = default;
    explicit MapChapterWaveConfig(const StoryChapterWaveEntity& row);
    explicit MapChapterWaveConfig(const JsonValue& json);
    JsonValue GetJson(int parentId, int id) const;
    // Writes the record into a row. Values that the record lacks stay as they are in the row.
    void FillRow(StoryChapterWaveEntity& row) const;
};

struct MapRecords {
    RowIndex<int, MapMonsterPathConfig> paths;                 // by number
    RowIndex<int, RowIndex<int, MapChapterWaveConfig>> waves;  // by parent id and wave id

    // Adds the records in the files; they replace those with the same numbers.
    void Load();
    void ReadTables();
    // Writes the file of the paths. Tells whether it was written.
    bool SavePaths() const;
    bool SaveWaves() const;
    // Writes both files or none.
    bool Save() const;

    JsonValue GetPathJson() const;
    JsonValue GetMonsterWaveJson() const;

    // Replaces the rows of the game's tables with these records, until the tables are loaded again.
    void LayOverTables() const;
    void LayPathsOverTables() const;
};

}  // namespace lordward
