#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"

namespace lordward {

// A camp of the time temple: the player's progress, the rewards of the next wave, and the time until the camp
// opens.
class TimeTempleItem : public Component {
  public:
    Ref<Sprite> bgTexture;
    Ref<Label> nameLab, curLevelLab, rewardTitleLab;
    Ref<Grid> grid;
    Ref<SceneObject> lockObj;
    Ref<Countdown> openLab;
    FIELDS(Component, bgTexture, nameLab, curLevelLab, rewardTitleLab, grid, lockObj, openLab)

    void Init(int type, Callback<void()> onOpen);

    void OnCreate() override;

  private:
    int type_ = 0;
    bool isOpen_ = false;
};

}  // namespace lordward
