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

// At this size its last step is rounded to a little beyond its first texel.
TEST(PainterTest, AMirroredPictureShowsNothingFromBesideIt) {
    constexpr int width = 361, height = 2, shown = 693;
    constexpr std::uint32_t white = 0xFFFFFFFF, black = 0xFF000000;
    std::vector<std::uint32_t> texels((width + 1) * height, white), pixels(shown, white);
    texels[0] = texels[width + 1] = black;
    const Pixels picture{&texels[1], width, height, width + 1};
    const SDL_Color plain{255, 255, 255, 255};
    const SDL_Vertex corners[] = {
        {{0, 0}, plain, {1, 0}}, {{shown, 0}, plain, {0, 0}}, {{shown, height}, plain, {0, 1}}};
    constexpr int triangle[] = {0, 1, 2};
    PaintTriangles({pixels.data(), shown, 1, shown}, {0, 0, shown, 1}, &picture, corners, triangle);
    EXPECT_THAT(pixels, testing::Each(white));
}

}  // namespace
}  // namespace lordward
