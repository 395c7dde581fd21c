/*
 * Lays out short texts and checks the colours, line breaks, links, inline pictures, carets and
 * order of letters that come of them. Several line widths are first measured with a layout of
 * their own, so that the expected breaks follow the font.
 */
#include "engine/graphics/text_layout.h"

#include <gtest/gtest.h>

#include <map>

#include "engine/graphics/picture_table.h"

namespace lordward {
namespace {

TextStyle Wrapped(float width, int maxLines = 0) {
    TextStyle style;
    style.width = width;
    style.maxLines = maxLines;
    return style;
}

TEST(TextLayout, ReadsCodes) {
    struct Case {
        const char* text;
        const char* shown;
        const char* colors;  // of the letters: r, g, or w for the style's own white
    };
    // [-] goes back to the colour before: after a red b and a green c, d is red again and e white.
    // With no colour open it vanishes without effect. A line end makes no glyph, so "a\nb" has two
    // colours.
    for (const Case& c : {
             Case{"a[ff0000]b[00FF00]c[-]d[-]e", "abcde", "wrgrw"}, Case{"a[-]b", "ab", "ww"},
             Case{"[ff000080]a[-][12][lv]", "a[12][lv]", "rwwwwwwww"},
             Case{"[ff0000]a\n[url=x]b[/url]", "a\nb", "rr"}, Case{"[ff0000", "[ff0000", "wwwwwww"},
             Case{"\xE4\xBD\xA0\xE4\xBD", "\xE4\xBD\xA0\xE4\xBD", "www"},  // cut inside a character
         }) {
        EXPECT_EQ(StripTextCodes(c.text), c.shown);
        std::string colors;
        TextLayout layout(c.text, {});
        for (const TextLayout::Glyph& glyph : layout.Glyphs()) {
            colors += glyph.top.r == 0 ? 'g' : glyph.top.g == 0 ? 'r' : 'w';
        }
        EXPECT_EQ(colors, c.colors) << c.text;
    }
}

TEST(TextLayout, BreaksLines) {
    struct Case {
        const char* text;
        TextStyle style;
        int lines;
        bool cut;
    };
    // Two words also need the space between them: at twice this width each word gets its own line,
    // at 2.2 times two fit and the third goes below.
    float word = TextLayout("stamina", {}).Size().x;
    for (const Case& c : {
             Case{"stamina stamina stamina", {}, 1, false},
             Case{"stamina stamina stamina", Wrapped(word * 2), 3, false},
             Case{"stamina stamina stamina", Wrapped(word * 2.2f), 2, false},
             Case{"stamina stamina stamina", Wrapped(word * 1.5f, 1), 1, true},
             Case{"staminastamina", Wrapped(word * 1.1f), 2, false},
             Case{"使用钻石补满体力", Wrapped(24 * 4), 2, false},
             // No line begins with a full stop: the sign before it comes along.
             Case{"使用钻石。补满体", Wrapped(24 * 4), 3, false},
             Case{"a\n\nb", Wrapped(200), 3, false},
             Case{"W", Wrapped(1), 1, false},
             Case{"", Wrapped(100), 1, false},
         }) {
        TextLayout layout(c.text, c.style);
        EXPECT_EQ(layout.LineCount(), c.lines) << c.text;
        EXPECT_EQ(layout.IsCut(), c.cut) << c.text;
        EXPECT_FLOAT_EQ(layout.Size().y, layout.LineCount() * layout.FirstLineHeight());
    }
}

TEST(TextLayout, ShrinksInsteadOfCutting) {
    TextStyle style = Wrapped(100, 1);
    style.shrink = true;
    TextLayout layout("a rather long title", style);
    EXPECT_FALSE(layout.IsCut());
    EXPECT_LE(layout.Size().x, 100);
    // Shrinking may not go much further than needed: more than 90 of the 100 units stay in use.
    EXPECT_GT(layout.Size().x, 90);
}

TEST(TextLayout, FindsLinksOnEachLine) {
    // There is room for "see the " but not for "shop" behind it, so the link goes on in a second
    // line.
    TextLayout layout("see [url=shop 3]the shop[/url]", Wrapped(TextLayout("see the ", {}).Size().x));
    ASSERT_EQ(layout.Links().size(), 1u);
    ASSERT_EQ(layout.Links()[0].areas.size(), 2u);
    for (const Rect& area : layout.Links()[0].areas) EXPECT_EQ(layout.LinkAt(area.Center()), "shop 3");
    EXPECT_EQ(layout.LinkAt({1, -1}), "");
}

TEST(TextLayout, ShowsStarsAsPictures) {
    ASSERT_TRUE(Pictures().Load(SOURCE_DIR "/assets/pictures"));
    TextLayout layout("redxx|xx|hxx|", {});
    ASSERT_EQ(layout.InlinePictures().size(), 3u);
    // This name ends with another one, "xx|": the longer has to win, or "red" would stand there as
    // letters.
    EXPECT_EQ(layout.InlinePictures()[0].picture->name, "redxx|");
    EXPECT_EQ(layout.InlinePictures()[2].area.max.x, layout.Size().x);
}

TEST(TextLayout, LeadsTheCaretThere_AndBack) {
    TextStyle style = Wrapped(150);
    style.codes = false;
    for (std::string text : {"[ff0000] 你好 two\nlines", "שלום לך\nשלום"}) {
        TextLayout layout(text, style);
        for (size_t offset = 0; offset <= text.size(); ++offset) {
            if (offset < text.size() && (text[offset] & 0xC0) == 0x80) continue;  // inside a character
            // The caret's point is its lower end, at the edge of the line; 5 units higher it lies
            // inside.
            EXPECT_EQ(layout.OffsetAt(layout.CaretAt(offset) + glm::vec2(0, 5)), offset) << text;
        }
    }
}

TEST(TextLayout, RunsAsItsLettersDo) {
    const std::string letters[] = {"א", "ב", "ג", "a", "b", "1", "2", "!"};
    const auto seen = [&](const char* text) {
        TextLayout layout(text, {});
        std::map<float, std::string> fromTheLeft;
        for (const TextLayout::Glyph& glyph : layout.Glyphs()) {
            for (const std::string& letter : letters) {
                // A glyph doesn't tell its letter, so each letter is laid out alone and compared,
                // with the font, as an index counts only within one. Spaces match nothing and drop
                // out.
                const TextLayout::Glyph own = TextLayout(letter, {}).Glyphs().at(0);
                if (own.index == glyph.index && own.font == glyph.font)
                    fromTheLeft[glyph.position.x] = letter;
            }
        }
        std::string found;
        for (const auto& [x, letter] : fromTheLeft) found += letter;
        return found;
    };
    EXPECT_EQ(seen("אבג!"), "!גבא");
    EXPECT_EQ(seen("אבג 12"), "12גבא");
    // The first letter is Latin, so the whole runs from left to right; 12 follows the Hebrew
    // letters and stands on their left, its digits in order.
    EXPECT_EQ(seen("aba אב 12 b!"), "aba12באb!");
}

}  // namespace
}  // namespace lordward
