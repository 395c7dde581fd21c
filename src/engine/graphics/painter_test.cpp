#include "engine/graphics/painter.h"

#include <gmock/gmock.h>

#include <cmath>
#include <vector>

namespace lordward {
namespace {

TEST(PainterTest, NeighboursLeaveNoPixelOutAndDrawNoneTwice) {
    constexpr int side = 64;
    constexpr std::uint32_t white = 0xFFFFFFFF, grey = 0x7F7F7F;
    std::vector<std::uint32_t> pixels(side * side, white);
    const SDL_Color shade{0, 0, 0, 128};
    const SDL_Vertex corners[] = {{{0, 0}, shade, {}},
                                  {{side, 0}, shade, {}},
                                  {{side, side}, shade, {}},
                                  {{0, side}, shade, {}},
                                  {{21.37f, 40.5f}, shade, {}}};
    constexpr int triangles[] = {0, 1, 4, 1, 2, 4, 3, 2, 4, 3, 0, 4};
    PaintTriangles({pixels.data(), side, side, side}, {0, 0, side, side}, nullptr, corners, triangles);
    for (std::uint32_t& pixel : pixels) pixel &= 0xFFFFFF;
    EXPECT_THAT(pixels, testing::Each(grey));
}

// The sanitizer sees what is read beyond the picture.
TEST(PainterTest, ATurnedPictureIsReadWithinItsEdges) {
    constexpr int side = 1154, target = 1440;
    std::vector<std::uint32_t> pixels(target * target), picture(side * side, 0xFFFFFFFF);
    const Pixels texture{picture.data(), side, side, side};
    constexpr SDL_Color white{255, 255, 255, 255};
    constexpr int triangle[] = {0, 1, 2};
    for (int degrees = 0; degrees < 360; degrees += 15) {
        const float angle = float(degrees) * 0.01745f, x = side * std::cos(angle), y = side * std::sin(angle);
        const SDL_FPoint corner{target / 2 - (x - y) / 2, target / 2 - (x + y) / 2};
        const SDL_Vertex corners[] = {{corner, white, {0, 0}},
                                      {{corner.x + x, corner.y + y}, white, {1, 0}},
                                      {{corner.x + x - y, corner.y + x + y}, white, {1, 1}}};
        PaintTriangles({pixels.data(), target, target, target}, {0, 0, target, target}, &texture, corners,
                       triangle);
    }
    EXPECT_EQ(pixels[target * target / 2 + target / 2], 0xFFFFFFFF);
}

}  // namespace
}  // namespace lordward
