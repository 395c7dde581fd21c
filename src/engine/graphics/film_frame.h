#pragma once

#include <cstdint>

namespace lordward {

// A picture of a film: its brightness, and two planes of colour, half as wide and high.
struct FilmFrame {
    int width = 0, height = 0;
    const std::uint8_t* planes[3];
    int strides[3];
};

}  // namespace lordward
