#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The ground behind a thing of value, in the colour of its quality.
class QualityGround : public Component {
  public:
    Ref<Sprite> ground;
    int quality = 1;
    FIELDS(Component, ground, quality)

    void SetQuality(int newQuality);
    static Color ColorOf(int quality);

    void OnCreate() override { SetQuality(quality); }
};

}  // namespace lordward
