/*
 * Converts between UTF-8 and UTF-16 and checks or repairs UTF-8. Reading goes through
 * NextCharacter, which moves the position on, and writing UTF-8 goes through AppendUtf8, so broken
 * input is replaced in one place for each direction.
 */
#include "foundation/utf16.h"

#include "engine/graphics/utf8.h"

namespace lordward {

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // Enough for any text: four bytes become two units, shorter characters one.
    units.reserve(text.size());
    for (std::size_t position = 0; position < text.size();) {
        char32_t character = NextCharacter(text, position);
        if (character >= 0x10000) {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10. U+1F600 gives 0xD83D and 0xDE00.
            units += static_cast<char16_t>(0xD7C0 + (character >> 10));
            units += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        } else {
            units += static_cast<char16_t>(character);
        }
    }
    return units;
}

std::string ToUtf8(std::u16string_view text) {
    std::string bytes;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t character = text[i];
        bool isPair =
            (character & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
        // Takes the second unit as well. A surrogate without its partner goes on unchanged and is
        // replaced in AppendUtf8.
        if (isPair) character = 0x10000 + ((character & 0x3FF) << 10) + (text[++i] & 0x3FF);
        AppendUtf8(bytes, character);
    }
    return bytes;
}

bool IsValidUtf8(std::string_view text) {
    for (std::size_t position = 0; position < text.size();) {
        if (static_cast<unsigned char>(text[position]) < 0x80) {
            ++position;
            continue;
        }
        const std::size_t start = position;
        // A broken character that the text contains as such has three bytes.
        if (NextCharacter(text, position) == kBrokenCharacter && position == start + 1) return false;
    }
    return true;
}

std::string ValidUtf8(std::string_view text) {
    std::string valid;
    for (std::size_t position = 0; position < text.size();) AppendUtf8(valid, NextCharacter(text, position));
    return valid;
}

void AppendUtf8(std::string& text, char32_t character) {
    // Surrogates and numbers above U+10FFFF have no valid UTF-8 form.
    if ((character >= 0xD800 && character < 0xE000) || character > 0x10FFFF) character = kBrokenCharacter;
    auto last = [](char32_t bits) { return static_cast<char>(0x80 | (bits & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += {static_cast<char>(0xC0 | character >> 6), last(character)};
    } else if (character < 0x10000) {
        // U+20AC becomes E2 82 AC. The range checks keep the first byte's bits within their room,
        // so only the later bytes need a mask.
        text += {static_cast<char>(0xE0 | character >> 12), last(character >> 6), last(character)};
    } else {
        text += {static_cast<char>(0xF0 | character >> 18), last(character >> 12), last(character >> 6),
                 last(character)};
    }
}

}  // namespace lordward
