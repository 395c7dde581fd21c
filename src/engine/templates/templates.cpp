/*
 * Keeps one store of template paths, parts, hidden originals and parsed scenes, filled on first
 * use and dropped by Reload. A lookup turns the name to lower case, finds its path, reads the
 * file, replaces its parts and builds the objects on the hidden shelf; later lookups get that
 * original, and Create copies it. Scenes share the reading and building, but what is kept of them
 * is the document: their objects are built anew on each entry and moved to the top level.
 */
#include "engine/templates/templates.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <set>

#include "engine/core/checked.h"
#include "engine/core/log.h"
#include "engine/core/packaged.h"
#include "engine/templates/builder.h"
#include "engine/templates/parts.h"

namespace lordward {
namespace {

struct Known {
    std::map<std::string, std::filesystem::path> files;  // by their names in lower case
    Parts parts;
    std::map<std::string, Ref<SceneObject>> originals;
    // Keys of the templates that are being built right now. Building can lead back into Find
    // through an include, and a key that is met here a second time ends the circle.
    std::set<std::string> beingRead;
    // The scenes by their names, kept in memory: a scene is entered again and again, perhaps while an update
    // replaces its file.
    std::map<std::string, pugi::xml_document> scenes;
    Ref<SceneObject> shelf;  // holds the originals, hidden
};

std::string Lower(std::string_view name) {
    std::string lower(name);
    std::transform(lower.begin(), lower.end(), lower.begin(),
                   [](unsigned char c) { return std::tolower(c); });
    return lower;
}

std::unique_ptr<Known>& Store() {
    static std::unique_ptr<Known> known;
    return known;
}

Known& All() {
    if (Store()) return *Store();
    Store() = std::make_unique<Known>();
    Known& known = *Store();
    for (const std::filesystem::path file : Packaged::FilesBelow("templates/")) {
        if (file.extension() != ".xml") continue;
        // Parts files are loaded before All returns, so a template may use parts from any folder,
        // whatever the order of the files.
        if (file.stem() == "parts") {
            known.parts.Load(file);
            continue;
        }
        // The path that comes first keeps the name; a later one is only logged. Case doesn't tell
        // them apart: Shop.xml and shop.xml in two folders collide.
        auto [other, isNew] = known.files.emplace(Lower(file.stem().string()), file);
        if (!isNew)
            Log::Error("two templates have one name: " + other->second.string() + ", " + file.string());
    }
    return known;
}

SceneObject* Shelf() {
    Known& known = All();
    if (!known.shelf) {
        SceneObject* shelf = SceneObject::Create("Templates");
        shelf->SetActive(false);
        shelf->SetLayer(Layers::Number("UI"));
        shelf->SurviveSceneLoads();
        known.shelf = shelf;
    }
    return known.shelf.Get();
}

bool Read(const std::filesystem::path& path, pugi::xml_document& document) {
    const pugi::xml_parse_result result = document.load_file(path.c_str());
    if (!result) {
        Log::Error(path.string() + ": " + result.description());
        // pugixml keeps what it parsed before an error. BuildScene takes a document with a root
        // element as read, so a fragment left here would be built at the next entry.
        document.reset();
        return false;
    }
    All().parts.Expand(document.document_element());
    return true;
}

SceneObject* Build(const pugi::xml_document& document, const std::filesystem::path& path,
                   SceneObject* parent) {
    Builder builder(parent);
    SceneObject* object = builder.Build(document.document_element(), path.stem().string());
    if (!builder.Problems().empty()) Log::Warning(path.string() + ":" + builder.Problems());
    return object;
}

}  // namespace

bool Templates::Has(std::string_view name) { return All().files.contains(Lower(name)); }

SceneObject* Templates::Find(std::string_view name) {
    std::string key = Lower(name);
    Known& known = All();
    // Nothing is remembered about a failure: a template that couldn't be read has an empty entry,
    // and the next lookup reads its file again.
    if (SceneObject* original = known.originals[key].Get()) return original;
    auto file = known.files.find(key);
    if (file == known.files.end()) {
        Log::Warning("there is no template " + std::string(name));
        return nullptr;
    }
    if (!known.beingRead.insert(key).second) {
        Log::Error(file->second.string() + " includes itself");
        return nullptr;
    }
    pugi::xml_document document;
    SceneObject* original = Read(file->second, document) ? Build(document, file->second, Shelf()) : nullptr;
    known.beingRead.erase(key);
    known.originals[key] = original;
    return original;
}

SceneObject* Templates::Create(std::string_view name, SceneObject* parent) {
    SceneObject* original = Find(name);
    if (!original) throw MissingData("no template " + std::string(name));
    SceneObject* copy = original->Copy(parent);
    copy->SetName(original->Name());
    copy->SetActive(true);
    return copy;
}

void Templates::BuildScene(const std::string& name) {
    std::filesystem::path path = Packaged::File("scenes/" + name);
    if (path.empty()) return;
    pugi::xml_document& document = All().scenes[name];
    // A scene that was parsed once is built from memory, whatever its file holds by now; one that
    // failed is read again.
    if (!document.document_element() && !Read(path, document)) return;
    // The original is made while hidden, so that all its parts are there when the first component awakes.
    SceneObject* hidden = SceneObject::Create(name);
    hidden->SetActive(false);
    if (SceneObject* scene = Build(document, path, hidden)) {
        // SetParent takes each root out of the scene's children, so the loop runs over a copy of
        // the list.
        for (SceneObject* root : std::vector(scene->Children())) root->SetParent(nullptr, true);
    }
    hidden->DestroyNow();
}

void Templates::Reload() {
    // Asks the store itself, since All would search the folders only to throw the result away.
    if (!Store()) return;
    // The shelf goes first: once the store is gone, nothing here leads to it.
    if (Store()->shelf) Store()->shelf->DestroyNow();
    Store().reset();
}

}  // namespace lordward
