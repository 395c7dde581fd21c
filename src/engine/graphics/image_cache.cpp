/*
 * Keeps drawn glyphs, masks and pictures in an atlas, so that each is made once per size and look.
 * Glyphs and masks are drawn as soon as they are asked for. Pictures share a time budget that
 * StartFrame sets for a frame; when it is used up, or a size is new, Picture may answer with the
 * latest one of another size. The maps refer to places in the atlas and are therefore emptied
 * together with it.
 */
#include "engine/graphics/image_cache.h"

#include <cmath>

namespace lordward {
namespace {

using namespace std::chrono_literals;

constexpr auto kLongestWait = 200ms;
// A picture that is enlarged more than that is only a blur. Making a wide one would hold up a frame.
constexpr int kMostEnlarged = 2, kWide = 512;

// Lengths that differ by less than an eighth of a pixel count as equal.
uint64_t Eighths(float length, int bits) { return uint64_t(std::lround(length * 8)) & ((1ull << bits) - 1); }

void ApplyLook(Image& image, Look look) {
    if (look == Look::Normal) return;
    for (size_t i = 0; i < image.rgba.size(); i += 4) {
        uint8_t* pixel = &image.rgba[i];
        // Any look but Normal and Grey turns the picture white. Alpha stays, so the shape remains.
        float grey = look == Look::Grey ? ToGrey({float(pixel[0]), float(pixel[1]), float(pixel[2])}).r : 255;
        std::fill_n(pixel, 3, uint8_t(grey));
    }
}

}  // namespace

const AtlasImage& ImageCache::Glyph(uint16_t font, uint32_t index, const GlyphLook& look) {
    // From the top: 4 bits of font, 20 of index, 15 of size, 3 of shift, 8 of embolden and 14 of
    // outline, 64 in all. Four bits are just enough for the 16 lines of kFonts.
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

void ImageCache::StartFrame(std::chrono::milliseconds time, bool isLast) {
    isLast_ = isLast;
    // What was asked for in the last frame becomes `askedBefore_`, against which Picture checks
    // new sizes.
    std::swap(asked_, askedBefore_);
    asked_.clear();
    left_ = time;
    isComplete_ = true;
}

const AtlasImage& ImageCache::Picture(const std::string& file, const std::string& symbol, int width,
                                      int height, Look look) {
    const Key key{file.empty() ? symbol : file, width, height, look};
    if (const auto found = pictures_.find(key); found != pictures_.end()) return found->second;
    AtlasImage& latest = latest_[{key.source, 0, 0, look}];
    asked_.insert(key);
    const bool isBlur = latest.width * kMostEnlarged < width && width < kWide;
    if (!isLast_ && latest.texture && !isBlur && !askedBefore_.contains(key)) return latest;
    const AtlasImage& standIn = latest.texture ? latest : latest_[{key.source, 0, 0, Look::Normal}];
    // A picture without a stand-in would leave a hole, so making it may take longer than a frame should.
    if (left_ <= (standIn.texture ? 0ms : -kLongestWait)) {
        isComplete_ = false;
        return standIn;
    }
    const auto start = std::chrono::steady_clock::now();
    latest = pictures_[key] = atlas_.Add(MakePicture(key, !file.empty()));
    // The time is taken off afterwards, so the last picture made may overrun the budget.
    left_ -= std::chrono::steady_clock::now() - start;
    return latest;
}

Image ImageCache::MakePicture(const Key& key, bool isFile) {
    Image image;
    if (!isFile) {
        const int side = std::min(key.width, key.height);
        image = Resize(Fonts::Get().DrawSymbol(key.source, side), key.width, key.height);
    } else if (key.source.ends_with(".svg")) {
        image = LoadDrawing(key.source, key.width, key.height);
    } else {
        auto [loaded, isNewFile] = files_.try_emplace(key.source);
        // The file is read once and kept in its own size, so each new size is made from the
        // original pixels. A failed load is kept as an empty image and not tried again.
        if (isNewFile) loaded->second = LoadImage(key.source);
        image = Resize(loaded->second, key.width, key.height);
    }
    ApplyLook(image, key.look);
    return image;
}

const AtlasImage& ImageCache::White() {
    // The middle of any mask is white.
    return Mask({SlicedMask::Fill, 2, 1});
}

bool ImageCache::DropIfFull() {
    if (!atlas_.IsFull()) return false;
    // References handed out earlier end here, so this must not run while they are in use. `files_`
    // stays, as it holds no places in the atlas.
    glyphs_.clear();
    masks_.clear();
    pictures_.clear();
    latest_.clear();
    atlas_.Clear();
    return true;
}

size_t ImageCache::Hash::operator()(const Key& key) const {
    return std::hash<std::string>()(key.source) ^
           (size_t(key.width) << 20 | size_t(key.height) << 4 | size_t(key.look));
}

}  // namespace lordward
