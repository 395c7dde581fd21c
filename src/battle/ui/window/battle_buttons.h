#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The buttons of the running fight: its speed, auto battle and pause. Speed and auto battle open at some
// level of the player, and can be kept from one battle to the next.
class BattleButtons : public Component {
  public:
    Ref<Sprite> speedBtn, selfmotionBattleBtn;
    Ref<Label> speedLab, selfLab;
    Ref<SceneObject> speedLock, selfLock;
    FIELDS(Component, speedBtn, selfmotionBattleBtn, speedLab, selfLab, speedLock, selfLock)

    void ChangeSpeed();
    void OnSelfmotionBattle();
    // Sets the speed and its text for the tutorial.
    void SetSpeedBtnState(float scale, const std::string& text);

    // Prepares the buttons; can be called before they are first shown.
    void Init();

  private:
    void SetSpeedIcon(int step);
    void ShowAuto();

    int speedRatio_ = 1;
};

}  // namespace lordward
