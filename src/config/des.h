// DES in chaining mode, the cipher of the client's local files. It is older than this program: the files are
// enciphered against curiosity, not against an enemy.
#pragma once

#include <array>
#include <string>

namespace lordward {

using DesBlock = std::array<char, 8>;

// Stands where the first block looks for the one before it.
constexpr DesBlock desStart = {'p', 'R', '7', 'x', 'L', 'd', '2', 'v'};

// Turn a text of whole blocks. `before` is the enciphered block before them, and afterwards their last one.
void EncipherDes(std::string& text, DesBlock& before);
void DecipherDes(std::string& text, DesBlock& before);

}  // namespace lordward
