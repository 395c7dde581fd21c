/*
 * Fits a camera to the screen's aspect, by shrinking its viewport to a centred band or by setting
 * its field of view.
 */
#include "unused/fixed_aspect.h"

#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"

namespace lordward {

REGISTER_COMPONENT(CameraFixedAspect);
REGISTER_COMPONENT(AdjustCamera3D);

namespace {

// A 16 to 9 picture fills aspect * 9 / 16 of the height, and the rest is halved. At 4 to 3 that is
// 0.75, so the view runs from 0.125 to 0.875.
void Letterbox(Camera& camera, float aspect) {
    float bar = (1 - aspect * 9 / 16) / 2;
    camera.viewportMin = {0, bar};
    camera.viewportMax = {1, 1 - bar};
}

}  // namespace

void CameraFixedAspect::OnCreate() {
    // A screen twice as wide as high, or more, shows the whole picture.
    if (static_cast<int>(Screen::Aspect()) != 2) Letterbox(*Owner()->Get<Camera>(), Screen::Aspect());
}

void AdjustCamera3D::FixCamaera() {
    auto* camera = Owner()->Get<Camera>();
    if (Screen::Aspect() < standardAspect) {
        Letterbox(*camera, Screen::Aspect());
    } else {
        camera->fieldOfView = std::round(ManualWidth / Screen::Aspect()) / ManualHeight * defaultFieldView;
    }
}

}  // namespace lordward
