/*
 * Draws a sprite's picture as a fan of triangles. Set takes over the sprite's size and disables
 * it, so that the uncut picture isn't drawn too; Draw still reads picture, colour and alpha from
 * it. Until Set has found a sprite, Draw does nothing.
 */
#include "ui/controls/circular_ctr.h"

#include <array>
#include <cmath>
#include <numbers>

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"

namespace lordward {

REGISTER_COMPONENT(CircularCtr);

namespace {

constexpr int corners = 48;

// Triangles from the middle to each side of the rim.
std::array<int, 3 * corners> MakeTriangles() {
    std::array<int, 3 * corners> indices{};
    for (int i = 0; i < corners; ++i) {
        auto at = static_cast<std::size_t>(3 * i);
        // Vertex 0 is the middle, so the first index of each triangle keeps its zero. Side 0 uses
        // 0, 1, 2; side 47 uses 0, 48, 1 and closes the rim.
        indices[at + 1] = i + 1;
        indices[at + 2] = (i + 1) % corners + 1;
    }
    return indices;
}

}  // namespace

void CircularCtr::Set() {
    sprite_ = Owner()->Get<Sprite>();
    if (!sprite_) return;
    SetSize(sprite_->Size());
    sprite_->SetEnabled(false);
}

void CircularCtr::Draw(Canvas& canvas, const Affine& at, float alpha) {
    if (!sprite_) return;
    const Picture& picture = Pictures().Find(sprite_->SpriteName(), sprite_->Atlas());
    // Only a picture with an image can be cut.
    if (picture.file.empty() && picture.glyph.empty()) return;
    static const auto triangles = MakeTriangles();
    Color tint = sprite_->GetColor().WithAlpha(alpha * sprite_->Alpha());
    std::array<Vertex, corners + 1> vertices;
    vertices[0] = {Area().Center(), {0.5f, 0.5f}, tint};
    for (int i = 0; i < corners; ++i) {
        float angle = static_cast<float>(i) * 2 * std::numbers::pi_v<float> / corners;
        Vector2 way(std::cos(angle) / 2, std::sin(angle) / 2);
        // The picture's y runs against the area's: at 90 degrees the corner is half the height
        // from the centre and takes the picture's y = 0.
        vertices[static_cast<std::size_t>(i) + 1] = {Area().Center() + way * Size(),
                                                     Vector2(0.5f + way.x, 0.5f - way.y), tint};
    }
    canvas.DrawTriangles(at, vertices, triangles, &picture);
}

}  // namespace lordward
