/*
 * Breaks a text into lines and places its glyphs, pictures, links and carets. TextSetter does the
 * work while a TextLayout is constructed: its constructor reads the codes and shapes the whole
 * text once, then Set tries line breaks at smaller and smaller sizes, drops the lines without room
 * and places the rest. Advances are kept in font sizes, so a new size needs no new shaping.
 * Positions have y upwards, with the first line's top at 0. Carets exist only for texts without
 * codes, the ones that can be edited.
 */
#include "engine/graphics/text_layout.h"

#include <unicode/ubidi.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/graphics/fonts.h"
#include "engine/graphics/picture.h"
#include "engine/graphics/text_codes.h"

namespace lordward {
namespace {

constexpr float kPictureHeight = 1.15f;  // of inline pictures, in font sizes
// Of the size in the style. The last step may end slightly below it.
constexpr float kSmallestShrink = 0.4f;
constexpr size_t kLongestText = 20000;  // no reader gets further, and a server may send any length

bool IsIdeograph(char32_t c) {
    return (c >= 0x2E80 && c < 0xD800) || (c >= 0xF900 && c < 0xFFF0) || c >= 0x1F000;
}
bool Contains(std::u32string_view set, char32_t c) { return set.find(c) != set.npos; }

// Whether a line may end between two neighbours.
bool CanBreak(char32_t before, char32_t after) {
    // Spaces stay at the end of the line before them.
    if (after == U' ' || after == U'\n') return false;
    if (before == U' ') return true;
    // Closing marks never begin a line after a letter and opening marks never end one. This must
    // come before the test for ideographs, which may otherwise be parted anywhere.
    if (Contains(U"，。、！？：；）》」』】”’…,.!?:;)]}%", after) || Contains(U"（《「『【“‘([{", before))
        return false;
    return IsIdeograph(before) || IsIdeograph(after);
}

Color (*ink)(const Color&) = nullptr;

}  // namespace

class TextSetter {
  public:
    TextSetter(std::string_view text, const TextStyle& style, TextLayout& out)
        : text_(style.codes ? ReadTextCodes(text) : ReadPlainText(text)),
          style_(style),
          size_(style.size),
          out_(out) {
        std::u32string codes;
        for (CodedCharacter& c : text_.characters) {
            // Other control characters become spaces. Each character adds exactly one code, so
            // that a glyph's index also finds its character.
            if (c.code < U' ' && c.code != U'\n') c.code = U' ';
            codes += c.code;
        }
        glyphs_ = Fonts::Get().Shape(codes, style.bold);
        for (ShapedGlyph& glyph : glyphs_) {
            const Picture* picture = CharacterOf(glyph).picture;
            // Pictures share one height and keep their proportions: 64 by 32 gives an advance of
            // 2.3 font sizes.
            if (picture) glyph.advance = kPictureHeight * picture->size.x / std::max(picture->size.y, 1.0f);
        }
        textEnd_ = text.size();
    }

    void Set() {
        bool fits = BreakLines();
        // A size of 24 shrinks in steps of 0.5 until the text fits or the size is no longer above
        // 9.6. If it still doesn't fit, DropLines cuts it.
        while (!fits && style_.shrink && size_ > style_.size * kSmallestShrink) {
            size_ -= std::max(0.25f, style_.size / 48);
            fits = BreakLines();
        }
        out_.cut_ = DropLines();
        for (const Line& line : lines_) out_.size_.x = std::max(out_.size_.x, line.width);
        out_.lineHeight_ = out_.firstLineHeight_ = LineHeight();
        out_.lineCount_ = int(lines_.size());
        // Spacing lies only between lines: three lines of 20 with a spacing of 4 are 68 high.
        out_.size_.y = lines_.size() * (LineHeight() + style_.lineSpacing) - style_.lineSpacing;

        float top = 0;
        for (const Line& line : lines_) {
            PlaceLine(line, top);
            top -= LineHeight() + style_.lineSpacing;
        }
        // Lines are placed from left to right, which isn't the order of the text where directions
        // mix. Where a line wraps, its end and the next line's start share an offset; the stable
        // sort keeps the end first, so CaretAt picks the start of the next line.
        std::ranges::stable_sort(out_.carets_, {}, &TextLayout::Caret::offset);
    }

  private:
    struct Line {
        size_t begin, end;
        float width;
    };

    const CodedCharacter& CharacterOf(const ShapedGlyph& glyph) const {
        return text_.characters[glyph.character];
    }
    char32_t CodeAt(size_t glyph) const { return CharacterOf(glyphs_[glyph]).code; }
    float LineHeight() const { return (Fonts::Get().Ascent() + Fonts::Get().Descent()) * size_; }
    float Advance(size_t glyph) const { return glyphs_[glyph].advance * size_ + style_.letterSpacing; }

    // Trailing spaces don't count in texts with codes, so they can't push centred lines aside.
    // Plain texts keep them, as the caret must be able to stand behind them. The letter spacing
    // after the last glyph isn't part of the width.
    void AddLine(size_t begin, size_t end) {
        size_t visible = end;
        while (visible > begin && CodeAt(visible - 1) == U' ' && style_.codes) --visible;
        float width = 0;
        for (size_t i = begin; i < visible; ++i) width += Advance(i);
        lines_.push_back({begin, visible, visible > begin ? width - style_.letterSpacing : 0});
    }

    // False when the text needs a smaller size to fit without cuts and split words.
    bool BreakLines() {
        lines_.clear();
        bool whole = true;
        // A single line is filled up to the last letter that fits, rather than the last word.
        bool split = style_.maxLines == 1;
        float limit = style_.width > 0 ? style_.width + 0.01f : std::numeric_limits<float>::max();
        float width = 0;
        size_t begin = 0, breakAt = 0;
        for (size_t i = 0; i < glyphs_.size(); ++i) {
            if (CodeAt(i) == U'\n') {
                AddLine(begin, i);
                begin = i + 1;
                width = 0;
                continue;
            }
            if (i > begin && CanBreak(CodeAt(i - 1), CodeAt(i))) breakAt = i;
            width += Advance(i);
            // Spaces may hang over the limit. The first glyph of a line is accepted however wide
            // it is, or the loop would never get on.
            if (width - style_.letterSpacing <= limit || i == begin || CodeAt(i) == U' ') continue;

            // A break found on an earlier line doesn't count, hence the comparison with `begin`.
            // Without one the word is split, and the text then counts as not fitting.
            bool atWord = breakAt > begin && !split;
            whole = whole && atWord;
            size_t end = atWord ? breakAt : i;
            AddLine(begin, end);
            begin = end;
            // The loop's increment leads on to `end`, so the glyphs after the break are measured
            // again for the new line.
            i = end - 1;
            width = 0;
        }
        // Even an empty text gets one line, which gives it a height and a caret.
        AddLine(begin, glyphs_.size());
        return whole && lines_.size() <= RoomForLines();
    }

    size_t RoomForLines() const {
        size_t room = style_.maxLines > 0 ? size_t(style_.maxLines) : std::numeric_limits<size_t>::max();
        if (style_.height <= 0) return room;
        // One spacing is added because the last line needs none. A height of 50 with lines of 20
        // and a spacing of 4 gives 54.5 / 24, so two lines. At least one is allowed, however low
        // the box. Smaller sizes make room for more.
        float lines = (style_.height + style_.lineSpacing + 0.5f) / (LineHeight() + style_.lineSpacing);
        return std::min(room, size_t(std::max(1.0f, lines)));
    }

    bool DropLines() {
        if (lines_.size() <= RoomForLines()) return false;
        lines_.resize(RoomForLines());
        return true;
    }

    // The glyphs of a line from left to right.
    std::vector<int32_t> DrawingOrder(const Line& line) const {
        std::vector<UBiDiLevel> levels;
        for (size_t i = line.begin; i < line.end; ++i) levels.push_back(glyphs_[i].level);
        std::vector<int32_t> order(levels.size());
        // Directions are reordered within each line, after breaking. The result holds places
        // relative to the line's begin.
        ubidi_reorderVisual(levels.data(), int(levels.size()), order.data());
        return order;
    }

    void PlaceLine(const Line& line, float top) {
        // Without a width in the style, lines are aligned within the widest one.
        float box = style_.width > 0 ? style_.width : out_.size_.x;
        float x = 0;
        if (style_.align == TextAlign::Center) x = (box - line.width) / 2;
        if (style_.align == TextAlign::Right) x = box - line.width;
        float base = top - Fonts::Get().Ascent() * size_;

        int link = -1;
        float last = x;  // where the text goes on
        for (int32_t place : DrawingOrder(line)) {
            const size_t i = line.begin + size_t(place);
            const CodedCharacter& character = CharacterOf(glyphs_[i]);
            const float end = x + Advance(i);
            const bool isToTheLeft = glyphs_[i].level % 2 == 1;
            const bool isMark = glyphs_[i].advance == 0;  // on the letter before it
            // The caret stands where its letter begins, which is the right side for text that runs
            // to the left.
            if (!style_.codes && !isMark)
                out_.carets_.push_back({character.offset, {isToTheLeft ? end : x, top - LineHeight()}});
            // The last glyph in the text's order, not the rightmost one, decides where the closing
            // caret stands.
            if (i + 1 == line.end) last = isToTheLeft ? x : end;
            if (character.link >= 0) AddToLink(character.link, link, {{x, top - LineHeight()}, {end, top}});
            link = character.link;
            if (character.picture) {
                // Pictures are centred a little above the base line: at size 20 they reach from
                // 4.3 below it to 18.7 above.
                float middle = base + 0.36f * size_, half = kPictureHeight * size_ / 2;
                out_.pictures_.push_back(
                    {character.picture, {{x, middle - half}, {end, middle + half}}, style_.color.a});
            } else if (character.code != U' ') {
                AddGlyph(glyphs_[i], character, {x, base});
            }
            x = end;
        }
        if (style_.codes) return;
        // Behind a wrapped line this is the offset of the next line's first character, at a line
        // break that of the break itself.
        size_t next = line.end < glyphs_.size() ? CharacterOf(glyphs_[line.end]).offset : textEnd_;
        out_.carets_.push_back({next, {last, top - LineHeight()}});
    }

    void AddGlyph(const ShapedGlyph& glyph, const CodedCharacter& character, glm::vec2 pen) {
        // Dozens of accents on one letter would reach over the texts above and below.
        constexpr float farthest = 0.5f;
        // Only the drawing is skipped; PlaceLine still counts the advance.
        if (std::abs(glyph.shiftY) > farthest) return;
        Color top = style_.color, bottom = style_.bottomColor.value_or(top);
        // A colour from a code replaces the whole gradient but still fades with the style's
        // colour.
        if (character.color) top = bottom = character.color->WithAlpha(character.color->a * style_.color.a);
        if (ink) top = ink(top), bottom = ink(bottom);
        pen += glm::vec2(glyph.shiftX, glyph.shiftY) * size_;
        out_.glyphs_.push_back({glyph.index, glyph.font, glyph.colored, size_, pen, top, bottom});
    }

    void AddToLink(int link, int linkBefore, const Rect& area) {
        out_.links_.resize(text_.links.size());
        TextLayout::Link& target = out_.links_[link];
        target.key = text_.links[link];
        // Neighbouring glyphs of one link share an area. PlaceLine starts each line without a
        // link, so a wrapped link gets a new area there.
        if (link == linkBefore && !target.areas.empty()) {
            target.areas.back().max.x = area.max.x;
        } else {
            target.areas.push_back(area);
        }
    }

    CodedText text_;
    TextStyle style_;
    float size_;
    TextLayout& out_;
    std::vector<ShapedGlyph> glyphs_;
    std::vector<Line> lines_;
    size_t textEnd_ = 0;
};

// Colours are changed while a layout is built, so existing layouts keep theirs. Null turns the
// change off.
void TextLayout::SetInk(Color (*function)(const Color&)) { ink = function; }

TextLayout::TextLayout(std::string_view text, const TextStyle& style) : style_(style) {
    TextSetter(text.substr(0, kLongestText), style, *this).Set();
}

std::string_view TextLayout::LinkAt(glm::vec2 point) const {
    for (const Link& link : links_) {
        for (const Rect& area : link.areas) {
            if (area.Contains(point)) return link.key;
        }
    }
    return {};
}

// Takes the last caret at or before the offset; an offset inside a character of several bytes
// leads to that character's start. Without carets it is the start of the first line.
glm::vec2 TextLayout::CaretAt(size_t offset) const {
    glm::vec2 position(0, -lineHeight_);
    for (const Caret& caret : carets_) {
        if (caret.offset > offset) break;
        position = caret.position;
    }
    return position;
}

size_t TextLayout::OffsetAt(glm::vec2 point) const {
    size_t offset = 0;
    float nearest = std::numeric_limits<float>::max();
    for (const Caret& caret : carets_) {
        float rows = std::abs(caret.position.y + lineHeight_ / 2 - point.y) / std::max(lineHeight_, 1.0f);
        // The row outweighs everything: a caret 300 pixels aside in the same row counts 300, one
        // straight above in the next row 1000000. Points outside the text thus find the nearest
        // row first.
        float distance = std::floor(rows + 0.5f) * 1e6f + std::abs(caret.position.x - point.x);
        if (distance >= nearest) continue;
        nearest = distance;
        offset = caret.offset;
    }
    return offset;
}

std::string Isolated(const std::string& text) {
    const std::vector<CodedCharacter> characters = ReadPlainText(text).characters;
    const bool isToTheLeft = std::ranges::any_of(characters, &RunsToTheLeft, &CodedCharacter::code);
    // The Unicode marks for an isolate keep text that runs to the left from reordering what it is
    // put into. Other texts stay unchanged.
    return isToTheLeft ? "\u2068" + text + "\u2069" : text;
}

}  // namespace lordward
