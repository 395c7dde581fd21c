#pragma once

#include "engine/ui/sprite.h"

namespace lordward {

// Shows the picture of the sprite on its object cut round.
class CircularCtr : public Widget {
  public:
    // The sprite has got its size and its picture.
    void Set();

    void Draw(Canvas& canvas, const Affine& at, float alpha) override;

  private:
    Ref<Sprite> sprite_;
};

}  // namespace lordward
