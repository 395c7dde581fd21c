// DES in chaining mode, the cipher of the client's local files. It is older than this program: the files are
// enciphered against curiosity, not against an enemy.
#pragma once

#include <array>
#include <string>

namespace lordward {

using DesBlock = std::array<char, 8>;

// The place of the enciphered block before the first one, which has none.
constexpr DesBlock desStart = {'p', 'R', '7', 'x', 'L', 'd', '2', 'v'};

// These functions encipher and decipher a text of whole blocks in place. `before` is the enciphered block
// before them, and afterwards their last one.
void EncipherDes(std::string& text, DesBlock& before);
void DecipherDes(std::string& text, DesBlock& before);

}  // namespace lordward
