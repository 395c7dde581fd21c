/*
 * Draws a text that is already laid out. DrawText skips what can't be seen, then draws the shadow
 * or outline, the letters above it and the inline pictures last. DrawGlyphs serves all the passes
 * over the letters: it fetches an image for each glyph at its size on the screen and draws it as a
 * single slice with a vertical gradient.
 */
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/graphics/sdl_canvas.h"
#include "engine/graphics/text_layout.h"

namespace lordward {
namespace {

constexpr float kBold = 0.035f;      // of the font size
constexpr float kLetterTop = 0.74f;  // where gradients begin, in font sizes above the base line

}  // namespace

void SdlCanvas::DrawText(const Affine& at, const TextLayout& text, const Color& tint) {
    if (tint.a <= 0) return;
    Affine toPixels = ToPixels(at);
    // Aligned lines may lie anywhere in the style's width, so the wider of the two is tested. The
    // text hangs down from y = 0, into negative values.
    glm::vec2 size(std::max(text.Size().x, text.Style().width), text.Size().y);
    if (!IsVisible(toPixels, {{0, -size.y}, {size.x, 0}})) return;

    const TextStyle& style = text.Style();
    if (style.effect == TextEffect::Shadow) DrawGlyphs(toPixels, text, tint, {0, -style.effectSize}, 0);
    if (style.effect == TextEffect::Outline) DrawGlyphs(toPixels, text, tint, {0, 0}, style.effectSize);
    DrawGlyphs(toPixels, text, tint, {0, 0}, -1);

    PictureStyle pictureStyle;
    for (const TextLayout::InlinePicture& picture : text.InlinePictures()) {
        // Pictures keep their own colours and take only the transparency of the tint.
        pictureStyle.tint = kWhite.WithAlpha(tint.a * picture.alpha);
        DrawPicture(at, picture.area, *picture.picture, pictureStyle);
    }
}

// `outline` is -1 for the letters themselves, otherwise the width of the rim around their dark copies.
void SdlCanvas::DrawGlyphs(const Affine& toPixels, const TextLayout& text, const Color& tint, glm::vec2 shift,
                           float outline) {
    const TextStyle& style = text.Style();
    // The root of the determinant is the mean scale, also for turned texts. Zero would break the
    // divisions below.
    float scale = std::sqrt(std::abs(toPixels.x.x * toPixels.y.y - toPixels.x.y * toPixels.y.x));
    if (scale <= 0) return;
    // Upright letters lie on whole rows of pixels; that keeps them sharp.
    bool upright = std::abs(toPixels.x.x - scale) + std::abs(toPixels.y.y + scale) < 1e-3f * scale;

    const FillRegion whole({}, {});
    for (const TextLayout::Glyph& glyph : text.Glyphs()) {
        // Colored glyphs have no dark copies.
        if (glyph.colored && outline >= 0) continue;
        float size = std::max(1.0f, std::round(glyph.size * scale * 4) / 4);
        glm::vec2 pen = toPixels * (glyph.position + shift);
        GlyphLook look{size, 0, style.bold ? size * kBold : 0, std::max(0.0f, outline) * scale};
        if (upright) {
            // Across, letters lie on quarters of a pixel: 10.6 becomes 10.5, of which 0.5 goes
            // into the image as its shift and 10 stays as the pen.
            pen = {std::round(pen.x * 4) / 4, std::round(pen.y)};
            look.shift = glyph.colored ? 0 : pen.x - std::floor(pen.x);
            pen.x = std::floor(pen.x);
        }
        const AtlasImage& image = images_.Glyph(glyph.font, glyph.index, look);
        if (!image.texture) continue;

        Color top = outline >= 0 ? style.effectColor.WithAlpha(style.effectColor.a * glyph.top.a) : glyph.top;
        Color bottom = outline >= 0 ? top : glyph.bottom;
        if (glyph.colored) top = bottom = kWhite.WithAlpha(glyph.top.a);
        // The image already has its final size, so the scale is divided out of the axes and only
        // the turn remains.
        Place place{{toPixels.x / scale, -toPixels.y / scale, pen}, {}, scale, upright, upright};
        // Upright glyphs are placed in screen pixels, turned ones relative to the pen, which the
        // transform adds.
        glm::vec2 origin = upright ? pen : glm::vec2(0, 0),
                  corner = origin + glm::vec2(image.left, -image.top);
        VerticalColors colors(origin.y - kLetterTop * size, origin.y, top * tint, bottom * tint);
        Slices slices{Slices::Whole(corner.x, corner.x + image.width, image.width),
                      Slices::Whole(corner.y, corner.y + image.height, image.height)};
        DrawSlices(place, image, slices, colors, whole);
    }
}

}  // namespace lordward
