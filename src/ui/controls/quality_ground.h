#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// What lies behind a thing of value: a ground, and rays if there are any, in the colour of its quality.
class QualityGround : public Component {
  public:
    Ref<Sprite> ground;
    OptionalRef<Sprite> rays;
    int quality = 1;
    FIELDS(Component, ground, rays, quality)

    void SetQuality(int newQuality);

    void OnCreate() override { SetQuality(quality); }
};

}  // namespace lordward
