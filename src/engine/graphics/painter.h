// Draws triangles to memory as a graphics card would, for machines without one.
#pragma once

#include <SDL.h>

#include <cstdint>
#include <span>

namespace lordward {

// Each pixel is a word of alpha, red, green and blue.
struct Pixels {
    std::uint32_t* first;
    int width, height;
    int stride;  // from row to row
};

// Blends triangles over the part of the target inside the clip, which must not reach beyond the target.
// Corners are in pixels, their places in the texture in parts of it. Without a texture the triangles are
// plain.
void PaintTriangles(const Pixels& target, const SDL_Rect& clip, const Pixels* texture,
                    std::span<const SDL_Vertex> corners, std::span<const int> indices);

}  // namespace lordward
