#pragma once

#include <algorithm>
#include <cmath>

namespace lordward {

// The nine parts of a picture: where they lie, in pixels of its place, and where they come from, in pixels of
// its image.
struct Slices {
    struct Side {
        float to[4], from[4];
    };
    enum Middle { Drawn, Plain, Clear };  // the image's content in its middle part

    Side x, y;
    Middle middle = Drawn;
    bool fadesAside = false;  // the first and the last column, outwards

    // The first and the last part keep their size; where there is no room for both, they meet in the middle.
    static Side Cut(float begin, float end, float first, float last, float size, float sourceFirst,
                    float sourceLast) {
        float room = end - begin, a = first, b = last;
        if (first + last >= room) {
            a = std::min(first, std::floor(room / 2));
            b = room - a;
        }
        return {
            {begin, begin + a, end - b, end},
            {0, sourceFirst * a / std::max(first, 1.0f), size - sourceLast * b / std::max(last, 1.0f), size}};
    }
    static Side Whole(float begin, float end, float size) {
        return {{begin, begin, end, end}, {0, 0, size, size}};
    }
    // Adds the clear pixels around the image, so that the sides of turned pictures are smooth.
    static Side WithBorder(float begin, float end, float size) {
        const float pixel = (end - begin) / size;
        return {{begin - pixel, begin - pixel, end + pixel, end + pixel}, {-1, -1, size + 1, size + 1}};
    }
};

}  // namespace lordward
