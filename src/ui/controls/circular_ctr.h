#pragma once

#include "engine/ui/sprite.h"

namespace lordward {

// Cuts the picture of the sprite on its object round.
class CircularCtr : public Widget {
  public:
    // Call this when the sprite has got its size and its picture.
    void Set();

    void Draw(Canvas& canvas, const Affine& at, float alpha) override;

  private:
    Ref<Sprite> sprite_;
};

}  // namespace lordward
