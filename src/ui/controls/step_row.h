#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"

namespace lordward {

// A step on the way to something: its target with a bar, what it brings, and whether that can be taken. Lists
// show steps in the order of their states: what can be taken comes first.
class StepRow : public Component {
  public:
    enum State { Ready, Waiting, Taken };

    Ref<Sprite> ground;
    Ref<Label> targetLab, doneLab;
    Ref<Slider> bar;
    Ref<Grid> rewards;
    Ref<SceneObject> takeBtn, waitObj, takenObj;
    FIELDS(Component, ground, targetLab, doneLab, bar, rewards, takeBtn, waitObj, takenObj)

    static State StateOf(std::int64_t done, std::int64_t needed, bool isTaken);

    void Init(const std::string& target, std::int64_t done, std::int64_t needed, bool isTaken,
              const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake);
};

}  // namespace lordward
