#pragma once

#include <vector>

#include "engine/core/component.h"
#include "tools/map/map_records.h"

namespace lordward {

// Walks a path of the editor and is gone at its end.
class MapAI_Monster : public Component {
  public:
    float moveSpeed = 0;
    std::vector<Vector3> pathNodes;

    void OnFrame() override;

  private:
    std::size_t index_ = 0;  // of the point that it walks to
};

// Sends the monsters of the chosen story wave along the edited paths, as the battle would.
class MapEditorMonsterMgr : public Component {
  public:
    void ShowResult();

  private:
    Routine SendWaves(std::vector<MapEditorWave> waves);
    Routine CreatMonsters();
    bool CreatMonster() const;

    // All monsters that are still to come belong to the newest wave.
    MapEditorWave curConfig_;
    int curIndex_ = 0;
};

}  // namespace lordward
