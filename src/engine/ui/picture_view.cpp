/*
 * Draws a picture that a subclass finds. The pointer to it is kept from the first look-up until
 * PictureChanged clears it, so a subclass must call that whenever FindPicture would give another
 * answer.
 */
#include "engine/ui/picture_view.h"

#include <algorithm>

#include "engine/graphics/picture.h"
#include "engine/graphics/picture_table.h"

namespace lordward {

void PictureView::SetFlip(bool horizontally, bool vertically) {
    flipX_ = horizontally;
    flipY_ = vertically;
}

void PictureView::SetGradient(const Color& top, const Color& bottom) {
    gradient_ = true;
    top_ = top;
    bottom_ = bottom;
}

const Picture& PictureView::GetPicture() const {
    if (!picture_) picture_ = &FindPicture();
    return *picture_;
}

// An empty picture has no size to offer, so the widget keeps the one it has.
Vector2 PictureView::NaturalSize() const { return GetPicture().empty ? Size() : GetPicture().size; }

Vector2 PictureView::ShiftBelow() const {
    if (!pressed_) return {0, 0};
    return {0, -GetPicture().shape.edgeHeight};
}

const Picture& PictureView::ShownPicture() const {
    const Picture& own = GetPicture();
    return look_ == Look::Grey && !own.unusable.empty() ? Pictures().Find(own.unusable) : own;
}

void PictureView::Draw(Canvas& canvas, const Affine& at, float alpha) {
    const Picture& picture = ShownPicture();
    if (picture.empty) return;
    Color tint = GetColor().WithAlpha(alpha);
    PictureStyle style{
        .tint = gradient_ ? tint * top_ : tint,
        .look = &picture == &GetPicture() ? look_ : Look::Normal,
        .fill = std::clamp(fill_, 0.0f, 1.0f),
        .fillMethod = fillMethod_,
        .flipX = flipX_,
        .flipY = flipY_,
        .pressed = pressed_,
        .stretch = stretch_,
    };
    if (gradient_) style.bottomTint = tint * bottom_;
    canvas.DrawPicture(at, Area(), picture, style);
}

}  // namespace lordward
