/*
 * Loads the colour sets of the battlefields from a packaged XML file on first use and finds them
 * by name. The list is never empty, so a lookup always has a landscape to return.
 */
#include "engine/stage/landscape.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/core/log.h"
#include "engine/core/packaged.h"

namespace lordward {
namespace {

Landscape Read(const pugi::xml_node& node) {
    // A colour that can't be parsed becomes white.
    const auto color = [&](const char* name) {
        return ParseColor(node.attribute(name).value()).value_or(kWhite);
    };
    // The order has to match the fields of Landscape. Since all but the name are colours, two that
    // are swapped would still compile.
    return {node.attribute("name").value(),
            color("far"),
            color("near"),
            color("patch"),
            color("dark"),
            color("road"),
            color("border"),
            color("dash"),
            color("shadow"),
            color("shore"),
            color("water"),
            color("light")};
}

}  // namespace

const std::vector<Landscape>& Landscapes() {
    static const std::vector<Landscape> all = [] {
        std::vector<Landscape> read;
        pugi::xml_document document;
        const std::string file = Packaged::File("stage/landscapes");
        if (!document.load_file(file.c_str())) Log::Error("the landscapes can't be read: " + file);
        for (const pugi::xml_node& node : document.child("landscapes").children("landscape")) {
            read.push_back(Read(node));
        }
        // Stands in for a file without landscapes; FindLandscape takes the front of the list and
        // needs at least one entry.
        if (read.empty()) read.emplace_back();
        return read;
    }();
    return all;
}

const Landscape& FindLandscape(std::string_view name) {
    const std::vector<Landscape>& all = Landscapes();
    // Names must match exactly, and the first of two equal names wins. The reference stays valid
    // because the list isn't changed after it is made.
    const auto found =
        std::find_if(all.begin(), all.end(), [name](const Landscape& one) { return one.name == name; });
    return found == all.end() ? all.front() : *found;
}

}  // namespace lordward
