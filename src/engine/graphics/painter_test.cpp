#include "engine/graphics/painter.h"

#include <gmock/gmock.h>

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

TEST(PainterTest, AMirroredPictureShowsNothingFromBesideIt) {
    constexpr int width = 900, rows = 600, texels = 512;
    constexpr std::uint32_t white = 0xFFFFFFFF, red = 0xFFFF0000;
    std::vector<std::uint32_t> pixels(width * rows), picture(1 + texels * 2, white);
    picture[0] = red;
    const SDL_Color plain{255, 255, 255, 255};
    const SDL_Vertex corners[] = {
        {{0, 0}, plain, {1, 0.25f}}, {{width, 0}, plain, {0, 0.25f}}, {{width, rows}, plain, {0, 0.25f}}};
    constexpr int triangle[] = {0, 1, 2};
    const Pixels texture{picture.data() + 1, texels, 2, texels};
    PaintTriangles({pixels.data(), width, rows, width}, {0, 0, width, rows}, &texture, corners, triangle);
    EXPECT_THAT(pixels, testing::Each(testing::AnyOf(0u, white)));
}

}  // namespace
}  // namespace lordward
