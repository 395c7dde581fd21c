/*
 * Draws figures as upright pictures, along with their shadows. Both take the pose from the nearest
 * Animator above them, or a default pose without one, so a figure and its shadow fade together.
 * Model combines that pose with the side it faces and its own tint, then draws up to three layers
 * over each other: rim, picture and white flash. The picture and the turning side are kept between
 * frames.
 */
#include "engine/stage/model.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/animator.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(Model);
REGISTER_COMPONENT(Shadow);

namespace {

constexpr Color rim = Rgb(0xfff1b0);

Picture MakeShadow() {
    Picture picture;
    picture.hasShape = true;
    picture.shape.ellipse = true;
    picture.shape.fill = {{Rgb(0x0e1a0c, 0.42f), 0}};
    picture.shape.softness = 8;
    return picture;
}

}  // namespace

// Copies the table's picture once for each name and strips what a figure doesn't use. The name is
// set to the requested one afterwards, because the check above compares against it.
const Picture& Model::Look() {
    if (look_.name == picture) return look_;
    look_ = Pictures().Find(picture);
    look_.name = picture;
    // A shape remains only if there is neither a file nor a glyph to draw.
    look_.hasShape &= look_.file.empty() && look_.glyph.empty();
    look_.glyphSize = 1;
    look_.glyphShift = {0, 0};
    look_.head = {};
    return look_;
}

float Model::Form() {
    const Picture& look = Look();
    // Without a file the picture counts as square. A file of 200 by 100 gives 2.
    return look.file.empty() ? 1 : look.fileSize.x / look.fileSize.y;
}

Rect Model::Area() {
    // With a height of 1.7 and a square picture, x goes from -0.85 to 0.85; y goes from 0 to 1.7
    // if it stands, else from -0.85 to 0.85.
    const float foot = stands ? 0 : -height / 2, side = Form() * height / 2;
    return {{-side, foot}, {side, foot + height}};
}

float Model::Facing(const View& view) {
    Vector3 place = Owner()->Position();
    float ahead = view.Place(place + Owner()->Forward()).x - view.Place(place).x;
    // An object that faces almost straight towards or away from the viewer moves less than a tenth
    // of a unit sideways. It keeps its side then, so that it doesn't flicker between the two.
    float wanted =
        std::abs(ahead) < 0.1f * view.Unit(place) ? (facing_ > 0 ? 1.0f : -1.0f) : std::copysign(1.0f, ahead);
    if (facing_ == 0) facing_ = wanted;
    // Turns by 10 a second in real time, so going from -1 to 1 takes 0.2 seconds. The call stores
    // the time of drawing, and a second call in the same frame would hardly turn further.
    const auto turn = float(Time::Real() - std::exchange(drawnAt_, Time::Real())) * 10;
    facing_ += std::clamp(wanted - facing_, -turn, turn);
    return facing_;
}

void Model::Draw(Canvas& canvas, const View& view) {
    const Picture& look = Look();
    const Animator* animator = Owner()->GetAbove<Animator>();
    Pose pose = animator ? animator->CurrentPose() : Pose{};
    float side = Facing(view);

    PictureStyle style;
    style.tint = color.WithAlpha(color.a * pose.alpha * view.alpha);
    // Drawings look to the right, the glyphs of the emoji font to the left.
    style.flipX = (side > 0) == look.file.empty();
    if (grey) style.look = Look::Grey;
    style.fill = std::clamp(cutRate, 0.0f, 1.0f);
    style.stretch = true;

    Affine place = view.Upright(Owner()->World());
    Vector2 unit = Vector2(place.x.x, place.y.y) * height;
    // In parts of the height: sideways motion is mirrored with the side, and sinking lowers the
    // figure. A standing picture is set 0.03 lower, another by half its height to centre it.
    Vector2 offset = pose.offset * Vector2(side, 1) - Vector2(0, pose.sunk + (stands ? 0.03f : 0.5f));
    // The width shrinks in the middle of a turn, but not below 0.4, so the figure doesn't vanish
    // edge-on.
    Vector2 size = 100.0f * pose.size * Vector2(Form() * std::max(std::abs(side), 0.4f), 1);
    // A figure that moves has another size in each frame. With a scale the canvas stretches its picture a
    // little, and doesn't make it anew.
    Affine at = Affine::Place(place.origin + offset * unit, -pose.lean * side, unit / 100.0f);
    Rect area{{-size.x / 2, 0}, {size.x / 2, size.y}};

    bool isSinking = pose.sunk > 0;
    // Cuts off what has sunk below the foot line, the same 0.03 under the place as above. The clip
    // must be popped after the last layer.
    if (isSinking) canvas.PushClip({}, {{-1e4f, place.origin.y - 0.03f * unit.y}, {1e4f, 1e4f}});
    if (highlighted) {
        PictureStyle glow = style;
        glow.look = Look::Silhouette;
        // Leaves out color.a, so the rim stays visible on a faded model. It is drawn first and a
        // little larger, so that the picture covers all but its edge.
        glow.tint = rim.WithAlpha(0.85f * pose.alpha * view.alpha);
        canvas.DrawPicture(at, area.Grow(size.y * 0.06f), look, glow);
    }
    canvas.DrawPicture(at, area, look, style);
    float white = std::max(flash, pose.flash);
    if (white > 0) {
        style.look = Look::Silhouette;
        // Multiplied by the picture's alpha, so a flash of 0.5 on a figure at 0.8 gets 0.4.
        style.tint = kWhite.WithAlpha(white * style.tint.a);
        canvas.DrawPicture(at, area, look, style);
    }
    if (isSinking) canvas.PopClip();
}

void Shadow::Draw(Canvas& canvas, const View& view) {
    static const Picture shadow = MakeShadow();
    const Animator* animator = Owner()->GetAbove<Animator>();
    Pose pose = animator ? animator->CurrentPose() : Pose{};
    // The higher a figure is above the ground, the smaller its shadow.
    float unit = 1 / (1 + std::max(pose.offset.y, 0.0f));
    Affine at = view.Upright(Owner()->World()) * Affine::Place({0, 0}, 0, Vector2(width * unit / 100));
    PictureStyle style;
    style.tint = kWhite.WithAlpha(view.alpha * pose.alpha);
    canvas.DrawPicture(at, Rect::Centered({0, 4}, {100, 44}), shadow, style);
}

}  // namespace lordward
