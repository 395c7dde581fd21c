#include "engine/graphics/picture_table.h"

#include <filesystem>
#include <unordered_map>

#include "engine/core/log.h"
#include "engine/graphics/image.h"
#include "engine/graphics/picture_rules.h"

namespace lordward {
namespace {

constexpr std::string_view kGreyEnd = "GrayAtlas";

std::string_view WithoutFolders(std::string_view name) { return name.substr(name.find_last_of('/') + 1); }

}  // namespace

struct PictureTable::Data {
    std::vector<PictureRule> rules;
    std::unordered_map<std::string, std::string> files;
    std::unordered_map<std::string, std::unique_ptr<Picture>> found;
    std::vector<const Picture*> inlines;

    // Exact names come before patterns.
    const PictureRule* RuleFor(std::string_view name, std::string_view atlas) const {
        const PictureRule* fits = nullptr;
        for (const PictureRule& rule : rules) {
            if (!rule.IsFor(name, atlas)) continue;
            if (std::find(rule.names.begin(), rule.names.end(), name) != rule.names.end()) return &rule;
            if (!fits) fits = &rule;
        }
        return fits;
    }

    Picture Make(std::string_view name, const std::string& atlas) const {
        const PictureRule* rule = RuleFor(name, atlas);
        Picture picture = rule ? rule->MakeFor(name) : MakeUnknown(name);
        auto file = files.find(std::string(name));
        if (file == files.end()) return picture;
        Image image = LoadImage(file->second);
        if (image.IsEmpty()) return picture;
        picture.file = file->second;
        picture.size = {image.width, image.height};
        return picture;
    }
};

PictureTable::PictureTable() : data_(std::make_unique<Data>()) {}
PictureTable::~PictureTable() = default;

bool PictureTable::Load(const std::string& folder) {
    auto rules = ReadPictureRules(folder + "/pictures.xml");
    if (!rules) return false;
    std::move(rules->begin(), rules->end(), std::back_inserter(data_->rules));

    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        std::string type = entry.path().extension();
        if (type == ".png" || type == ".jpg" || type == ".webp") {
            data_->files[entry.path().stem()] = entry.path();
        }
    }
    for (const PictureRule& rule : data_->rules) {
        for (const std::string& name : rule.names) {
            if (name.ends_with('|')) data_->inlines.push_back(&Find(name));
        }
    }
    return true;
}

const Picture& PictureTable::Find(std::string_view path, std::string_view atlasPath) {
    std::string name(WithoutFolders(path)), atlas(WithoutFolders(atlasPath));
    bool grey = atlas.ends_with(kGreyEnd);
    std::unique_ptr<Picture>& found = data_->found[atlas + '/' + name];
    if (found) return *found;

    found = std::make_unique<Picture>();
    if (name.empty() || name == "null" || name == "-------") {
        found->empty = true;
    } else {
        if (grey) atlas.replace(atlas.size() - kGreyEnd.size(), kGreyEnd.size(), "Atlas");
        *found = data_->Make(name, atlas);
        found->grey = found->grey || grey;
    }
    return *found;
}

bool PictureTable::Has(std::string_view path, std::string_view atlasPath) {
    std::string name(WithoutFolders(path)), atlas(WithoutFolders(atlasPath));
    if (atlas.ends_with(kGreyEnd)) atlas.replace(atlas.size() - kGreyEnd.size(), kGreyEnd.size(), "Atlas");
    const PictureRule* rule = data_->RuleFor(name, atlas);
    return (rule && !rule->IsForAll()) || data_->files.contains(name);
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
