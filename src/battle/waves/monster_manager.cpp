/*
 * Keeps lookup maps over the rows of three tables, with edited copies that can stand in for paths
 * and waves. Init points the maps at the loaded rows; SetMapPath and SetChapterWave redirect one
 * entry to a copy owned here. Clear empties only the lookup maps, so the copies live on but are no
 * longer found.
 */
#include "battle/waves/monster_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "foundation/text_format.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_map_path.pb.h"
#include "game_config_monster.pb.h"

namespace lordward {

template class ISingletonManager<MonsterManager>;

namespace {

// Id 12 under parent 3 gives "12_3", the form GetChapWaveConfigById expects.
std::string KeyOf(const StoryChapterWaveEntity& row) {
    return FormatText("{0}_{1}", row.Id(), row.ParentId());
}

// A second edit of the same key overwrites the existing copy in place, so pointers handed out
// earlier stay valid and show the new values.
template <class Rows, class Key, class Row>
const Row* Keep(Rows& rows, const Key& key, const Row& row) {
    auto& kept = rows[key];
    if (!kept) kept = std::make_unique<Row>();
    kept->CopyFrom(row);
    return kept.get();
}

}  // namespace

// Defined here because the header only declares the row types, and unique_ptr needs them complete
// to delete them.
MonsterManager::MonsterManager() = default;
MonsterManager::~MonsterManager() = default;

void MonsterManager::Init() {
    Clear();
    for (const MonsterEntity& row : LoadTable<GameConfigMonster>().root()) monsterDic_[row.Id()] = &row;
    for (const MapPathEntity& row : LoadTable<GameConfigMapPath>().root()) mapPathDic_[row.Id()] = &row;
    for (const StoryChapterWaveEntity& row : LoadTable<GameConfigChapterWave>().root()) {
        chapterWaveDic_[KeyOf(row)] = &row;
    }
}

void MonsterManager::SetMapPath(const MapPathEntity& row) {
    mapPathDic_[row.Id()] = Keep(editedPaths_, row.Id(), row);
}

const StoryChapterWaveEntity& MonsterManager::SetChapterWave(const StoryChapterWaveEntity& row) {
    return *(chapterWaveDic_[KeyOf(row)] = Keep(editedWaves_, KeyOf(row), row));
}

void MonsterManager::Clear() {
    monsterDic_.clear();
    mapPathDic_.clear();
    chapterWaveDic_.clear();
}

const MonsterEntity* MonsterManager::GetMonsterConfigById(int id) const {
    auto* row = Find(monsterDic_, id);
    return row ? *row : nullptr;
}

const MapPathEntity* MonsterManager::GetMapPathConfigById(int id) const {
    auto* row = Find(mapPathDic_, id);
    return row ? *row : nullptr;
}

const StoryChapterWaveEntity* MonsterManager::GetChapWaveConfigById(const std::string& id) const {
    auto* row = Find(chapterWaveDic_, id);
    return row ? *row : nullptr;
}

}  // namespace lordward
