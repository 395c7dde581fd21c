/*
 * Draws a picture at its owner's place in the view. An oval shadow, if its alpha is above zero,
 * goes first, so that the drawing covers it. The view's alpha fades both.
 */
#include "engine/stage/prop.h"

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(Prop);

void Prop::Draw(Canvas& canvas, const View& view) {
    const Picture& drawing = Pictures().Find(picture);
    const Vector3 place = Owner()->Position();
    const Vector2 at = view.Place(place);
    // Canvas units for each unit of the drawing: with both scales at 1, a drawing 60 wide covers
    // one step along the world's x.
    const float size = (view.Place(place + Vector3(1, 0, 0)).x - at.x) * unit * scale * Owner()->Scale().x;
    if (shadow.a > 0) {
        Picture oval;
        oval.hasShape = true;
        oval.shape.ellipse = true;
        oval.shape.fill = {{shadow.WithAlpha(shadow.a * view.alpha), 0}};
        const Vector2 area = Vector2(0.62f, 0.14f) * drawing.size.x * size;
        canvas.DrawPicture(Affine::Place(at), Rect::Centered({area.x * 0.08f, 0}, area), oval);
    }
    const Vector2 stands = foot == Vector2(0) ? Vector2(drawing.size.x / 2, drawing.size.y) : foot;
    // Mirroring moves the foot to the other side: at 40 of 100 it goes to 60.
    const float left = isMirrored ? drawing.size.x - stands.x : stands.x;
    const Rect area{Vector2(-left, stands.y - drawing.size.y) * size,
                    Vector2(drawing.size.x - left, stands.y) * size};
    PictureStyle style;
    style.tint = kWhite.WithAlpha(view.alpha);
    style.flipX = isMirrored;
    canvas.DrawPicture(Affine::Place(at), area, drawing, style);
}

}  // namespace lordward
