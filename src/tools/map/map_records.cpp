/*
 * Converts paths and waves between three forms: the editor's records in memory, the JSON of its
 * two files, and the rows of the game's tables. Load and ReadTables both write into the same maps
 * by number, so whichever runs later wins and other records stay. The Save functions write whole
 * files from the maps. LayOverTables puts the records over the rows that the managers hold, so
 * that the game plays what was edited.
 */
#include "tools/map/map_records.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/modes/layout_of.h"
#include "battle/waves/monster_manager.h"
#include "campaign/story/story_manager.h"
#include "config/load_table.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_map_path.pb.h"
#include "tools/editor/editor_file.h"

namespace lordward {
namespace {

constexpr EditorFile pathFile{"GameConfigMapPath", "MapEditorConfig/{0}"};
constexpr EditorFile waveFile{"GameConfigChapterWave", "MapEditorConfig/{0}"};

JsonValue PointJson(Vector3 point) {
    return JsonValue().Add("x", point.x).Add("y", point.y).Add("z", point.z);
}
JsonValue PointsJson(const std::vector<Vector3>& points) { return ArrayOf(points, &PointJson); }

std::vector<Vector3> Points(const JsonValue& json) {
    std::vector<Vector3> points;
    for (const JsonValue& point : json.GetElements()) {
        points.emplace_back(point.Get("x").GetFloat(), point.Get("y").GetFloat(), point.Get("z").GetFloat());
    }
    return points;
}
template <class List>
std::vector<Vector3> PointsOfRow(const List& list) {
    std::vector<Vector3> points;
    for (const auto& point : list) points.push_back(ToVector3(point));
    return points;
}
template <class List>
void FillPoints(List* list, const std::vector<Vector3>& points) {
    // No points means that the record has nothing to say here, and the row keeps its own. A caller
    // that wants an empty list has to clear the row's list itself.
    if (points.empty()) return;
    list->Clear();
    for (Vector3 point : points) {
        auto* entry = list->Add();
        entry->set_x(point.x);
        entry->set_y(point.y);
        entry->set_z(point.z);
    }
}

// Adds a place if there is one, as a list of three numbers.
void AddPlace(JsonValue& json, const char* key, const std::optional<Vector3>& place) {
    // Without a place the key is left out, which Place reads back as none. A place at 0, 0, 0 is
    // written and so stays different from no place.
    if (place) json.Add(key, JsonValue::Array().Add(place->x).Add(place->y).Add(place->z));
}
std::optional<Vector3> Place(const JsonValue& json) {
    // A list that is too short counts as no place.
    if (json.GetLength() < 3) return std::nullopt;
    return Vector3(json.Get(0).GetFloat(), json.Get(1).GetFloat(), json.Get(2).GetFloat());
}
std::optional<Vector3> PlaceOfRow(const google::protobuf::RepeatedField<float>& list) {
    return list.empty() ? std::nullopt : std::optional(ToVector3(list));
}
void FillPlace(google::protobuf::RepeatedField<float>* list, const std::optional<Vector3>& place) {
    // As with the lists of points, a missing place leaves the row's own.
    if (!place) return;
    const float numbers[] = {place->x, place->y, place->z};
    list->Assign(std::begin(numbers), std::end(numbers));
}

// The keys must be the same as those that Wave reads, or a value is lost between saving and
// loading.
JsonValue WaveJson(const MapEditorWave& wave) {
    return JsonValue()
        .Add("appearCondition", wave.appearCondition)
        .Add("conditionParam", wave.conditionParam)
        .Add("pathId", wave.pathId)
        .Add("monsterId", wave.monsterId)
        .Add("monsterNum", wave.monsterNum)
        .Add("intervalTime", wave.intervalTime)
        .Add("pathType", wave.pathType)
        .Add("hpRatio", wave.hpRatio);
}

MapEditorWave Wave(const JsonValue& json) {
    return {.appearCondition = json.Get("appearCondition").GetInt(),
            .conditionParam = json.Get("conditionParam").GetFloat(),
            .pathId = json.Get("pathId").GetInt(),
            .monsterId = json.Get("monsterId").GetInt(),
            .monsterNum = json.Get("monsterNum").GetInt(),
            .intervalTime = json.Get("intervalTime").GetFloat(),
            .pathType = json.Get("pathType").GetInt(),
            .hpRatio = json.Get("hpRatio").GetFloat()};
}

MapEditorWave Wave(const StoryChapterWaveRoundEntity& row) {
    // The values are given by position, so their order must follow the members of MapEditorWave.
    return {row.AppearCondition(), row.ConditionParam(), row.PathId(),   row.MonsterId(),
            row.MonsterNum(),      row.IntervalTime(),   row.PathType(), row.HpRatio()};
}

void FillWave(StoryChapterWaveRoundEntity& row, const MapEditorWave& wave) {
    row.set_appearcondition(wave.appearCondition);
    row.set_conditionparam(wave.conditionParam);
    row.set_pathid(wave.pathId);
    row.set_monsterid(wave.monsterId);
    row.set_monsternum(wave.monsterNum);
    row.set_intervaltime(wave.intervalTime);
    row.set_pathtype(wave.pathType);
    row.set_hpratio(wave.hpRatio);
}

}  // namespace

// The table's numbers for jumps can be taken as they are: a monster jumps on its way to the point with that
// index, which is from the point with that number.
MapMonsterPathConfig::MapMonsterPathConfig(const MapPathEntity& row)
    : pathPoints(PointsOfRow(row.PathPoints())) {
    for (const auto& jump : row.SpecialPath()) specialPath.push_back({jump.Start(), jump.End()});
}

MapMonsterPathConfig::MapMonsterPathConfig(const JsonValue& json)
    : pathPoints(Points(json.Get("pathPoints"))) {
    for (const JsonValue& jump : json.Get("specialPath").GetElements()) {
        specialPath.push_back({jump.Get("start").GetInt(), jump.Get("end").GetInt()});
    }
}

// The number is the record's key in the map and not a part of the record, so the caller passes it
// in.
JsonValue MapMonsterPathConfig::GetJson(int id) const {
    const auto jump = [](const MapEditorSpecialPath& entry) {
        return JsonValue().Add("start", entry.start).Add("end", entry.end);
    };
    return JsonValue()
        .Add("id", id)
        .Add("pathPoints", PointsJson(pathPoints))
        .Add("specialPath", ArrayOf(specialPath, jump));
}

void MapMonsterPathConfig::FillRow(MapPathEntity& row) const {
    FillPoints(row.mutable_pathpoints(), pathPoints);
    // Unlike the points, the jumps are replaced even if the record has none, so removing the last
    // jump takes effect in the row.
    row.clear_specialpath();
    for (const MapEditorSpecialPath& jump : specialPath) {
        auto* entry = row.add_specialpath();
        entry->set_start(jump.start);
        entry->set_end(jump.end);
    }
}

void MapMonsterPathConfig::RemovePoint(int number) {
    // The number counts from 1 and must be that of an existing point, for nothing tests it here.
    pathPoints.erase(pathPoints.begin() + number - 1);
    // Jumps at the removed point go before the others are renumbered. In the other order, removing
    // point 4 would first turn a jump at 5 into one at 4 and then drop it too.
    std::erase_if(specialPath, [&](const MapEditorSpecialPath& jump) {
        return jump.start == number || jump.end == number;
    });
    for (MapEditorSpecialPath& jump : specialPath) {
        // The comparison counts as 1 or 0. With point 2 removed, a jump from 1 to 4 becomes one
        // from 1 to 3.
        jump.start -= jump.start > number;
        jump.end -= jump.end > number;
    }
}

MapChapterWaveConfig::MapChapterWaveConfig(const StoryChapterWaveEntity& row)
    : tower(PointsOfRow(row.Tower())),
      mainHeroBirthPos(PlaceOfRow(row.MainHeroBirthPos())),
      mainHeroBirthDir(PlaceOfRow(row.MainHeroBirthDir())),
      birthTipsPosition(PointsOfRow(row.BirthTipsPosition())),
      birthTipsDirction(PointsOfRow(row.BirthTipsDirction())),
      assistTowerPosition(PlaceOfRow(row.AssistTowerPosition())) {
    for (const auto& round : row.Waves()) waves.push_back(Wave(round));
    // Each mark needs a direction with the same index, since marks are removed from both lists by
    // one number. Missing directions become zero, and those without a mark are cut off.
    birthTipsDirction.resize(birthTipsPosition.size(), Vector3(0));
}

MapChapterWaveConfig::MapChapterWaveConfig(const JsonValue& json)
    : tower(Points(json.Get("tower"))),
      mainHeroBirthPos(Place(json.Get("mainHeroBirthPos"))),
      mainHeroBirthDir(Place(json.Get("mainHeroBirthDir"))),
      birthTipsPosition(Points(json.Get("birthTipsPosition"))),
      birthTipsDirction(Points(json.Get("birthTipsDirction"))),
      assistTowerPosition(Place(json.Get("assistTowerPosition"))) {
    for (const JsonValue& wave : json.Get("waves").GetElements()) waves.push_back(Wave(wave));
    // A file may also have lists of different lengths, so the same rule is restored here.
    birthTipsDirction.resize(birthTipsPosition.size(), Vector3(0));
}

JsonValue MapChapterWaveConfig::GetJson(int parentId, int id) const {
    JsonValue json;
    json.Add("parentId", parentId).Add("id", id);
    json.Add("waves", ArrayOf(waves, [](const MapEditorWave& wave) { return WaveJson(wave); }));
    json.Add("tower", PointsJson(tower));
    AddPlace(json, "mainHeroBirthPos", mainHeroBirthPos);
    AddPlace(json, "mainHeroBirthDir", mainHeroBirthDir);
    json.Add("birthTipsPosition", PointsJson(birthTipsPosition));
    json.Add("birthTipsDirction", PointsJson(birthTipsDirction));
    AddPlace(json, "assistTowerPosition", assistTowerPosition);
    return json;
}

void MapChapterWaveConfig::FillRow(StoryChapterWaveEntity& row) const {
    // A record without waves keeps the row's waves, so a wave that has only a tower in the editor
    // can still be played with the table's monsters.
    if (!waves.empty()) {
        // The record's marks were read from those of the row, which are replaced.
        row.clear_waves();
        row.clear_birthtipsposition();
        row.clear_birthtipsdirction();
    }
    for (const MapEditorWave& wave : waves) FillWave(*row.add_waves(), wave);
    // From here on, what the record lacks stays as the row has it. The row must therefore be
    // filled already, or be cleared by the caller where nothing of it may remain.
    FillPoints(row.mutable_tower(), tower);
    FillPlace(row.mutable_mainherobirthpos(), mainHeroBirthPos);
    FillPlace(row.mutable_mainherobirthdir(), mainHeroBirthDir);
    FillPoints(row.mutable_birthtipsposition(), birthTipsPosition);
    FillPoints(row.mutable_birthtipsdirction(), birthTipsDirction);
    FillPlace(row.mutable_assisttowerposition(), assistTowerPosition);
}

void MapRecords::Load() {
    // Nothing is cleared first: a record replaces the one with the same number, and if a number is
    // twice in the file, the later one stays.
    pathFile.Load(
        [&](const JsonValue& json) { paths[json.Get("id").GetInt()] = MapMonsterPathConfig(json); });
    waveFile.Load([&](const JsonValue& json) {
        waves[json.Get("parentId").GetInt()][json.Get("id").GetInt()] = MapChapterWaveConfig(json);
    });
}

void MapRecords::ReadTables() {
    for (const MapPathEntity& row : LoadTable<GameConfigMapPath>().root()) {
        paths[row.Id()] = MapMonsterPathConfig(row);
    }
    for (const StoryChapterWaveEntity& row : LoadTable<GameConfigChapterWave>().root()) {
        // An edited record with the same two numbers is overwritten as a whole, not merged.
        waves[row.ParentId()][row.Id()] = MapChapterWaveConfig(row);
    }
}

bool MapRecords::SavePaths() const { return pathFile.Save(GetPathJson()); }

bool MapRecords::SaveWaves() const { return waveFile.Save(GetMonsterWaveJson()); }

bool MapRecords::Save() const {
    // Both files are handed over together, so that a failure with one doesn't leave the other
    // replaced. SavePaths and SaveWaves each concern one file only.
    return EditorFile::SaveBoth(pathFile, GetPathJson(), waveFile, GetMonsterWaveJson());
}

JsonValue MapRecords::GetPathJson() const {
    return ArrayOf(paths, [](const auto& path) { return path.second.GetJson(path.first); });
}

JsonValue MapRecords::GetMonsterWaveJson() const {
    JsonValue array = JsonValue::Array();
    // The file is a flat list. Each record carries both of its numbers, from which Load builds the
    // two levels again.
    for (const auto& [parentId, chapter] : waves) {
        for (const auto& [id, wave] : chapter) array.Add(wave.GetJson(parentId, id));
    }
    return array;
}

void MapRecords::LayPathsOverTables() const {
    MonsterManager& rows = MonsterManager::Instance();
    for (const auto& [id, path] : paths) {
        const MapPathEntity* known = rows.GetMapPathConfigById(id);
        // Starting from a copy of the known row keeps the fields that the editor doesn't have. A
        // path that is new in the editor starts from an empty row.
        MapPathEntity row = known ? *known : MapPathEntity();
        // An empty row has no number yet, and the path would otherwise be laid under 0.
        row.set_id(id);
        path.FillRow(row);
        rows.SetMapPath(row);
    }
}

void MapRecords::LayOverTables() const {
    LayPathsOverTables();
    StoryManager& story = StoryManager::Instance();
    for (const auto& [parentId, chapter] : waves) {
        for (const auto& [id, wave] : chapter) {
            const StoryChapterWaveEntity* known = story.GetStoryChapterConfigByParentId(parentId, id);
            // A wave that no table has is left out, while a new path is added. The record has too
            // little for a whole row: the map's name, for one, comes only from the table.
            if (!known) continue;
            StoryChapterWaveEntity row = *known;
            wave.FillRow(row);
            // The monster manager takes the row first, and what it returns goes to the story
            // manager, so both are given the edited wave.
            story.SetWave(MonsterManager::Instance().SetChapterWave(row));
        }
    }
}

}  // namespace lordward
