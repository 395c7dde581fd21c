/*
 * Checks the painter at its borders: sides that triangles share, and texels at the rim of a
 * texture.
 */
#include "engine/graphics/painter.h"

#include <gmock/gmock.h>

#include <vector>

namespace lordward {
namespace {

TEST(PainterTest, NeighboursLeaveNoPixelOutAndDrawNoneTwice) {
    constexpr int side = 64;
    // Black with alpha 128 takes 129 of 256 parts, so white becomes (255 * 127 + 128) >> 8 = 127,
    // or 0x7F. A second coat would give 0x3F, and a missed pixel stays 0xFF.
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
    // Alpha is blended too and ends below 255, so only the colours are compared.
    for (std::uint32_t& pixel : pixels) pixel &= 0xFFFFFF;
    EXPECT_THAT(pixels, testing::Each(grey));
}

// A picture that lies on its side is read down along each row, and here all the way to its first texel.
TEST(PainterTest, ReadsNothingOutsideOfAPicture) {
    // At the last pixel the place along the height is about -0.23 texels, which has to be clamped
    // to 0.
    constexpr int height = 282, width = 528;
    std::vector<std::uint32_t> pixels(width), texels(2 * height, 0xFFFFFFFF);
    const Pixels texture{texels.data(), 2, height, 2};
    const SDL_Color white{255, 255, 255, 255};
    const SDL_Vertex corners[] = {
        {{0, 0}, white, {0, 1}}, {{width, 0}, white, {0, 0}}, {{0, 2000}, white, {1, 1}}};
    constexpr int triangle[] = {0, 1, 2};
    PaintTriangles({pixels.data(), width, 1, width}, {0, 0, width, 1}, &texture, corners, triangle);
    EXPECT_THAT(pixels, testing::Each(0xFFFFFFFF));
}

}  // namespace
}  // namespace lordward
