#include "engine/stage/screen.h"

#include "engine/graphics/canvas.h"

namespace lordward {

void Screen::Fit(const Canvas& canvas) {
    area_ = canvas.Area();
    pixelsPerUnit_ = canvas.PixelsPerUnit();
}

}  // namespace lordward
