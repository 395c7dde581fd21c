#include "battle/ui/bars/gauge.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(Gauge);

// Draws in the canvas' own units, so that rims and corners stay as thin as those of the interface.
void Gauge::Draw(Canvas& canvas, const View& view) {
    const Affine place = view.Upright(Owner()->World());
    const Vector2 unit(place.x.x, place.y.y);
    const Affine at = Affine::Place(place.origin);
    PictureStyle style;
    style.tint = kWhite.WithAlpha(view.alpha);
    style.stretch = true;
    if (!ground.empty())
        canvas.DrawPicture(at, Rect::Centered({0, 0}, size * unit), Pictures().Find(ground), style);
    const float part = std::clamp(cutRate, 0.0f, 1.0f);
    if (bar.empty() || part == 0) return;
    style.fill = part;
    canvas.DrawPicture(at, Rect::Centered({0, 0}, (size - 2 * rim) * unit), Pictures().Find(bar), style);
}

}  // namespace lordward
