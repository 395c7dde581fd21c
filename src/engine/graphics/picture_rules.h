// The rules of pictures.xml and of the .xml files beside it, in their order.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/picture.h"

namespace lordward {

struct PictureRule {
    std::vector<std::string> names;  // "*" stands for any characters, "?" for one
    std::string atlas;               // pattern; empty: every atlas
    std::vector<std::string> glyphs;
    std::vector<std::string> drawings;  // files in a glyph's place, with "*" for the number in the name
    Picture picture;

    bool IsFor(std::string_view name, std::string_view atlas) const;
    bool IsForAll() const { return names.front() == "*" && atlas.empty(); }
    // The rule's picture for a name; of several glyphs, a number in the name or its letters choose one. Its
    // drawing comes from the table.
    Picture MakeFor(std::string_view name) const;
    std::string DrawingFor(std::string_view name) const;
};

bool FitsPattern(std::string_view text, std::string_view pattern);

// None, with a logged error, when a file can't be read.
std::optional<std::vector<PictureRule>> ReadPictureRules(const std::string& folder);

// The look of a name that no rule knows: itself when it is a symbol such as "💎", else a plain colour that is
// always the same.
Picture MakeUnknown(std::string_view name);

}  // namespace lordward
