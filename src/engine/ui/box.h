// A plain rectangle of its colour: shades, lines, marks.
#pragma once

#include "engine/ui/widget.h"

namespace lordward {

class Box : public Widget {
  public:
    void Draw(Canvas& canvas, const Affine& at, float alpha) override;
};

}  // namespace lordward
