#pragma once

#include <map>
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

  private:
    std::map<int, const MonsterEntity*> monsterDic_;
    std::map<int, const MapPathEntity*> mapPathDic_;
    std::map<std::string, const StoryChapterWaveEntity*> chapterWaveDic_;
};

}  // namespace lordward
