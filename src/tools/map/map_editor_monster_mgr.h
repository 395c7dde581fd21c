#pragma once

#include <vector>

#include "engine/core/component.h"
#include "tools/map/map_records.h"

namespace lordward {

// A monster that walks a path of the editor and ends with it.
class MapAI_Monster : public Component {
  public:
    float moveSpeed = 0;
    std::vector<Vector3> pathNodes;

    void OnFrame() override;

  private:
    std::size_t index_ = 0;  // the next point of the path
};

// Sends the monsters of the chosen story wave along the edited paths, as the battle would.
class MapEditorMonsterMgr : public Component {
  public:
    void ShowResult();

  private:
    Routine SendWaves(std::vector<MapEditorWave> waves);
    Routine CreatMonsters();
    bool CreatMonster() const;

    // The newest wave, to which all monsters that are still to come belong.
    MapEditorWave curConfig_;
    int curIndex_ = 0;
};

}  // namespace lordward
