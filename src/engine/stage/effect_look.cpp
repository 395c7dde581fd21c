/*
 * Reads the effect table from its packaged XML once and answers lookups by name from then on.
 * FindEffect triggers the reading on its first call; ReadLooks then turns each effect node into a
 * look, and each particles node below it into an emitter. Attributes that are left out get
 * defaults here, so a node needs to name only what differs. The looks keep the order of the file,
 * which decides between patterns that fit the same name.
 */
#include "engine/stage/effect_look.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

#include "engine/core/log.h"
#include "engine/core/packaged.h"
#include "engine/graphics/picture_rules.h"
#include "engine/graphics/picture_table.h"

namespace lordward {
namespace {

// Two numbers give both ends, one number gives a range without width: "0.5 1" becomes 0.5 to 1,
// and "0.5" becomes 0.5 to 0.5. Text without a leading number, as from a missing attribute, gives
// the fallback.
Range ReadRange(const pugi::xml_attribute& attribute, Range otherwise) {
    std::istringstream numbers(attribute.value());
    Range range;
    if (!(numbers >> range.low)) return otherwise;
    // A failed read can overwrite high with 0, so it is set only after the attempt.
    if (!(numbers >> range.high)) range.high = range.low;
    return range;
}

std::vector<std::string> ReadWords(const char* text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

// The result has at least one colour, which ReadLook relies on when it takes the front. A word
// that can't be parsed counts as white and isn't dropped, so the other colours keep their
// positions.
std::vector<Color> ReadColors(const char* text) {
    std::vector<Color> colors;
    for (const std::string& word : ReadWords(text)) colors.push_back(ParseColor(word).value_or(kWhite));
    if (colors.empty()) colors.push_back(kWhite);
    return colors;
}

// A named picture wins over a form. Without either the form is "glow"; a word other than "ring",
// "bar" and "glow" gives a filled ellipse with a nearly sharp edge.
Picture MakePicture(const pugi::xml_node& node) {
    if (const auto name = node.attribute("picture")) return Pictures().Find(name.value());
    Picture picture;
    std::string_view form = node.attribute("form").as_string("glow");
    Shape& shape = picture.shape;
    picture.hasShape = true;
    shape.ellipse = form != "bar";
    if (form == "ring") {
        // A ring has a border and no fill, so its middle stays open.
        shape.border = kWhite;
        shape.borderWidth = 7;
        shape.softness = 3;
    } else {
        shape.fill = {{kWhite, 0}};
        shape.radius = form == "bar" ? 50 : 0;
        shape.softness = form == "glow" ? 40 : 2;
    }
    return picture;
}

Emitter ReadEmitter(const pugi::xml_node& node) {
    Emitter emitter;
    emitter.picture = MakePicture(node);
    emitter.count = node.attribute("count").as_int(1);
    emitter.delay = node.attribute("delay").as_float();
    emitter.every = node.attribute("every").as_float();
    emitter.life = ReadRange(node.attribute("life"), {0.5f, 0.5f});
    emitter.speed = ReadRange(node.attribute("speed"), {0, 0});
    emitter.size = ReadRange(node.attribute("size"), {0.3f, 0.3f});
    emitter.colors = ReadColors(node.attribute("colors").value());
    // Missing or unknown words end in Way::All.
    std::string_view way = node.attribute("way").value();
    emitter.way = way == "up"       ? Emitter::Way::Up
                  : way == "around" ? Emitter::Way::Around
                  : way == "ahead"  ? Emitter::Way::Ahead
                                    : Emitter::Way::All;
    emitter.gravity = node.attribute("gravity").as_float();
    emitter.height = node.attribute("height").as_float();
    emitter.radius = node.attribute("radius").as_float();
    emitter.spin = node.attribute("spin").as_float();
    emitter.flat = node.attribute("flat").as_bool();
    emitter.stays = node.attribute("stays").as_bool();
    // Set only if the attribute is there, so that an explicit 0 differs from no value.
    if (auto points = node.attribute("points")) emitter.points = points.as_float();
    return emitter;
}

EffectLook ReadLook(const pugi::xml_node& node) {
    EffectLook look;
    look.names = ReadWords(node.attribute("name").value());
    look.unit = node.attribute("unit").as_float(1);
    look.trail = node.attribute("trail").as_float();
    look.trailWidth = node.attribute("trailWidth").as_float(0.3f);
    look.trailColor = ReadColors(node.attribute("trailColor").value()).front();
    look.rayWidth = node.attribute("rayWidth").as_float();
    look.rayJags = node.attribute("rayJags").as_float();
    look.rayColor = ReadColors(node.attribute("rayColor").value()).front();
    for (const pugi::xml_node& child : node.children("particles")) {
        look.emitters.push_back(ReadEmitter(child));
    }
    return look;
}

std::vector<EffectLook> ReadLooks() {
    std::vector<EffectLook> looks;
    pugi::xml_document document;
    std::string file = Packaged::File("stage/effects");
    // A failed load is only logged. If the file couldn't be opened, the loop finds no nodes and
    // the table stays empty.
    if (!document.load_file(file.c_str())) Log::Error("the effects can't be read: " + file);
    for (const pugi::xml_node& node : document.child("effects").children("effect")) {
        looks.push_back(ReadLook(node));
    }
    return looks;
}

}  // namespace

const EffectLook& FindEffect(std::string_view name) {
    // Both statics live until the program ends and don't change, so callers may keep the returned
    // reference. Changes to the XML show only after a restart.
    static const std::vector<EffectLook> looks = ReadLooks();
    static const EffectLook none;
    for (const EffectLook& look : looks) {
        // One fitting pattern is enough. The first look in the file wins, so a narrow pattern has
        // to stand before a wide one that covers it too.
        bool fits = std::any_of(look.names.begin(), look.names.end(),
                                [name](const std::string& pattern) { return FitsPattern(name, pattern); });
        if (fits) return look;
    }
    return none;
}

}  // namespace lordward
