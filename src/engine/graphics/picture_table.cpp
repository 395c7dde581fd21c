/*
 * Turns names into looks. Load swaps in the rules and the index of picture files; Find makes a
 * picture through Data::Make on the first request for a name in an atlas and keeps it in `found`.
 * Nothing is erased from that map, and an unordered_map leaves its elements in place as it grows,
 * so the references handed out and the pointers in `inlines` stay good through later finds. Load
 * has to set rules and files before it remakes known pictures, because Make reads both.
 */
#include "engine/graphics/picture_table.h"

#include <filesystem>
#include <pugixml.hpp>
#include <unordered_map>

#include "engine/graphics/image.h"
#include "engine/graphics/picture_rules.h"

namespace lordward {
namespace {

constexpr std::string_view kGreyEnd = "GrayAtlas";

// Without a slash find_last_of gives npos, and npos + 1 wraps to 0, which keeps the whole name.
std::string_view WithoutFolders(std::string_view name) { return name.substr(name.find_last_of('/') + 1); }

// The size of a picture file, or zero when it is none. An SVG file tells its size without being drawn.
glm::vec2 SizeOf(const std::string& file) {
    if (file.ends_with(".svg")) {
        pugi::xml_document document;
        document.load_file(file.c_str());
        // After a failed load pugixml hands out null nodes, whose attributes read as 0, so such a
        // file counts as no picture.
        pugi::xml_node drawing = document.child("svg");
        return {drawing.attribute("width").as_float(), drawing.attribute("height").as_float()};
    }
    Image image = LoadImage(file);
    return {image.width, image.height};
}

// The name of the atlas with the same names in colour.
std::string Colored(std::string_view atlas) {
    if (!atlas.ends_with(kGreyEnd)) return std::string(atlas);
    // "FaceGrayAtlas" becomes "FaceAtlas".
    return std::string(atlas.substr(0, atlas.size() - kGreyEnd.size())) + "Atlas";
}

}  // namespace

struct PictureTable::Data {
    std::vector<PictureRule> rules;
    std::unordered_map<std::string, std::string> files;
    std::unordered_map<std::string, Picture> found;  // by "ATLAS/NAME"
    std::vector<const Picture*> inlines;

    // Exact names come before patterns.
    const PictureRule* RuleFor(std::string_view name, std::string_view atlas) const {
        // The first pattern that fits is only remembered, as an exact name may still follow
        // further down.
        const PictureRule* fits = nullptr;
        for (const PictureRule& rule : rules) {
            if (!rule.IsFor(name, atlas)) continue;
            if (std::find(rule.names.begin(), rule.names.end(), name) != rule.names.end()) return &rule;
            if (!fits) fits = &rule;
        }
        return fits;
    }

    Picture Make(const std::string& name, const std::string& atlas) const {
        Picture picture;
        if (name.empty() || name == "null" || name == "-------") {
            picture.empty = true;
            return picture;
        }
        const PictureRule* rule = RuleFor(name, Colored(atlas));
        picture = rule ? rule->MakeFor(name) : MakeUnknown(name);
        picture.grey |= atlas.ends_with(kGreyEnd);
        // A file of the name itself replaces the rule's shape and size. A drawing named by the
        // rule lies on the shape instead, and sets the size only when the rule gives none.
        if (SetFile(picture, name)) {
            picture.hasShape = false;
            picture.shape = {};
            picture.glyphSize = 1;
            picture.glyphShift = {0, 0};
            picture.size = picture.fileSize;
        } else if (rule && SetFile(picture, rule->DrawingFor(name))) {
            if (picture.size.x <= 0) picture.size = picture.fileSize;
        }
        if (picture.file.empty() && picture.glyph.empty() && !picture.hasShape) picture = MakeUnknown(name);
        return picture;
    }

    // False when there is no such file, or no picture in it.
    bool SetFile(Picture& picture, const std::string& name) const {
        auto file = files.find(name);
        // A missing entry counts as size zero, so the return below comes before `file` is read,
        // and the picture stays as it was.
        glm::vec2 size = file == files.end() ? glm::vec2(0) : SizeOf(file->second);
        if (size.x <= 0) return false;
        picture.file = file->second;
        picture.fileSize = size;
        return true;
    }
};

PictureTable::PictureTable() : data_(std::make_unique<Data>()) {}
PictureTable::~PictureTable() = default;

bool PictureTable::Load(const std::string& folder) {
    auto rules = ReadPictureRules(folder);
    if (!rules) return false;
    data_->rules = std::move(*rules);
    data_->files.clear();
    data_->inlines.clear();

    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        std::string type = entry.path().extension();
        if (type == ".png" || type == ".jpg" || type == ".webp" || type == ".svg") {
            data_->files[entry.path().stem()] = entry.path();
        }
    }
    // Each picture is overwritten in place, so references from earlier finds show the new look.
    // Find cuts folders off both parts of a key, so its only slash is the one between atlas and
    // name.
    for (auto& [key, picture] : data_->found) {
        size_t slash = key.find('/');
        picture = data_->Make(key.substr(slash + 1), key.substr(0, slash));
    }
    // This waits until the loop over `found` is done, because Find may add to that map.
    for (const PictureRule& rule : data_->rules) {
        for (const std::string& name : rule.names) {
            if (name.ends_with('|')) data_->inlines.push_back(&Find(name));
        }
    }
    return true;
}

const Picture& PictureTable::Find(std::string_view path, std::string_view atlasPath) {
    std::string name(WithoutFolders(path)), atlas(WithoutFolders(atlasPath));
    auto [found, isNew] = data_->found.try_emplace(atlas + '/' + name);
    if (isNew) found->second = data_->Make(name, atlas);
    return found->second;
}

bool PictureTable::Has(std::string_view path, std::string_view atlasPath) {
    std::string name(WithoutFolders(path));
    const PictureRule* rule = data_->RuleFor(name, Colored(WithoutFolders(atlasPath)));
    return (rule && !rule->IsForAll()) || data_->files.contains(name);
}

bool PictureTable::IsOnlyIn(std::string_view name, std::string_view atlas) const {
    // Name and atlas are matched as given: no folders are cut off, and a grey atlas is not turned
    // into its coloured twin.
    const PictureRule* rule = data_->RuleFor(name, atlas);
    return rule && !rule->atlas.empty();
}

const Picture* PictureTable::InlineAt(std::string_view text) {
    for (const Picture* picture : data_->inlines) {
        if (text.starts_with(picture->name)) return picture;
    }
    return nullptr;
}

PictureTable& Pictures() {
    static PictureTable table;
    return table;
}

}  // namespace lordward
