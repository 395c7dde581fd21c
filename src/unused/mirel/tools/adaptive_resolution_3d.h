#pragma once

#include "engine/core/component.h"

namespace lordward::Mirel::Tools {

// Fits its object's camera to the screen, with bars where the screen is too wide or too narrow.
class AdaptiveResolution3D : public Component {
  public:
    enum FixType { None, FixAsWeight, FixAsHeight };

    // The long side over the short one.
    float maxAspect = 2.5f;
    float minAspect = 1;
    float fieldOfView = 60;
    int fixType = None;
    FIELDS(Component, maxAspect, minAspect, fieldOfView, fixType)

    void ReAdaptResolution();
    void Fit(Vector2 screen);

    void OnCreate() override { ReAdaptResolution(); }
};

}  // namespace lordward::Mirel::Tools
