// Reads the codes inside a text; text_layout.h lists them.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/color.h"

namespace lordward {

struct Picture;

struct CodedCharacter {
    char32_t code;
    size_t offset;  // of its first byte in the text
    std::optional<Color> color;
    int link = -1;
    const Picture* picture = nullptr;  // stands in place of the character
};

struct CodedText {
    std::vector<CodedCharacter> characters;
    std::vector<std::string> links;
};

CodedText ReadTextCodes(std::string_view text);
CodedText ReadPlainText(std::string_view text);

}  // namespace lordward
