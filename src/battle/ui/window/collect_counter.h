#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A counter for what flies to it from the field: the gold of the trial story, or the score of the hero trial.
class CollectCounter : public Component {
  public:
    Ref<Sprite> goldIcon;
    Ref<Label> goldNumLab;
    Ref<SceneObject> goldEffect;
    FIELDS(Component, goldIcon, goldNumLab, goldEffect)

    void Show(const std::string& sprite);
    void SetTrialGlodNum(int amount);
    // Shows the battle's total, which includes what is still on its way.
    void ShowTotal(int total);
    void Reset();

  private:
    int tempGoldNum_ = 0;
    bool isTotal_ = false;
};

}  // namespace lordward
