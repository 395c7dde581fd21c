#include "foundation/utf16.h"

namespace lordward {
namespace {

constexpr char32_t brokenCharacter = 0xFFFD;

bool IsContinuation(unsigned char c) { return (c & 0xC0) == 0x80; }

// The character at a position, which moves behind it.
char32_t Next(std::string_view text, std::size_t& position) {
    auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80) return first;
    std::size_t more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4 || text.size() - position < more) return brokenCharacter;
    char32_t character = first & (0x3F >> more);
    for (std::size_t i = 0; i < more; ++i) {
        auto c = static_cast<unsigned char>(text[position + i]);
        if (!IsContinuation(c)) return brokenCharacter;
        character = character << 6 | (c & 0x3F);
    }
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
    if (character < least[more] || character > 0x10FFFF) return brokenCharacter;
    if (character >= 0xD800 && character < 0xE000) return brokenCharacter;
    position += more;
    return character;
}

}  // namespace

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    units.reserve(text.size());
    for (std::size_t position = 0; position < text.size();) {
        char32_t character = Next(text, position);
        if (character >= 0x10000) {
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
        if (isPair) character = 0x10000 + ((character & 0x3FF) << 10) + (text[++i] & 0x3FF);
        AppendUtf8(bytes, character);
    }
    return bytes;
}

void AppendUtf8(std::string& text, char32_t character) {
    if ((character >= 0xD800 && character < 0xE000) || character > 0x10FFFF) character = brokenCharacter;
    auto last = [](char32_t bits) { return static_cast<char>(0x80 | (bits & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += {static_cast<char>(0xC0 | character >> 6), last(character)};
    } else if (character < 0x10000) {
        text += {static_cast<char>(0xE0 | character >> 12), last(character >> 6), last(character)};
    } else {
        text += {static_cast<char>(0xF0 | character >> 18), last(character >> 12), last(character >> 6),
                 last(character)};
    }
}

}  // namespace lordward
