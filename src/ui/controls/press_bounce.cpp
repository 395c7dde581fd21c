/*
 * Shrinks its object to 94% quickly on press and returns it to full size more slowly on release.
 */
#include "ui/controls/press_bounce.h"

#include "engine/ui/widget_tween.h"

namespace lordward {

REGISTER_COMPONENT(PressBounce);

void PressBounce::OnPress(bool down) {
    const float scale = down ? 0.94f : 1;
    TweenScale& tween = TweenScale::Begin(Owner(), down ? 0.06f : 0.22f, {scale, scale, 1});
    tween.curve = down ? "out" : "out-back";
}

}  // namespace lordward
