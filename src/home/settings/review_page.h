#pragma once

#include <memory>

#include "engine/ui/widgets.h"

namespace lordward {

class ObjectPool;

// A reward for a review: the first press leads to the store, the next one takes the reward.
class ReviewPage : public Component {
  public:
    Ref<Grid> reviewRewardGrid;
    Ref<SceneObject> reviewBtn, reviewGetBtn;
    Ref<Label> reviewBtnLab;
    FIELDS(Component, reviewRewardGrid, reviewBtn, reviewGetBtn, reviewBtnLab)

    void OnStart() override;
    void OnShow() override;

  private:
    void ShowStatus();
    void Review();
};

}  // namespace lordward
