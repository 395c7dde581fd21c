/*
 * Places a picture, then draws its shape and on top of it its file or glyph. PlaceFor settles
 * pixels, flips and whether the place is turned; DrawImage picks the size to ask the image cache
 * for and cuts the image into three by three slices; DrawSlices colours them and passes them
 * through AddPlaced to the batch. `rows_` is scratch space that CutRows refills for each image, so
 * it holds nothing between calls.
 */
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/graphics/picture.h"
#include "engine/graphics/sdl_canvas.h"

namespace lordward {
namespace {

// Up to this side, in units, a place shows only the head of a figure.
constexpr float kSmallPlace = 96;

// A head that is cut out of a figure fades where the body would begin: below, or above when the figure stands
// on its head.
const std::vector<Shape::Stop>& HeadFade(bool isUpsideDown) {
    // The stops run from the top edge at 0 to the bottom edge at 1. The second list mirrors the
    // first, so its solid part begins at 1 - 0.86 = 0.14.
    static const std::vector<Shape::Stop> below{{kWhite, 0}, {kWhite, 0.86f}, {kWhite.WithAlpha(0), 1}};
    static const std::vector<Shape::Stop> above{{kWhite.WithAlpha(0), 0}, {kWhite, 0.14f}, {kWhite, 1}};
    return isUpsideDown ? above : below;
}
constexpr float kSideFade = 0.1f;  // and at its sides, over this part of its width

// A size near the wanted one, from a row with steps of about a tenth: pictures that grow or shrink are not
// drawn anew for each frame.
int CoarseSize(float pixels) {
    // The step is an eighth of the power of two at or below the size: 100 pixels give 64 / 8 = 8
    // and round up to 104. Rounding up means the image is shrunk and not blown up. Sizes below 8
    // use steps of one pixel.
    float step = std::exp2(std::floor(std::log2(std::max(pixels, 8.0f)))) / 8;
    return int(std::ceil(pixels / step) * step);
}

}  // namespace

SdlCanvas::Place SdlCanvas::PlaceFor(const Affine& at, const Rect& area, PictureStyle& style) const {
    Affine toPixels = ToPixels(at);
    // The root of the determinant is the geometric mean of both axes, and it ignores turns and
    // flips.
    float scale = std::sqrt(std::abs(toPixels.x.x * toPixels.y.y - toPixels.x.y * toPixels.y.x));
    // A scale of zero can't pass this test, so it takes the path for turned places, where `unit`
    // guards the division. DrawPicture then drops it.
    if (std::abs(toPixels.x.y) + std::abs(toPixels.y.x) < 1e-4f * scale) {
        glm::vec2 a = toPixels * area.min, b = toPixels * area.max;
        // Sorting the corners loses any mirroring, so it moves into the style, where it cancels a
        // flip that was asked for already. The y axis is normally negative here, which is why a
        // positive one means upside down.
        style.flipX ^= toPixels.x.x < 0;
        style.flipY ^= toPixels.y.y > 0;
        return {{}, {glm::min(a, b), glm::max(a, b)}, scale, true, at.OnlyMoves()};
    }
    float unit = std::max(scale, 1e-6f);
    // The area already carries the scale, so the axes are divided by it, and y is negated on both
    // sides to make it point down: at scale 2 an area from (0, 0) to (10, 5) becomes (0, -10) to
    // (20, 0).
    return {{toPixels.x / unit, -toPixels.y / unit, toPixels.origin},
            {{area.min.x * scale, -area.max.y * scale}, {area.max.x * scale, -area.min.y * scale}},
            scale,
            false,
            false};
}

void SdlCanvas::DrawPicture(const Affine& at, const Rect& area, const Picture& picture,
                            const PictureStyle& given) {
    if (picture.empty || given.tint.a <= 0 || given.fill <= 0) return;
    // A copy is needed because PlaceFor writes flips into it.
    PictureStyle style = given;
    if (picture.grey && style.look == Look::Normal) style.look = Look::Grey;
    Place place = PlaceFor(at, area, style);
    if (place.scale <= 0 || !IsVisible(place.toScreen, place.area)) return;

    if (picture.hasShape) {
        if (style.pressed) {
            // A pressed picture sinks by the height of its edge. The place itself moves, so the
            // image drawn below goes along with the shape.
            glm::vec2 sink(0, picture.shape.edgeHeight * place.scale);
            place.area = {place.area.min + sink, place.area.max + sink};
        }
        DrawShape(place, picture.shape, style);
    }
    if (!picture.file.empty() || !picture.glyph.empty()) DrawImage(place, picture, style);
}

// Cuts the three rows of slices again where the colours between them bend.
void SdlCanvas::CutRows(const Slices::Side& side, const std::vector<float>& breaks) {
    rows_.clear();
    for (int part = 0; part < 3; ++part) {
        float begin = side.to[part], end = side.to[part + 1], from = side.from[part];
        if (end <= begin) continue;
        // The source moves evenly with the target: 0 to 10 shown at 10 to 30 with a break at 20
        // gives the rows 10 to 20 from 0 to 5, and 20 to 30 from 5 to 10. A flipped side has a
        // negative step. The breaks must rise, as one at or before `last` is passed over.
        float step = (side.from[part + 1] - from) / (end - begin), last = begin;
        auto add = [&](float to) {
            rows_.push_back({last, to, from + (last - begin) * step, from + (to - begin) * step, part});
            last = to;
        };
        for (float y : breaks) {
            if (y > last && y < end) add(y);
        }
        add(end);
    }
}

void SdlCanvas::DrawSlices(const Place& place, const AtlasImage& image, const Slices& slices,
                           const VerticalColors& colors, const FillRegion& fill) {
    CutRows(slices.y, colors.Breaks());
    for (const Row& row : rows_) {
        const SDL_Color above = ToBytes(colors.At(row.top)), below = ToBytes(colors.At(row.bottom));
        float v0 = (image.y + row.fromTop) * image.texelY, v1 = (image.y + row.fromBottom) * image.texelY;
        for (int part = 0; part < 3; ++part) {
            float left = slices.x.to[part], right = slices.x.to[part + 1];
            // Only the slice in the very centre can be clear or plain; the eight around it are
            // drawn from the image.
            Slices::Middle drawn = part == 1 && row.part == 1 ? slices.middle : Slices::Drawn;
            if (right <= left || drawn == Slices::Clear) continue;
            SDL_Texture* texture = parts_ && drawn == Slices::Plain ? nullptr : image.texture;
            float u0 = (image.x + slices.x.from[part]) * image.texelX;
            float u1 = (image.x + slices.x.from[part + 1]) * image.texelX;
            SDL_Vertex corners[] = {{{left, row.top}, above, {u0, v0}},
                                    {{right, row.top}, above, {u1, v0}},
                                    {{right, row.bottom}, below, {u1, v1}},
                                    {{left, row.bottom}, below, {u0, v1}}};
            // Corners go clockwise from the upper left, so 0 and 3 are the outer edge of the left
            // column, and 1 and 2 that of the right one.
            if (slices.fadesAside && part == 0) corners[0].color.a = corners[3].color.a = 0;
            if (slices.fadesAside && part == 2) corners[1].color.a = corners[2].color.a = 0;
            fill.Cut(corners, [&](auto inside) { AddPlaced(place, texture, inside); });
        }
    }
}

void SdlCanvas::AddPlaced(const Place& place, SDL_Texture* texture, std::span<const SDL_Vertex> corners) {
    // Corners of an upright place are pixels of the screen already.
    if (place.upright) return batch_.AddConvex(texture, corners);
    std::vector<SDL_Vertex> placed(corners.begin(), corners.end());
    for (SDL_Vertex& corner : placed) {
        glm::vec2 position = place.toScreen * glm::vec2(corner.position.x, corner.position.y);
        corner.position = {position.x, position.y};
    }
    batch_.AddConvex(texture, placed);
}

void SdlCanvas::DrawImage(const Place& place, const Picture& picture, const PictureStyle& style) {
    glm::vec2 room = place.area.Size(), size = room * picture.glyphSize;
    // The shift is a part of the shorter side and points up, hence the minus.
    glm::vec2 center = place.area.Center() +
                       glm::vec2(picture.glyphShift.x, -picture.glyphShift.y) * std::min(room.x, room.y);
    bool isFile = !picture.file.empty();
    bool isHead = !picture.head.IsEmpty() && std::min(room.x, room.y) <= kSmallPlace * place.scale;
    if (!style.stretch && picture.slice <= 0) {
        // Proportions are kept by fitting the form into the room: a file of 200 by 100 in 50 by 50
        // becomes 50 by 25. Glyphs and heads count as square.
        glm::vec2 form = isFile && !isHead ? picture.fileSize : glm::vec2(1);
        size = form * std::min(size.x / form.x, size.y / form.y);
    }
    if (size.x < 0.5f || size.y < 0.5f) return;

    glm::ivec2 pixels =
        place.steady ? glm::ivec2(glm::round(size)) : glm::ivec2(CoarseSize(size.x), CoarseSize(size.y));
    // The slice is measured in pixels of the file, so the file is asked for at its own size.
    if (picture.slice > 0 && isFile) pixels = picture.fileSize;
    AtlasImage image = isHead ? DrawHead(picture, pixels, style.look)
                              : images_.Picture(picture.file, picture.glyph, std::max(1, pixels.x),
                                                std::max(1, pixels.y), style.look);
    if (!image.texture) return;
    // Whole pixels for size and corner keep an image that was made at exactly this size sharp.
    if (place.steady) size = glm::round(size);
    glm::vec2 low = center - size * 0.5f;
    if (place.steady) low = glm::round(low);

    // A corner of 12 file pixels covers 12 units, which is 18 pixels at scale 1.5, however large
    // the picture gets.
    float corner = isFile ? picture.slice : 0, drawn = corner * place.scale;
    Slices slices{Slices::Cut(low.x, low.x + size.x, drawn, drawn, image.width, corner, corner),
                  Slices::Cut(low.y, low.y + size.y, drawn, drawn, image.height, corner, corner)};
    if (!place.upright && !isHead && corner == 0) {
        slices = {Slices::WithBorder(low.x, low.x + size.x, image.width),
                  Slices::WithBorder(low.y, low.y + size.y, image.height)};
    }
    if (isHead) {
        slices.x = Slices::Cut(low.x, low.x + size.x, size.x * kSideFade, size.x * kSideFade, image.width,
                               image.width * kSideFade, image.width * kSideFade);
        slices.fadesAside = true;
    }
    // Only the source runs backwards; the slices stay where they are on the screen.
    if (style.flipX) std::reverse(std::begin(slices.x.from), std::end(slices.x.from));
    if (style.flipY) std::reverse(std::begin(slices.y.from), std::end(slices.y.from));

    Color tint = style.tint * picture.glyphColor;
    PictureStyle colored;
    colored.tint = tint;
    colored.bottomTint = style.bottomTint ? *style.bottomTint * picture.glyphColor : tint;
    // The colours span the image itself, while the fill below is measured over the whole place, so
    // image and shape are cut at the same line.
    VerticalColors colors(colored, {low, low + size}, isHead ? &HeadFade(style.flipY) : nullptr);
    DrawSlices(place, image, slices, colors, FillRegion(style, place.area));
}

// The head of a figure, as a part of the whole.
AtlasImage SdlCanvas::DrawHead(const Picture& picture, glm::ivec2 pixels, Look look) {
    // The whole figure is asked for at the size that gives its head the wanted pixels: a head of
    // 100 by 100 in a file of 200 by 400, wanted at 50 by 50, needs the figure at 100 by 200.
    glm::vec2 scale = glm::vec2(pixels) / picture.head.Size();
    glm::ivec2 whole = glm::max(glm::ivec2(picture.fileSize * scale), 1);
    AtlasImage image = images_.Picture(picture.file, {}, whole.x, whole.y, look);
    // The image may have come in another size than was asked for.
    const glm::vec2 part = glm::vec2(image.width, image.height) / glm::vec2(whole);
    const glm::ivec2 corner = picture.head.min * scale * part, size = glm::vec2(pixels) * part;
    image.x += corner.x;
    image.y += corner.y;
    // Rounding must not let the part reach past the figure into its neighbours in the atlas.
    image.width = std::min(size.x, image.width - corner.x);
    image.height = std::min(size.y, image.height - corner.y);
    return image;
}

}  // namespace lordward
