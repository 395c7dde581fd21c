#pragma once

#include <map>
#include <memory>
#include <string>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class MapPathEntity;
class MonsterEntity;
class StoryChapterWaveEntity;

namespace lordward {

// The rows of monsters, of their paths and of the story's waves; none for what is unknown.
class MonsterManager : public ISingletonManager<MonsterManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    const MonsterEntity* GetMonsterConfigById(int id) const;
    const MapPathEntity* GetMapPathConfigById(int id) const;
    // By "wave_parent".
    const StoryChapterWaveEntity* GetChapWaveConfigById(const std::string& id) const;

    // What designers have made of a row takes its place until the tables are loaded again.
    void SetMapPath(const MapPathEntity& row);
    const StoryChapterWaveEntity& SetChapterWave(const StoryChapterWaveEntity& row);

    MonsterManager();
    ~MonsterManager() override;

  private:
    std::map<int, const MonsterEntity*> monsterDic_;
    std::map<int, const MapPathEntity*> mapPathDic_;
    std::map<std::string, const StoryChapterWaveEntity*> chapterWaveDic_;
    // Others may still hold them after that.
    std::map<int, std::unique_ptr<MapPathEntity>> editedPaths_;
    std::map<std::string, std::unique_ptr<StoryChapterWaveEntity>> editedWaves_;
};

}  // namespace lordward
