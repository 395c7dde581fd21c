#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace lordward {

// Pixels in memory: red, green, blue, alpha, rows from the top.
struct Image {
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;

    bool IsEmpty() const { return rgba.empty(); }
    const uint8_t* At(int x, int y) const { return &rgba[(size_t(y) * width + x) * 4]; }
    uint8_t* At(int x, int y) { return &rgba[(size_t(y) * width + x) * 4]; }
};

// Reads any format that SDL_image knows. Empty, with a logged warning, when that fails.
Image LoadImage(const std::string& path);
// An SVG file, which is as sharp in any size as in its own.
Image LoadDrawing(const std::string& path, int width, int height);
// False, with a logged error, when the file can't be written.
bool SavePng(const Image& image, const std::string& path);

// The part of the area that lies within the image.
Image Cut(const Image& image, int left, int top, int width, int height);

// The same picture in another size, sharp and without steps.
Image Resize(const Image& image, int width, int height);

}  // namespace lordward
