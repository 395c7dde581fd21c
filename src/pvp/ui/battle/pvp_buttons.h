#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Skips a battle between players, plays it faster, and opens the comments of others on it. The play may lock
// the first two buttons up to a level.
class PvpButtons : public Component {
  public:
    Ref<Grid> rightGrid;
    Ref<Sprite> stopBtn, speedBtn, msgDMBtn;
    Ref<SceneObject> stopLock, speedLock;
    Ref<Label> speedLab;
    FIELDS(Component, rightGrid, stopBtn, speedBtn, msgDMBtn, stopLock, speedLock, speedLab)

    void SetData();
    void SetTimeScale(int timeScale);
    void SetMsgDMState();

    void OnStop();
    void OnSpeed();
    void OnMsgDM();

  private:
    int timeScale_ = 1;
};

}  // namespace lordward
