/*
 * Fills the widget's area with its colour at the given alpha.
 */
#include "engine/ui/box.h"

#include "engine/graphics/canvas.h"

namespace lordward {

REGISTER_COMPONENT(Box);

void Box::Draw(Canvas& canvas, const Affine& at, float alpha) {
    canvas.FillRect(at, Area(), GetColor().WithAlpha(alpha));
}

}  // namespace lordward
