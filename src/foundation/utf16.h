// Texts are UTF-8. Where the server and the settings count characters, they count UTF-16 units.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

// Bytes and units that belong to no character become U+FFFD.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
void AppendUtf8(std::string& text, char32_t character);

// The text with a broken character in place of each byte that fits no character.
std::string ValidUtf8(std::string_view text);
bool IsValidUtf8(std::string_view text);

}  // namespace lordward
