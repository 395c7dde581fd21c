#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace lordward {

// A single picture of a film: its brightness, and two planes of colour, half as wide and high.
struct FilmFrame {
    int width = 0, height = 0;
    const std::uint8_t* planes[3];
    int strides[3];

    // The planes one after the other, without gaps.
    std::vector<std::uint8_t> Joined() const {
        std::vector<std::uint8_t> bytes;
        for (int plane = 0; plane < 3; ++plane) {
            const int part = plane == 0 ? 1 : 2, size = (width + part - 1) / part;
            for (int row = 0; row < (height + part - 1) / part; ++row) {
                const std::uint8_t* first = planes[plane] + std::ptrdiff_t(row) * strides[plane];
                bytes.insert(bytes.end(), first, first + size);
            }
        }
        return bytes;
    }
};

}  // namespace lordward
