#pragma once

#include <cstddef>
#include <string_view>

namespace lordward {

inline constexpr char32_t kBrokenCharacter = 0xFFFD;

// The character at `position`, which moves behind it. Each byte that fits no character counts as one broken
// character.
char32_t NextCharacter(std::string_view text, size_t& position);

}  // namespace lordward
