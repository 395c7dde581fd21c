#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// On the story map: the reward for all stars of the furthest chapter, and the next one.
class StoryTargetRewardCtrl : public Component {
  public:
    Ref<Label> starLab, currentTitle, currentDesc, nextTitle;
    Ref<SceneObject> currentReward, currentCell, nextReward, nextCell, rewardEffect;
    FIELDS(Component, starLab, currentTitle, currentDesc, nextTitle, currentReward, currentCell, nextReward,
           nextCell, rewardEffect)

    void UpdateState();

    void OnCreate() override;

  private:
    void OnClickCurrentReward();
};

}  // namespace lordward
