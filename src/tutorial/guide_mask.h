#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Darkens the screen, all of it or around what a step points at.
class GuideMask : public Component {
  public:
    Ref<Widget> above, below, left, right;
    FIELDS(Component, above, below, left, right)

    // In the mask's own space; an empty hole darkens everything.
    void SetHole(const Rect& hole) { hole_ = hole; }
    void OnLateFrame() override;

  private:
    Rect hole_;
};

}  // namespace lordward
