#include "traditional.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace {

// How many bytes the character has that begins with this one.
std::size_t CharacterSize(char first) {
    const auto byte = static_cast<unsigned char>(first);
    return byte < 0x80 ? 1 : byte < 0xE0 ? 2 : byte < 0xF0 ? 3 : 4;
}

}  // namespace

Traditional::Traditional(const std::string& file, Problems& problems) {
    std::ifstream stream(file);
    std::string line;
    for (int number = 1; std::getline(stream, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream pair(line);
        std::string simplified, traditional;
        pair >> simplified >> traditional;
        if (traditional.empty()) problems.Add(file, number, "a pair has two words");
        if (!words_.emplace(simplified, traditional).second)
            problems.Add(file, number, "a second " + simplified);
        longest_ = std::max(longest_, simplified.size());
    }
}

std::string Traditional::From(std::string_view simplified) const {
    std::string text;
    while (!simplified.empty()) {
        std::size_t taken = std::min(longest_, simplified.size());
        auto word = words_.end();
        for (; taken > 0 && word == words_.end(); --taken) {
            word = words_.find(std::string(simplified.substr(0, taken)));
            if (word != words_.end()) break;
        }
        if (word == words_.end()) {
            taken = CharacterSize(simplified[0]);
            text += simplified.substr(0, taken);
        } else {
            text += word->second;
        }
        simplified.remove_prefix(std::min(taken, simplified.size()));
    }
    return text;
}
