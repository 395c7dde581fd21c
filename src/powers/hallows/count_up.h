#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A number that moves to its new value in at most fifty steps.
class CountUp : public Component {
  public:
    Ref<Label> label;
    FIELDS(Component, label)

    // Shows a value at once, or counts up to it.
    void Show(int value);
    void CountTo(int value);

    void OnFrame() override;

  private:
    int shown_ = 0;
    int target_ = 0;
    int step_ = 1;
    int framesPerStep_ = 1;
    int frame_ = 0;
};

}  // namespace lordward
