/*
 * Reads pairs of simplified and traditional writing into a map, then replaces the longest known
 * piece at each place of a text. Sizes are in bytes of UTF-8, not in characters.
 */
#include "traditional.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace {

// How many bytes the character has that begins with this one.
std::size_t CharacterSize(char first) {
    // A char may be signed; without the cast, bytes from 0x80 on could be negative and count as
    // one-byte characters.
    const auto byte = static_cast<unsigned char>(first);
    return byte < 0x80 ? 1 : byte < 0xE0 ? 2 : byte < 0xF0 ? 3 : 4;
}

}  // namespace

Traditional::Traditional(const std::string& file, Problems& problems) {
    std::ifstream stream(file);
    std::string line;
    for (int number = 1; std::getline(stream, line); ++number) {
        if (!line.empty() && line[0] == '#') continue;
        std::istringstream pairs(line);
        for (std::string pair; pairs >> pair;) {
            const std::size_t middle = pair.find('=');
            const bool isWord = middle != std::string::npos;
            // "钻鑽" is cut after the three bytes of its first character, "面包=麵包" at the sign.
            const std::string simplified = pair.substr(0, isWord ? middle : CharacterSize(pair[0]));
            // isWord adds 1 to skip the "=".
            const std::string traditional = pair.substr(simplified.size() + isWord);
            if (traditional.empty()) problems.Add(file, number, "no pair: " + pair);
            if (!words_.emplace(simplified, traditional).second)
                problems.Add(file, number, "a second " + simplified);
            longest_ = std::max(longest_, simplified.size());
        }
    }
}

std::string Traditional::From(std::string_view simplified) const {
    std::string text;
    while (!simplified.empty()) {
        std::size_t size = std::min(longest_, simplified.size());
        auto word = words_.end();
        // Shrinks byte by byte; a size that cuts a character just finds nothing.
        while (size > 0 && (word = words_.find(std::string(simplified.substr(0, size)))) == words_.end())
            --size;
        // An unknown character is copied whole, so the next search begins at a character again.
        if (size == 0) size = std::min(CharacterSize(simplified[0]), simplified.size());
        text += word == words_.end() ? simplified.substr(0, size) : std::string_view(word->second);
        simplified.remove_prefix(size);
    }
    return text;
}
