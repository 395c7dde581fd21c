// Cameras of the scene that keep to the form of 16 to 9. On a narrower screen bars stay empty above and
// below. The interface needs none of this: it fits every screen.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class CameraFixedAspect : public Component {
  public:
    void OnCreate() override;
};

// On a wider screen it opens its view instead, so that the same part of the scene fills the height.
class AdjustCamera3D : public Component {
  public:
    float ManualWidth = 1280, ManualHeight = 720;
    float standardAspect = 1.777778f;
    float defaultFieldView = 12;
    FIELDS(Component, ManualWidth, ManualHeight, standardAspect, defaultFieldView)

    void FixCamaera();
    // The screen has another size now.
    void ReAdaptResolution() { FixCamaera(); }

    void OnStart() override { FixCamaera(); }
};

}  // namespace lordward
