#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/color.h"
#include "engine/graphics/rect.h"

namespace lordward {

struct Picture;

enum class TextAlign { Left, Center, Right };
enum class TextEffect { None, Shadow, Outline };

struct TextStyle {
    float size = 24;  // of the font, in units
    bool bold = false;
    Color color = kWhite;
    std::optional<Color> bottomColor;  // of a vertical gradient that starts with `color`
    TextEffect effect = TextEffect::None;
    Color effectColor = kBlack;
    float effectSize = 2;

    TextAlign align = TextAlign::Left;
    float width = 0;        // lines break at this width; 0: only at line ends in the text
    float height = 0;       // lines that don't fit are left out; 0: no limit
    int maxLines = 0;       // 0: no limit; 1: one line, cut at the width
    bool shrink = false;    // make the text smaller until width, height and lines fit, instead of cutting
    float lineSpacing = 0;  // more space between lines
    float letterSpacing = 0;
    bool codes = true;  // false: show the text as it stands (text fields, names)

    bool operator==(const TextStyle&) const = default;
};

// A text broken into lines and placed glyph by glyph. Codes inside the text:
//   [RRGGBB] [RRGGBBAA] … [-]   colour, may be nested
//   [url=key] … [/url]          link
//   hxx| xx| redxx| …           inline picture, where the picture table has a name "NAME|"
// Anything else in brackets is shown as it stands. Broken UTF-8 shows as "�".
//
// The top left corner of the text's box is (0, 0), y points up, all lengths are units. Needs no window.
class TextLayout {
  public:
    struct Glyph {
        uint32_t index;  // in its font
        uint16_t font;   // see Fonts
        bool colored;    // has colours of its own: only alpha applies
        float size;
        glm::vec2 position;  // on the base line
        Color top, bottom;
    };
    struct InlinePicture {
        const Picture* picture;
        Rect area;
        float alpha;
    };
    struct Link {
        std::string key;
        std::vector<Rect> areas;  // one for each line that it touches
    };

    // Letters may be drawn in another colour than the text asks for.
    static void SetInk(Color (*function)(const Color&));

    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style);

    // Measured size. Centred and right-aligned lines lie in a box of `style.width`, which may be wider.
    glm::vec2 Size() const { return size_; }
    float FirstLineHeight() const { return firstLineHeight_; }
    int LineCount() const { return lineCount_; }
    bool IsCut() const { return cut_; }

    const std::vector<Glyph>& Glyphs() const { return glyphs_; }
    const std::vector<InlinePicture>& InlinePictures() const { return pictures_; }
    const std::vector<Link>& Links() const { return links_; }
    const TextStyle& Style() const { return style_; }
    // Key of the link at a point; empty when there is none.
    std::string_view LinkAt(glm::vec2 point) const;

    // For text fields (codes = false): the lower end of the caret before the byte `offset`, and back.
    glm::vec2 CaretAt(size_t offset) const;
    size_t OffsetAt(glm::vec2 point) const;

  private:
    friend class TextSetter;
    struct Caret {
        size_t offset;
        glm::vec2 position;
    };

    TextStyle style_;
    std::vector<Glyph> glyphs_;
    std::vector<InlinePicture> pictures_;
    std::vector<Link> links_;
    std::vector<Caret> carets_;
    glm::vec2 size_{0, 0};
    float firstLineHeight_ = 0, lineHeight_ = 0;
    int lineCount_ = 0;
    bool cut_ = false;
};

// The text without its colour and link codes.
std::string StripTextCodes(std::string_view text);

// A text to be put into another one. If it runs from right to left, it doesn't turn what stands around it:
// numbers after a Hebrew name would otherwise stand before it.
std::string Isolated(const std::string& text);

}  // namespace lordward
