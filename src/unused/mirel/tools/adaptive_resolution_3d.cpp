/*
 * Cuts the camera's viewport down to a centred part of the screen when its aspect, the long side
 * over the short one, leaves the range from minAspect to maxAspect.
 */
#include "unused/mirel/tools/adaptive_resolution_3d.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"
#include "foundation/qz_debug.h"

namespace lordward::Mirel::Tools {

REGISTER_COMPONENT(AdaptiveResolution3D);

void AdaptiveResolution3D::ReAdaptResolution() { Fit(Screen::Size()); }

void AdaptiveResolution3D::Fit(Vector2 screen) {
    auto* camera = Owner()->Get<Camera>();
    if (!camera) return;
    float aspect = std::max(screen.x, screen.y) / std::min(screen.x, screen.y);
    Debug::LogFormat("{0},{1},{2}", aspect, screen.x, screen.y);
    // One of the two bars, as a part of the screen.
    Vector2 bar(0, 0);
    // The long side is divided by the short one, so aspect is at least 1 and the default minAspect
    // of 1 gives no bar in y.
    if (aspect < minAspect) {
        bar.y = (1 - aspect / minAspect) / 2;
    } else if (aspect > maxAspect) {
        bar.x = (1 - maxAspect / aspect) / 2;
    }
    // Both corners are written on each call, so a bar from an earlier screen goes away.
    camera->viewportMin = bar;
    camera->viewportMax = Vector2(1, 1) - bar;
    if (fixType != None) camera->fieldOfView = fixType == FixAsHeight ? fieldOfView : fieldOfView / aspect;
}

}  // namespace lordward::Mirel::Tools
