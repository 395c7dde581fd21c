#include "engine/graphics/image_cache.h"

#include <cmath>

namespace lordward {
namespace {

// Lengths are told apart by eighths of a pixel.
uint64_t Eighths(float length, int bits) { return uint64_t(std::lround(length * 8)) & ((1ull << bits) - 1); }

void ApplyLook(Image& image, Look look) {
    if (look == Look::Normal) return;
    for (size_t i = 0; i < image.rgba.size(); i += 4) {
        uint8_t* pixel = &image.rgba[i];
        float grey = look == Look::Grey ? ToGrey({float(pixel[0]), float(pixel[1]), float(pixel[2])}).r : 255;
        std::fill_n(pixel, 3, uint8_t(grey));
    }
}

}  // namespace

const AtlasImage& ImageCache::Glyph(uint16_t font, uint32_t index, const GlyphLook& look) {
    uint64_t key = uint64_t(font) << 60 | uint64_t(index & 0xFFFFF) << 40 | Eighths(look.size, 15) << 25 |
                   Eighths(look.shift, 3) << 22 | Eighths(look.embolden, 8) << 14 | Eighths(look.outline, 14);
    auto [found, isNew] = glyphs_.try_emplace(key);
    if (isNew) {
        GlyphImage drawn = Fonts::Get().Draw(font, index, look);
        found->second = atlas_.Add(drawn.image);
        found->second.left = drawn.left;
        found->second.top = drawn.top;
    }
    return found->second;
}

const AtlasImage& ImageCache::Mask(const SlicedMask& mask) {
    uint64_t key = uint64_t(mask.kind) << 60 | Eighths(mask.radius, 30) << 30 | Eighths(mask.width, 30);
    auto [found, isNew] = masks_.try_emplace(key);
    if (isNew) found->second = atlas_.Add(mask.Draw());
    return found->second;
}

const AtlasImage& ImageCache::Picture(const std::string& file, const std::string& symbol, int width,
                                      int height, Look look) {
    auto [found, isNew] = pictures_.try_emplace(Key{file.empty() ? symbol : file, width, height, look});
    if (!isNew) return found->second;

    Image image;
    if (file.empty()) {
        image = Resize(Fonts::Get().DrawSymbol(symbol, std::min(width, height)), width, height);
    } else if (file.ends_with(".svg")) {
        image = LoadDrawing(file, width, height);
    } else {
        auto [loaded, isNewFile] = files_.try_emplace(file);
        if (isNewFile) loaded->second = LoadImage(file);
        image = Resize(loaded->second, width, height);
    }
    ApplyLook(image, look);
    return found->second = atlas_.Add(image);
}

const AtlasImage& ImageCache::White() {
    // The middle of any mask is white.
    return Mask({SlicedMask::Fill, 2, 1});
}

void ImageCache::DropIfFull() {
    if (!atlas_.IsFull()) return;
    glyphs_.clear();
    masks_.clear();
    pictures_.clear();
    atlas_.Clear();
}

size_t ImageCache::Hash::operator()(const Key& key) const {
    return std::hash<std::string>()(key.source) ^
           (size_t(key.width) << 20 | size_t(key.height) << 4 | size_t(key.look));
}

}  // namespace lordward
