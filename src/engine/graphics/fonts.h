// The distribution's fonts behind every text: which of them draws a character, how wide it is, and its
// pixels.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/graphics/image.h"

namespace lordward {

// A glyph, in the order in which the text is read. Lengths are parts of the font size.
struct ShapedGlyph {
    uint32_t index;
    uint16_t font;
    bool colored;
    uint8_t level;     // how often the direction has changed: glyphs of odd levels run to the left
    size_t character;  // the first character that the glyph stands for
    float advance, shiftX, shiftY;
};

// White pixels with coverage as alpha, or pixels in colour; `left` and `top` lead from the pen's place on the
// base line to the upper left corner, y up.
struct GlyphImage {
    Image image;
    int left = 0, top = 0;
};

struct GlyphLook {
    float size;          // of the font, in pixels
    float shift = 0;     // to the right, below one pixel
    float embolden = 0;  // pixels, for fonts that have no bold letters of their own
    float outline = 0;   // pixels around the letter; the image then holds letter and outline as one
};

// Whether a letter belongs to a script such as Hebrew or Arabic.
bool RunsToTheLeft(char32_t code);

class Fonts {
  public:
    static Fonts& Get();

    std::vector<ShapedGlyph> Shape(std::span<const char32_t> text, bool bold = false);
    GlyphImage Draw(uint16_t font, uint32_t index, const GlyphLook& look);
    // A single symbol in the middle of a square of this side, in colour where possible.
    Image DrawSymbol(const std::string& utf8, int side);

    float Ascent() const { return ascent_; }
    float Descent() const { return descent_; }

  private:
    struct Face;

    Fonts();
    ~Fonts();
    uint16_t FontFor(char32_t code, bool colored);

    std::vector<std::unique_ptr<Face>> faces_;
    float ascent_ = 1, descent_ = 0.3f;
};

}  // namespace lordward
