/*
 * Reads picture rules from XML and turns a name into the look or drawing that a rule gives it.
 * ReadPictureRules goes through the files, and each node becomes a rule that may start as a copy
 * of an earlier one, so the order of files and nodes matters. Later FitsPattern decides whether a
 * rule applies, and the last number in the name, or else a hash of the name, picks among the
 * rule's glyphs and drawings. MakeUnknown picks its colour by the same number.
 */
#include "engine/graphics/picture_rules.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <glm/vec3.hpp>
#include <pugixml.hpp>
#include <sstream>

#include "engine/core/log.h"
#include "engine/graphics/utf8.h"

namespace lordward {
namespace {

// Blanks around a part are trimmed and empty parts dropped: "a, ,b" split at commas gives "a" and
// "b".
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    while (!text.empty()) {
        size_t end = std::min(text.find(separator), text.size());
        std::string_view part = text.substr(0, end);
        // At the last part `end` is the size of the text, and the minimum keeps the removal from
        // going past it.
        text.remove_prefix(std::min(end + 1, text.size()));
        while (part.starts_with(' ')) part.remove_prefix(1);
        while (part.ends_with(' ')) part.remove_suffix(1);
        if (!part.empty()) parts.emplace_back(part);
    }
    return parts;
}

// "f0a93a" or "f0a93a 40%", the latter with a number.
struct ColorAndNumber {
    Color color{0, 0, 0, 0};
    std::optional<float> number;
};

ColorAndNumber ReadColor(const std::string& text) {
    std::vector<std::string> parts = Split(text, ' ');
    ColorAndNumber result;
    if (parts.empty()) return result;
    if (parts.front() != "none") {
        // A colour that can't be parsed is logged and replaced, so the rest of the rule still
        // loads.
        auto color = ParseColor(parts.front());
        if (!color) Log::Warning("pictures: \"" + parts.front() + "\" is no colour");
        result.color = color.value_or(Rgb(0xff00ff));
    }
    // strtof stops at the percent sign: "40%" gives 40.
    if (parts.size() > 1) result.number = std::strtof(parts[1].c_str(), nullptr);
    return result;
}

std::vector<Shape::Stop> ReadFill(const char* text) {
    std::vector<Shape::Stop> stops;
    std::vector<std::string> parts = Split(text, ',');
    for (size_t i = 0; i < parts.size(); ++i) {
        ColorAndNumber read = ReadColor(parts[i]);
        // Stops without a number are spread evenly by their index: three lie at 0, 0.5 and 1. The
        // maximum avoids a division by zero for a single stop, which lies at 0.
        float at = read.number ? *read.number / 100 : float(i) / std::max<size_t>(parts.size() - 1, 1);
        stops.push_back({read.color, at});
    }
    return stops;
}

// A single number counts for both sides, and a missing attribute, which reads as an empty text,
// gives `otherwise`.
glm::vec2 ReadPair(const char* text, glm::vec2 otherwise) {
    std::vector<std::string> parts = Split(text, ' ');
    if (parts.empty()) return otherwise;
    float first = std::strtof(parts.front().c_str(), nullptr);
    return {first, parts.size() > 1 ? std::strtof(parts[1].c_str(), nullptr) : first};
}

// "left top side"
Rect ReadSquare(const char* text) {
    // Starts at zero so that numbers missing from the text count as 0. "10 20 30" gives the
    // corners (10, 20) and (40, 50).
    glm::vec3 square(0);
    std::istringstream(text) >> square.x >> square.y >> square.z;
    return {glm::vec2(square), glm::vec2(square) + square.z};
}

// Only attributes that are present change the shape; the others keep what the rule copied from its
// style.
void ReadShape(const pugi::xml_node& node, Picture& picture) {
    Shape& shape = picture.shape;
    if (auto fill = node.attribute("fill")) shape.fill = ReadFill(fill.value());
    if (auto border = node.attribute("border")) {
        ColorAndNumber read = ReadColor(border.value());
        shape.border = read.color;
        // A visible border without a number is 3 wide. "none" is clear and makes the width 0,
        // which lets a rule drop the border of its style.
        shape.borderWidth = read.color.a > 0 ? read.number.value_or(3) : 0;
    }
    if (auto edge = node.attribute("edge")) {
        ColorAndNumber read = ReadColor(edge.value());
        shape.edge = read.color;
        shape.edgeHeight = read.color.a > 0 ? read.number.value_or(5) : 0;
    }
    if (auto radius = node.attribute("radius")) {
        shape.ellipse = std::string_view(radius.value()) == "ellipse";
        shape.radius = radius.as_float();
    }
    shape.softness = node.attribute("soft").as_float(shape.softness);
    // Worked out after copying and reading, as a rule may add or remove what its style had. An
    // edge or softness alone makes no shape.
    picture.hasShape = !shape.fill.empty() || shape.borderWidth > 0;
}

const PictureRule* FindStyle(const std::vector<PictureRule>& rules, std::string_view name) {
    auto named = [&](const PictureRule& rule) {
        return std::find(rule.names.begin(), rule.names.end(), name) != rule.names.end();
    };
    auto found = std::find_if(rules.begin(), rules.end(), named);
    return found == rules.end() ? nullptr : &*found;
}

// The style must stand in `before`, so a rule can't build on itself or on a later one. With an
// unknown style it starts from the defaults.
PictureRule ReadRule(const pugi::xml_node& node, const std::vector<PictureRule>& before) {
    PictureRule rule;
    if (auto style = node.attribute("style")) {
        const PictureRule* base = FindStyle(before, style.value());
        if (base) rule = *base;
        if (!base) Log::Warning(std::string("pictures: no style \"") + style.value() + "\" before its use");
    }
    // Names and atlas are always replaced, never taken over from the style.
    rule.names = Split(node.attribute("name").value(), ',');
    rule.atlas = node.attribute("atlas").value();

    Picture& picture = rule.picture;
    ReadShape(node, picture);
    if (auto glyphs = node.attribute("glyph")) rule.glyphs = Split(glyphs.value(), ' ');
    if (auto color = node.attribute("color")) picture.glyphColor = ReadColor(color.value()).color;
    // A style's scale is kept only on a shape; a glyph alone goes back to 1 unless the node sets
    // it.
    picture.glyphSize = node.attribute("scale").as_float(picture.hasShape ? picture.glyphSize : 1);
    picture.glyphShift = ReadPair(node.attribute("shift").value(), picture.glyphShift);
    if (auto drawing = node.attribute("drawing")) {
        rule.drawings = Split(drawing.value(), ' ');
        if (!picture.hasShape) picture.size = {0, 0};  // the drawing's own
    }
    // Must follow the drawing, so that a given size wins over the zero set there.
    picture.size = ReadPair(node.attribute("size").value(), picture.size);
    picture.slice = node.attribute("slice").as_float(picture.slice);
    if (auto head = node.attribute("head")) picture.head = ReadSquare(head.value());
    picture.grey = node.attribute("grey").as_bool(picture.grey);
    picture.unusable = node.attribute("unusable").as_string(picture.unusable.c_str());
    if (auto ink = node.attribute("ink")) picture.ink = ReadColor(ink.value()).color;
    return rule;
}

bool ReadFile(const std::string& path, std::vector<PictureRule>& rules) {
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_file(path.c_str());
    if (!result) {
        Log::Error(path + " can't be read: " + result.description() + " at byte " +
                   std::to_string(result.offset));
        return false;
    }
    for (const pugi::xml_node& node : document.child("pictures").children("picture")) {
        PictureRule rule = ReadRule(node, rules);
        // Later code relies on at least one name: IsForAll() reads the first without a check.
        if (rule.names.empty()) {
            Log::Warning(path + ": a picture without a name at byte " + std::to_string(node.offset_debug()));
            continue;
        }
        rules.push_back(std::move(rule));
    }
    return true;
}

// The rules that all files share come first.
std::vector<std::string> RuleFiles(const std::string& folder) {
    const std::string shared = folder + "/pictures.xml";
    std::vector<std::string> files;
    // With the error code, a folder that can't be opened gives no entries instead of an exception;
    // the shared file is still listed, and reading it reports the failure.
    std::error_code none;
    for (const auto& entry : std::filesystem::directory_iterator(folder, none)) {
        if (entry.path().extension() == ".xml" && entry.path() != shared) files.push_back(entry.path());
    }
    // The order of a directory is unspecified, so sorting keeps the order of the rules the same
    // everywhere.
    std::sort(files.begin(), files.end());
    files.insert(files.begin(), shared);
    return files;
}

// The last number in the name.
std::string DigitsOf(std::string_view name) {
    size_t end = name.find_last_of("0123456789");
    if (end == name.npos) return "";
    // When digits start the name, npos + 1 wraps to 0, the right beginning. "tree12b" gives "12".
    size_t begin = name.find_last_not_of("0123456789", end) + 1;
    return std::string(name.substr(begin, end + 1 - begin));
}

size_t NumberOf(std::string_view name) {
    std::string digits = DigitsOf(name);
    // Callers take the result modulo the length of a list, so any value will do, even that of an
    // overflowing number.
    return digits.empty() ? std::hash<std::string_view>()(name) : std::strtoull(digits.c_str(), nullptr, 10);
}

bool IsSymbol(std::string_view name) {
    size_t position = 0;
    char32_t first = name.empty() ? 0 : NextCharacter(name, position);
    return (first >= 0x2190 && first < 0x2E80) || first >= 0x1F000;
}

}  // namespace

// Each star first stands for nothing. On a mismatch the last star takes one more character and the
// match goes on behind it: "*ab" on "abab" fails after the first "ab", then fits at the second.
// Going back to the last star is enough, since earlier ones have matched as little as they could.
bool FitsPattern(std::string_view text, std::string_view pattern) {
    size_t t = 0, p = 0, star = pattern.npos, retry = 0;
    while (t < text.size()) {
        if (p < pattern.size() && pattern[p] == '*') {
            star = p++;
            retry = t;
        } else if (p < pattern.size() && (pattern[p] == '?' || pattern[p] == text[t])) {
            ++p, ++t;
        } else if (star != pattern.npos) {
            p = star + 1;
            t = ++retry;
        } else {
            return false;
        }
    }
    // The text is used up, so what remains of the pattern may only be stars.
    return pattern.find_first_not_of('*', p) == pattern.npos;
}

bool PictureRule::IsFor(std::string_view name, std::string_view inAtlas) const {
    if (!atlas.empty() && !FitsPattern(inAtlas, atlas)) return false;
    return std::any_of(names.begin(), names.end(),
                       [&](const auto& pattern) { return FitsPattern(name, pattern); });
}

Picture PictureRule::MakeFor(std::string_view name) const {
    Picture made = picture;
    made.name = name;
    // Of three glyphs, "tree5" gets the one at 5 % 3 = 2, the last.
    if (!glyphs.empty()) made.glyph = glyphs[NumberOf(name) % glyphs.size()];
    return made;
}

std::string PictureRule::DrawingFor(std::string_view name) const {
    if (drawings.empty()) return "";
    std::string file = drawings[NumberOf(name) % drawings.size()];
    // Only the first star is replaced, with the digits as written: "tree07" turns "oak*.png" into
    // "oak07.png". Without digits the star just disappears.
    if (size_t star = file.find('*'); star != file.npos) file.replace(star, 1, DigitsOf(name));
    return file;
}

std::optional<std::vector<PictureRule>> ReadPictureRules(const std::string& folder) {
    std::vector<PictureRule> rules;
    for (const std::string& file : RuleFiles(folder)) {
        // One unreadable file discards the rules of all files read before it.
        if (!ReadFile(file, rules)) return std::nullopt;
    }
    return rules;
}

Picture MakeUnknown(std::string_view name) {
    static constexpr uint32_t kColors[] = {0x4aa3e0, 0x5fbf5a, 0xa678e2, 0xf0a93a,
                                           0xe2574c, 0x3fb5a8, 0x7a8cc0};
    Color color = Rgb(kColors[NumberOf(name) % std::size(kColors)]);
    Picture picture;
    picture.name = name;
    // A symbol is drawn alone, without a shape behind it.
    if (IsSymbol(name)) {
        picture.glyph = name;
        return picture;
    }
    picture.hasShape = true;
    picture.shape.fill = {{color, 0}, {Mix(color, kBlack, 0.25f), 1}};
    picture.shape.radius = 12;
    return picture;
}

}  // namespace lordward
