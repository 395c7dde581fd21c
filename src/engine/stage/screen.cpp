/*
 * Keeps the canvas' area and scale for the screen's conversions, and passes photograph requests to
 * a function set from outside, or gives an empty image.
 */
#include "engine/stage/screen.h"

#include "engine/graphics/canvas.h"
#include "engine/graphics/image.h"

namespace lordward {

namespace {

std::function<Image()> takePhoto;

}  // namespace

Image Screen::Photograph() { return takePhoto ? takePhoto() : Image(); }

void Screen::SetPhotographer(std::function<Image()> photographer) { takePhoto = std::move(photographer); }

void Screen::Fit(const Canvas& canvas) {
    area_ = canvas.Area();
    pixelsPerUnit_ = canvas.PixelsPerUnit();
}

}  // namespace lordward
