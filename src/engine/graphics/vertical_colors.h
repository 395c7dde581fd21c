#pragma once

#include <vector>

#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"

namespace lordward {

// The colour at each height of a picture, in pixels with y down.
class VerticalColors {
  public:
    VerticalColors(float top, float bottom, const Color& topTint, const Color& bottomTint)
        : top_(top), bottom_(bottom), topTint_(topTint), bottomTint_(bottomTint) {}
    // Without stops all is white, before it is tinted.
    VerticalColors(const PictureStyle& style, const Rect& area,
                   const std::vector<Shape::Stop>* stops = nullptr);

    // The same tints on another colour.
    VerticalColors With(const Color& color) const;
    // The same heights, wholly transparent.
    VerticalColors Clear() const;

    Color At(float y) const;
    // Heights where a row of triangles has to end, so that the colours between them are right.
    std::vector<float> Breaks() const;

  private:
    float top_, bottom_;  // of the picture
    Color topTint_, bottomTint_;
    Look look_ = Look::Normal;
    Color base_ = kWhite;
    const std::vector<Shape::Stop>* stops_ = nullptr;  // none: the base colour everywhere
};

}  // namespace lordward
