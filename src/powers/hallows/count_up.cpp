/*
 * Moves the shown number towards its target frame by frame, with the step size and the pace both
 * derived from the distance.
 */
#include "powers/hallows/count_up.h"

#include <algorithm>
#include <cstdlib>

namespace lordward {

REGISTER_COMPONENT(CountUp);

void CountUp::Show(int value) {
    shown_ = target_ = value;
    label->SetText(std::to_string(value));
}

void CountUp::CountTo(int value) {
    constexpr int steps = 50;
    const int distance = std::abs(value - shown_);
    if (distance == 0) return;
    target_ = value;
    // A distance of 200 gives steps of 4 on every frame; a distance of 10 gives steps of 1 on
    // every fifth frame.
    step_ = std::max(distance / steps, 1);
    framesPerStep_ = std::max(steps / distance, 1);
    frame_ = 0;
}

void CountUp::OnFrame() {
    if (shown_ == target_ || ++frame_ % framesPerStep_ != 0) return;
    shown_ = shown_ < target_ ? std::min(shown_ + step_, target_) : std::max(shown_ - step_, target_);
    label->SetText(std::to_string(shown_));
}

}  // namespace lordward
