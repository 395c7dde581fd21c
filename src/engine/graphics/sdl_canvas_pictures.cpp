#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/graphics/picture.h"
#include "engine/graphics/sdl_canvas.h"

namespace lordward {
namespace {

VerticalColors ColorsFor(const PictureStyle& style, const Rect& area,
                         const std::vector<Shape::Stop>* stops = nullptr) {
    return {area.min.y, area.max.y, style.tint, style.bottomTint.value_or(style.tint), style.look, stops};
}

VerticalColors Plain(VerticalColors colors, const std::vector<Shape::Stop>& color) {
    colors.stops = &color;
    return colors;
}

// A size near the wanted one, from a row with steps of about a tenth: pictures that grow or shrink are not
// drawn anew for each frame.
int CoarseSize(float pixels) {
    float step = std::exp2(std::floor(std::log2(std::max(pixels, 8.0f)))) / 8;
    return int(std::ceil(pixels / step) * step);
}

std::vector<glm::vec2> EllipseCorners(const Rect& area) {
    glm::vec2 half = area.Size() * 0.5f;
    int count = std::clamp(int(std::max(half.x, half.y) * 0.8f), 16, 96);
    std::vector<glm::vec2> corners;
    for (int i = 0; i < count; ++i) {
        float angle = 6.2831853f * i / count;
        corners.push_back(area.Center() + half * glm::vec2(std::cos(angle), std::sin(angle)));
    }
    return corners;
}

}  // namespace

SdlCanvas::Place SdlCanvas::PlaceFor(const Affine& at, const Rect& area, PictureStyle& style) const {
    Affine toPixels = ToPixels(at);
    float scale = std::sqrt(std::abs(toPixels.x.x * toPixels.y.y - toPixels.x.y * toPixels.y.x));
    if (std::abs(toPixels.x.y) + std::abs(toPixels.y.x) < 1e-4f * scale) {
        glm::vec2 a = toPixels * area.min, b = toPixels * area.max;
        style.flipX ^= toPixels.x.x < 0;
        style.flipY ^= toPixels.y.y > 0;
        return {{}, {glm::min(a, b), glm::max(a, b)}, scale, true, software_ || at.OnlyMoves()};
    }
    float unit = std::max(scale, 1e-6f);
    return {{toPixels.x / unit, -toPixels.y / unit, toPixels.origin},
            {{area.min.x * scale, -area.max.y * scale}, {area.max.x * scale, -area.min.y * scale}},
            scale,
            false,
            false};
}

void SdlCanvas::DrawPicture(const Affine& at, const Rect& area, const Picture& picture,
                            const PictureStyle& given) {
    if (picture.empty || given.tint.a <= 0 || given.fill <= 0) return;
    PictureStyle style = given;
    if (picture.grey && style.look == Look::Normal) style.look = Look::Grey;
    Place place = PlaceFor(at, area, style);
    if (place.scale <= 0 || !IsVisible(place.toScreen, place.area)) return;

    bool isFile = !picture.file.empty();
    if (picture.hasShape && !isFile) {
        if (style.pressed) {
            glm::vec2 sink(0, picture.shape.edgeHeight * place.scale);
            place.area = {place.area.min + sink, place.area.max + sink};
        }
        DrawShape(place, picture.shape, style);
    }
    if (isFile || !picture.glyph.empty()) DrawImage(place, picture, style);
}

void SdlCanvas::DrawShape(const Place& given, const Shape& shape, const PictureStyle& style) {
    Place place = given;
    if (place.upright) place.area = {glm::round(place.area.min), glm::round(place.area.max)};
    if (shape.ellipse) {
        DrawEllipse(place, shape, style);
    } else {
        DrawRounded(place, shape, style);
    }
}

void SdlCanvas::DrawRounded(const Place& place, const Shape& shape, const PictureStyle& style) {
    const Rect& area = place.area;
    FillRegion fill(style, area);
    VerticalColors colors = ColorsFor(style, area, &shape.fill);
    float radius = std::min(shape.radius * place.scale, std::min(area.Width(), area.Height()) / 2);
    float border = std::round(shape.borderWidth * place.scale);

    float edge = std::round(shape.edgeHeight * place.scale);
    if (edge > 0 && !style.pressed) {
        DrawMask(place, area, {SlicedMask::Edge, radius, edge}, Plain(colors, {{shape.edge, 0}}), fill);
    }
    if (!shape.fill.empty()) {
        // The rim of the fill hides under the border.
        float inset = border > 1 ? 1.0f : 0.0f;
        DrawMask(
            place, area.Grow(-inset),
            {SlicedMask::Fill, std::max(0.0f, radius - inset), std::max(1.0f, shape.softness * place.scale)},
            colors, fill);
    }
    if (border > 0)
        DrawMask(place, area, {SlicedMask::Ring, radius, border}, Plain(colors, {{shape.border, 0}}), fill);
}

void SdlCanvas::DrawMask(const Place& place, const Rect& area, SlicedMask mask, const VerticalColors& colors,
                         const FillRegion& fill) {
    mask.radius = std::round(mask.radius * 4) / 4;
    const AtlasImage& image = images_.Mask(mask);
    // The sides of turned shapes are smoothed by one more pixel, from the clear border around the image.
    float more = place.upright ? 0 : 1;
    float out = mask.Outset() + more, below = mask.OutsetBelow() + more;
    float corner = mask.Corner() + more, cornerBelow = corner + below - out;
    Slices slices;
    slices.x = Slices::Cut(area.min.x - out, area.max.x + out, corner, corner, image.width + 2 * more, corner,
                           corner);
    slices.y = Slices::Cut(area.min.y - out, area.max.y + below, corner, cornerBelow, image.height + 2 * more,
                           corner, cornerBelow);
    for (float& from : slices.x.from) from -= more;
    for (float& from : slices.y.from) from -= more;
    slices.middle = mask.kind == SlicedMask::Fill ? Slices::Plain : Slices::Clear;
    DrawSlices(place, image, slices, colors, fill);
}

void SdlCanvas::DrawSlices(const Place& place, const AtlasImage& image, const Slices& slices,
                           const VerticalColors& colors, const FillRegion& fill) {
    bool even = software_ && place.upright;
    std::vector<float> breaks = colors.Breaks(even);
    std::vector<Row>& rows = rows_;
    rows.clear();
    for (int part = 0; part < 3; ++part) {
        float begin = slices.y.to[part], end = slices.y.to[part + 1];
        if (end <= begin) continue;
        float from = slices.y.from[part], step = (slices.y.from[part + 1] - from) / (end - begin);
        rows.push_back({begin, from, part});
        for (float y : breaks) {
            if (y > begin && y < end) rows.push_back({y, from + (y - begin) * step, part});
        }
        rows.push_back({end, slices.y.from[part + 1], part});
    }
    for (size_t row = 1; row < rows.size(); ++row) {
        const Row &top = rows[row - 1], &bottom = rows[row];
        if (bottom.to <= top.to) continue;
        float middle = (top.to + bottom.to) / 2;
        SDL_Color topColor = ToBytes(colors.At(even ? middle : top.to));
        SDL_Color bottomColor = even ? topColor : ToBytes(colors.At(bottom.to));
        for (int part = 0; part < 3; ++part) {
            float left = slices.x.to[part], right = slices.x.to[part + 1];
            bool inMiddle = part == 1 && top.part == 1;
            if (right <= left || (inMiddle && slices.middle == Slices::Clear)) continue;
            if (inMiddle && even && slices.middle == Slices::Plain && fill.IsWhole()) {
                batch_.FillRect({left, top.to, right - left, bottom.to - top.to}, topColor);
                continue;
            }
            auto corner = [&](float x, float fromX, const Row& at, SDL_Color color) {
                return SDL_Vertex{{x, at.to},
                                  color,
                                  {(image.x + fromX) * image.texelX, (image.y + at.from) * image.texelY}};
            };
            float fromLeft = slices.x.from[part], fromRight = slices.x.from[part + 1];
            SDL_Vertex corners[] = {
                corner(left, fromLeft, top, topColor), corner(right, fromRight, top, topColor),
                corner(right, fromRight, bottom, bottomColor), corner(left, fromLeft, bottom, bottomColor)};
            fill.Cut(corners, [&](auto inside) { AddPlaced(place, image.texture, inside); });
        }
    }
}

void SdlCanvas::AddPlaced(const Place& place, SDL_Texture* texture, std::span<const SDL_Vertex> corners) {
    if (place.upright) return batch_.AddConvex(texture, corners);
    std::vector<SDL_Vertex> placed(corners.begin(), corners.end());
    for (SDL_Vertex& corner : placed) {
        glm::vec2 position = place.toScreen * glm::vec2(corner.position.x, corner.position.y);
        corner.position = {position.x, position.y};
    }
    batch_.AddConvex(texture, placed);
}

void SdlCanvas::DrawEllipse(const Place& place, const Shape& shape, const PictureStyle& style) {
    auto onScreen = [&](std::vector<glm::vec2> corners) {
        for (glm::vec2& corner : corners) corner = place.toScreen * corner;
        return corners;
    };
    VerticalColors colors = ColorsFor(style, place.area, &shape.fill);
    std::vector<glm::vec2> rim = onScreen(EllipseCorners(place.area));
    if (shape.edgeHeight > 0 && !style.pressed) {
        glm::vec2 down(0, shape.edgeHeight * place.scale);
        std::vector<Shape::Stop> edge{{shape.edge, 0}};
        FillSmooth(onScreen(EllipseCorners({place.area.min + down, place.area.max + down})),
                   Plain(colors, edge), 1);
    }
    float width = shape.borderWidth * place.scale;
    if (!shape.fill.empty()) {
        std::vector<glm::vec2> inside = width > 1 ? Offset(rim, -1) : rim;  // hides its rim under the border
        FillSmooth(inside, colors, std::max(1.0f, shape.softness * place.scale));
    }
    if (width <= 0) return;
    std::vector<Shape::Stop> border{{shape.border, 0}};
    VerticalColors solid = Plain(colors, border), clear = solid;
    clear.topTint.a = clear.bottomTint.a = 0;
    std::vector<glm::vec2> rings[] = {Offset(rim, 0.5f), Offset(rim, -0.5f), Offset(rim, 0.5f - width),
                                      Offset(rim, -0.5f - width)};
    AddBand(rings[0], rings[1], clear, solid);
    AddBand(rings[1], rings[2], solid, solid);
    AddBand(rings[2], rings[3], solid, clear);
}

void SdlCanvas::DrawImage(const Place& place, const Picture& picture, const PictureStyle& style) {
    glm::vec2 room = place.area.Size(), center = place.area.Center(), size = room;
    bool isFile = !picture.file.empty();
    if (!isFile) {
        float side = std::min(room.x, room.y);
        center += glm::vec2(picture.glyphShift.x, -picture.glyphShift.y) * side;
        size = style.stretch ? room * picture.glyphSize : glm::vec2(side * picture.glyphSize);
    } else if (!style.stretch && picture.slice <= 0) {
        size = picture.size * std::min(room.x / picture.size.x, room.y / picture.size.y);
    }
    if (size.x < 0.5f || size.y < 0.5f) return;

    glm::ivec2 pixels =
        place.steady ? glm::ivec2(glm::round(size)) : glm::ivec2(CoarseSize(size.x), CoarseSize(size.y));
    if (picture.slice > 0 && isFile) pixels = picture.size;
    const AtlasImage& image = images_.Picture(picture.file, picture.glyph, std::max(1, pixels.x),
                                              std::max(1, pixels.y), style.look);
    if (place.steady) size = glm::round(size);
    glm::vec2 low = center - size * 0.5f;
    if (place.steady) low = glm::round(low);

    float corner = isFile ? picture.slice : 0, drawn = corner * place.scale;
    Slices slices{Slices::Cut(low.x, low.x + size.x, drawn, drawn, image.width, corner, corner),
                  Slices::Cut(low.y, low.y + size.y, drawn, drawn, image.height, corner, corner)};
    if (style.flipX) std::reverse(std::begin(slices.x.from), std::end(slices.x.from));
    if (style.flipY) std::reverse(std::begin(slices.y.from), std::end(slices.y.from));

    if (software_ && !place.upright && corner == 0 && style.fill >= 1 && !style.bottomTint) {
        return DrawTurned(place, image, {low, low + size}, style, style.tint * picture.glyphColor);
    }

    PictureStyle tinted = style;
    tinted.tint = tinted.tint * picture.glyphColor;
    if (tinted.bottomTint) tinted.bottomTint = *tinted.bottomTint * picture.glyphColor;
    Rect area{low, low + size};
    VerticalColors colors = ColorsFor(tinted, area);
    colors.look = Look::Normal;  // the image has it already
    DrawSlices(place, image, slices, colors, FillRegion(style, place.area));
}

// Without a graphics card triangles have rough sides; turned copies are smooth.
void SdlCanvas::DrawTurned(const Place& place, const AtlasImage& image, const Rect& area,
                           const PictureStyle& style, const Color& tint) {
    batch_.Flush();
    glm::vec2 size = area.Size(), middle = place.toScreen * area.Center();
    // With the clear border around the image.
    glm::vec2 out = size / glm::vec2(image.width, image.height);
    SDL_Rect from{image.x - 1, image.y - 1, image.width + 2, image.height + 2};
    SDL_FRect to{middle.x - size.x / 2 - out.x, middle.y - size.y / 2 - out.y, size.x + 2 * out.x,
                 size.y + 2 * out.y};
    double angle = std::atan2(place.toScreen.x.y, place.toScreen.x.x) * 57.29577951;
    int flip = (style.flipX ? SDL_FLIP_HORIZONTAL : 0) | (style.flipY ? SDL_FLIP_VERTICAL : 0);
    SDL_Color color = ToBytes(tint);
    SDL_SetTextureColorMod(image.texture, color.r, color.g, color.b);
    SDL_SetTextureAlphaMod(image.texture, color.a);
    SDL_RenderCopyExF(renderer_.get(), image.texture, &from, &to, angle, nullptr, SDL_RendererFlip(flip));
    SDL_SetTextureColorMod(image.texture, 255, 255, 255);
    SDL_SetTextureAlphaMod(image.texture, 255);
}

}  // namespace lordward
