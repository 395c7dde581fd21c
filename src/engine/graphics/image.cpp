/*
 * Loads, saves, cuts and resizes pictures held as RGBA bytes. Loading goes through SDL surfaces,
 * which are converted to one pixel format and copied into an Image, so no surface outlives its
 * function. Resizing works on floats with colours multiplied by alpha, filters first the width and
 * then the height, and turns the result back into bytes.
 */
#include "engine/graphics/image.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/core/log.h"

namespace lordward {
namespace {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// Lanczos with three lobes: keeps small icons sharp and large ones smooth.
float Weight(float x) {
    x = std::abs(x);
    // The formula below would be 0 / 0 here; its limit is 1.
    if (x < 1e-4f) return 1;
    if (x >= 3) return 0;
    float p = 3.14159265f * x;
    return 3 * std::sin(p) * std::sin(p / 3) / (p * p);
}

// Resizes along one side. `from` holds `lines` lines of `oldSize` pixels with premultiplied alpha; the result
// is turned, so that calling this twice gives back the first order.
std::vector<float> ResizeLines(const std::vector<float>& from, int oldSize, int lines, int newSize) {
    std::vector<float> to(size_t(lines) * newSize * 4);
    // When shrinking, the filter widens with the step so that each old pixel counts: from 100 to
    // 25 pixels the step is 4 and the reach 12. When enlarging, it stays at 3 old pixels.
    float step = float(oldSize) / newSize, spread = std::max(step, 1.0f), reach = 3 * spread;
    std::vector<float> weights;
    for (int i = 0; i < newSize; ++i) {
        // Measured between pixel centres: from 4 to 2 pixels, the first new one lies at 0.5,
        // midway between old pixels 0 and 1.
        float center = (i + 0.5f) * step - 0.5f;
        int first = std::max(0, int(std::ceil(center - reach)));
        int last = std::min(oldSize - 1, int(std::floor(center + reach)));
        weights.clear();
        float sum = 0;
        for (int k = first; k <= last; ++k) sum += weights.emplace_back(Weight((k - center) / spread));
        // Near the borders part of the filter is missing. Dividing by the sum keeps the brightness
        // the same there.
        for (float& weight : weights) weight /= sum;

        for (int line = 0; line < lines; ++line) {
            const float* source = &from[(size_t(line) * oldSize + first) * 4];
            // Rows and columns change places here: new pixel `i` of a line goes to row `i`, in
            // column `line`.
            float* target = &to[(size_t(i) * lines + line) * 4];
            for (float weight : weights) {
                for (int c = 0; c < 4; ++c) target[c] += weight * source[c];
                source += 4;
            }
        }
    }
    return to;
}

Image ToImage(SDL_Surface* newSurface, const std::string& path) {
    // Takes over the surface, which is freed on every way out. A null surface from a failed load
    // ends in the warning below.
    Surface loaded(newSurface);
    Surface surface(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
    if (!surface) {
        Log::Warning("picture " + path + " can't be read: " + SDL_GetError());
        return {};
    }
    Image image{surface->w, surface->h, {}};
    image.rgba.resize(size_t(image.width) * image.height * 4);
    for (int y = 0; y < image.height; ++y) {
        // SDL may pad its rows, while Image has none between them, so each row is copied by
        // itself.
        auto* row = static_cast<const uint8_t*>(surface->pixels) + size_t(y) * surface->pitch;
        std::copy_n(row, size_t(image.width) * 4, image.At(0, y));
    }
    return image;
}

}  // namespace

Image LoadImage(const std::string& path) { return ToImage(IMG_Load(path.c_str()), path); }

Image LoadDrawing(const std::string& path, int width, int height) {
    SDL_RWops* file = SDL_RWFromFile(path.c_str(), "rb");
    SDL_Surface* drawn = file ? IMG_LoadSizedSVG_RW(file, width, height) : nullptr;
    // The SVG loader leaves the stream open, so it is closed here whether drawing worked or not.
    if (file) SDL_RWclose(file);
    return ToImage(drawn, path);
}

bool SavePng(const Image& image, const std::string& path) {
    if (image.IsEmpty()) {
        Log::Error("picture " + path + " not written: it has no pixels");
        return false;
    }
    // The surface borrows the pixels instead of copying them, so it must not outlive `image`.
    // Saving only reads them, which is why the const may be cast away.
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(image.rgba.data()), image.width,
                                                       image.height, 32, image.width * 4,
                                                       SDL_PIXELFORMAT_RGBA32));
    if (surface && IMG_SavePNG(surface.get(), path.c_str()) == 0) return true;
    Log::Error("picture " + path + " can't be written: " + SDL_GetError());
    return false;
}

Image Cut(const Image& image, int left, int top, int width, int height) {
    Image part{width, height, {}};
    part.rgba.reserve(size_t(width) * height * 4);
    for (int y = top; y < top + height; ++y) {
        part.rgba.insert(part.rgba.end(), image.At(left, y), image.At(left, y) + size_t(width) * 4);
    }
    return part;
}

Image Resize(const Image& image, int width, int height) {
    if (image.IsEmpty() || (image.width == width && image.height == height)) return image;

    std::vector<float> pixels(image.rgba.size());
    for (size_t i = 0; i < pixels.size(); i += 4) {
        float alpha = image.rgba[i + 3];
        // Without this, the hidden colours of transparent pixels would bleed into the edges of the
        // picture.
        for (int c = 0; c < 3; ++c) pixels[i + c] = image.rgba[i + c] * alpha / 255;
        pixels[i + 3] = alpha;
    }
    // For 40 x 30 to 20 x 10, the first call gives 20 lines of 30 pixels and the second 10 lines
    // of 20, which is upright again.
    pixels = ResizeLines(pixels, image.width, image.height, width);
    pixels = ResizeLines(pixels, image.height, width, height);

    Image result{width, height, std::vector<uint8_t>(pixels.size())};
    for (size_t i = 0; i < pixels.size(); i += 4) {
        // The filter has negative parts, so sums can leave the range of a byte near hard edges.
        float alpha = std::clamp(pixels[i + 3], 0.0f, 255.0f);
        for (int c = 0; c < 3; ++c) {
            result.rgba[i + c] =
                uint8_t(std::clamp(pixels[i + c] * 255 / std::max(alpha, 1.0f), 0.0f, 255.0f));
        }
        result.rgba[i + 3] = uint8_t(alpha + 0.5f);
    }
    return result;
}

}  // namespace lordward
