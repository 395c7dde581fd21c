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
    Ref<SceneObject> takeBtn, goBtn, waitObj, takenObj;
    FIELDS(Component, ground, targetLab, doneLab, bar, rewards, takeBtn, goBtn, waitObj, takenObj)

    static State StateOf(std::int64_t done, std::int64_t needed, bool isTaken);

    void Init(const std::string& target, std::int64_t done, std::int64_t needed, bool isTaken,
              const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake);
    // For steps that wait for something else, too. Without a target number there is no bar.
    void Show(const std::string& target, State state, std::int64_t done, std::int64_t needed,
              const std::vector<Reward>& brings, Callback<void(SceneObject*)> onTake);
    // While the step waits, a button leads to where it is done.
    void SetWay(const std::string& text, Callback<void(SceneObject*)> onGo);
};

}  // namespace lordward
