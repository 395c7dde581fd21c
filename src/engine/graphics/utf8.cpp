/*
 * Decodes UTF-8 one character at a time; the caller keeps `position` below the text's size.
 */
#include "engine/graphics/utf8.h"

namespace lordward {

char32_t NextCharacter(std::string_view text, size_t& position) {
    auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80) return first;

    int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // Until all checks are passed, `position` stands just behind the first byte, so reading goes
    // on there.
    if (first < 0xC2 || first > 0xF4 || position + more > text.size()) return kBrokenCharacter;

    char32_t code = first & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        auto next = static_cast<unsigned char>(text[position + i]);
        if ((next & 0xC0) != 0x80) return kBrokenCharacter;
        code = code << 6 | (next & 0x3F);
    }
    static constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
    // Refuses longer forms than needed: E0 80 80 gives 0, below 0x800.
    if (code < kSmallest[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000))
        return kBrokenCharacter;
    position += more;
    return code;
}

}  // namespace lordward
