/*
 * Draws rounded boxes and ellipses on the canvas in two ways. Boxes are built from cached white
 * masks that are cut into nine parts and coloured on the way to the screen. Ellipses are polygons
 * whose corners are computed, taken to the screen and then smoothed there. Both paths paint from
 * back to front: first the edge below the shape, then the fill, then the border. A silhouette is
 * one white piece that leaves out the edge and the border.
 */
#include <cmath>
#include <glm/common.hpp>

#include "engine/graphics/picture.h"
#include "engine/graphics/sdl_canvas.h"

namespace lordward {
namespace {

std::vector<glm::vec2> EllipseCorners(const Rect& area) {
    glm::vec2 half = area.Size() * 0.5f;
    // The number of corners follows the longer half axis: 50 pixels give 40 corners. Small
    // ellipses keep 16, and from 120 pixels on it stays at 96.
    int count = std::clamp(int(std::max(half.x, half.y) * 0.8f), 16, 96);
    std::vector<glm::vec2> corners;
    for (int i = 0; i < count; ++i) {
        float angle = 6.2831853f * i / count;
        corners.push_back(area.Center() + half * glm::vec2(std::cos(angle), std::sin(angle)));
    }
    return corners;
}

}  // namespace

void SdlCanvas::DrawShape(const Place& given, const Shape& shape, const PictureStyle& style) {
    Place place = given;
    // Whole pixels keep the sides of upright shapes sharp; turned shapes gain nothing from
    // rounding.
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
    VerticalColors colors(style, area, &shape.fill);
    // Corners can't be rounder than half the shorter side: an area of 40 by 20 with a radius of 30
    // gets 10.
    float radius = std::min(shape.radius * place.scale, std::min(area.Width(), area.Height()) / 2);
    float border = std::round(shape.borderWidth * place.scale),
          edge = std::round(shape.edgeHeight * place.scale);
    float softness = std::max(1.0f, shape.softness * place.scale);
    if (style.look == Look::Silhouette) {  // in one piece, so that it can be transparent
        return DrawMask(place, area, {SlicedMask::Fill, radius, softness}, colors.With(kWhite), fill);
    }
    if (edge > 0 && !style.pressed) {
        DrawMask(place, area, {SlicedMask::Edge, radius, edge}, colors.With(shape.edge), fill);
    }
    if (!shape.fill.empty()) {
        // The radius shrinks with the area, so that the fill's corners stay parallel to the
        // border's.
        float inset = border > 1 ? 1.0f : 0.0f;  // hides the rim of the fill under the border
        SlicedMask mask{SlicedMask::Fill, std::max(0.0f, radius - inset), softness};
        DrawMask(place, area.Grow(-inset), mask, colors, fill);
    }
    if (border > 0)
        DrawMask(place, area, {SlicedMask::Ring, radius, border}, colors.With(shape.border), fill);
}

void SdlCanvas::DrawMask(const Place& place, const Rect& area, SlicedMask mask, const VerticalColors& colors,
                         const FillRegion& fill) {
    // Steps of a quarter pixel let similar radii share one mask: 7.3 becomes 7.25.
    mask.radius = std::round(mask.radius * 4) / 4;
    const AtlasImage& image = images_.Mask(mask);
    // The sides of turned shapes are smoothed by one more pixel, from the clear border around the image.
    float more = place.upright ? 0 : 1;
    float out = mask.Outset() + more, below = mask.OutsetBelow() + more;
    // Only an Edge reaches further below than aside, so its lower corner is taller: with a width
    // of 4 it has 4 pixels more.
    float corner = mask.Corner() + more, cornerBelow = corner + below - out;
    Slices slices;
    slices.x = Slices::Cut(area.min.x - out, area.max.x + out, corner, corner, image.width + 2 * more, corner,
                           corner);
    slices.y = Slices::Cut(area.min.y - out, area.max.y + below, corner, cornerBelow, image.height + 2 * more,
                           corner, cornerBelow);
    // Cut counts from 0, but with the added border the source begins one pixel before the image,
    // at -1, and ends one pixel behind it.
    for (float& from : slices.x.from) from -= more;
    for (float& from : slices.y.from) from -= more;
    // The middle of a fill is solid and that of the other kinds is empty, so neither has to be
    // read from the image.
    slices.middle = mask.kind == SlicedMask::Fill ? Slices::Plain : Slices::Clear;
    DrawSlices(place, image, slices, colors, fill);
}

void SdlCanvas::DrawEllipse(const Place& place, const Shape& shape, const PictureStyle& style) {
    auto onScreen = [&](std::vector<glm::vec2> corners) {
        for (glm::vec2& corner : corners) corner = place.toScreen * corner;
        return corners;
    };
    VerticalColors colors(style, place.area, &shape.fill);
    std::vector<glm::vec2> rim = onScreen(EllipseCorners(place.area));
    float softness = std::max(1.0f, shape.softness * place.scale);
    if (style.look == Look::Silhouette) return FillSmooth(rim, colors.With(kWhite), softness);
    if (shape.edgeHeight > 0 && !style.pressed) {
        glm::vec2 down(0, shape.edgeHeight * place.scale);
        FillSmooth(onScreen(EllipseCorners({place.area.min + down, place.area.max + down})),
                   colors.With(shape.edge), 1);
    }
    float width = shape.borderWidth * place.scale;
    if (!shape.fill.empty()) {
        std::vector<glm::vec2> inside = width > 1 ? Offset(rim, -1) : rim;  // hides its rim under the border
        FillSmooth(inside, colors, softness);
    }
    if (width <= 0) return;
    VerticalColors solid = colors.With(shape.border), clear = solid.Clear();
    // Four outlines make three bands: a fade outside, the solid border and a fade inside. A width
    // of 4 puts them at 0.5, -0.5, -3.5 and -4.5 from the rim, so each fade is one pixel wide and
    // centred on its side of the border.
    std::vector<glm::vec2> rings[] = {Offset(rim, 0.5f), Offset(rim, -0.5f), Offset(rim, 0.5f - width),
                                      Offset(rim, -0.5f - width)};
    AddBand(rings[0], rings[1], clear, solid);
    AddBand(rings[1], rings[2], solid, solid);
    AddBand(rings[2], rings[3], solid, clear);
}

}  // namespace lordward
