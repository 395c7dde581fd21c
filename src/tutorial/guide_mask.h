#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Darkens the screen, all of it or around the target of a step.
class GuideMask : public Component {
  public:
    Ref<Widget> above, below, left, right;
    FIELDS(Component, above, below, left, right)

    // The hole is in the mask's own space; an empty one darkens everything.
    void SetHole(const Rect& hole) { hole_ = hole; }
    void OnLateFrame() override;

  private:
    Rect hole_;
};

}  // namespace lordward
