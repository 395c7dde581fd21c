// Everything that was drawn into the atlas, found again by what it shows.
#pragma once

#include <chrono>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "engine/graphics/atlas.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/fonts.h"
#include "engine/graphics/sliced_mask.h"

namespace lordward {

class ImageCache {
  public:
    explicit ImageCache(SDL_Renderer* renderer) : atlas_(renderer) {}

    const AtlasImage& Glyph(uint16_t font, uint32_t index, const GlyphLook& look);
    const AtlasImage& Mask(const SlicedMask& mask);
    // A picture file or, when that is empty, a symbol of the fonts. Once a frame's time for making images is
    // used up, the picture comes in another size; a new picture comes empty only when the frame would last
    // too long. A growing picture is made anew when it rests, or when it would be a blur.
    const AtlasImage& Picture(const std::string& file, const std::string& symbol, int width, int height,
                              Look look);
    // One white pixel for plain areas.
    const AtlasImage& White();

    void StartFrame(std::chrono::milliseconds time, bool isLast);
    bool IsComplete() const { return isComplete_; }

    // Forgets all images when there are too many. Call it only between frames: later drawings of a frame
    // still need the images.
    bool DropIfFull();

  private:
    struct Key {
        std::string source;
        int width, height;
        Look look;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& key) const;
    };

    Image MakePicture(const Key& key, bool isFile);

    Atlas atlas_;
    std::unordered_map<uint64_t, AtlasImage> glyphs_, masks_;
    std::unordered_map<Key, AtlasImage, Hash> pictures_;
    std::unordered_map<std::string, Image> files_;
    std::unordered_map<Key, AtlasImage, Hash> latest_;   // of each source and look, under the size 0
    std::unordered_set<Key, Hash> asked_, askedBefore_;  // in this frame and in the last
    std::chrono::steady_clock::duration left_{};
    bool isComplete_ = true, isLast_ = false;
};

}  // namespace lordward
