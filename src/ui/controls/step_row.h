#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"

namespace lordward {

// A step on the way to something: its target with a bar, its rewards, and whether they can be taken. Lists
// show steps in the order of their states: those with rewards to take come first.
class StepRow : public Component {
  public:
    enum State { Ready, Waiting, Taken };

    Ref<Sprite> ground;
    Ref<Label> targetLab, doneLab;
    Ref<Slider> bar;
    Ref<Grid> rewards;
    Ref<SceneObject> takeBtn, goBtn, waitObj, takenObj;
    FIELDS(Component, ground, targetLab, doneLab, bar, rewards, takeBtn, goBtn, waitObj, takenObj)

    static State StateOf(std::int64_t done, std::int64_t needed, bool isTaken);

    void Init(const std::string& target, std::int64_t done, std::int64_t needed, bool isTaken,
              const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake);
    // For steps that depend on something else, too. Without a target number there is no bar.
    void Show(const std::string& target, State state, std::int64_t done, std::int64_t needed,
              const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake);
    // While the step isn't reached, a button leads to the place where the player can work on it.
    void SetWay(const std::string& text, Callback<void(SceneObject*)> onGo);
};

}  // namespace lordward
