/*
 * Resolves slash-separated paths to interface objects, builds such a path from an object, and
 * clicks objects. Find splits the path, looks up the first name below the UI anchor through Root,
 * and goes down one name at a time with FindChild. Only with isCreate does it change anything:
 * Open makes a missing panel, and the objects found below the panel are activated.
 */
#include "tutorial/paths/find_obj_qz_utility.h"

#include <vector>

#include "engine/ui/control.h"
#include "foundation/qz_debug.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {
namespace {

// The names are views into path, so its text must outlive them. Empty names are dropped: "a//b/"
// gives a and b.
std::vector<std::string_view> NamesIn(std::string_view path) {
    std::vector<std::string_view> names;
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        if (!name.empty()) names.push_back(name);
        // The last name has no slash behind it, so the count is capped: for "b" it is 1, not 2.
        path.remove_prefix(std::min(name.size() + 1, path.size()));
    }
    return names;
}

SceneObject* Root(std::string_view name) {
    if (name.empty() || !UIManager::HasInstance()) return nullptr;
    const SceneObject* anchor = UIManager::GetInstance().GetUIAnchor();
    // A panel may bear its plain name, as Open gives it, or still carry the "(Clone)" of a copy.
    SceneObject* found = anchor->Child(name);
    return found ? found : anchor->Child(std::string(name) + "(Clone)");
}

// Opens a panel. The main screen can't be opened: it comes with its scene.
SceneObject* Open(std::string_view name) {
    if (!UIManager::HasInstance() || name == "MainMenuPanel") return nullptr;
    SceneObject* panel = ResourceManager::Instance().Create(name, UIManager::GetInstance().GetUIAnchor());
    if (panel) panel->SetName(std::string(name));
    return panel;
}

}  // namespace

SceneObject* FindObjQZUtility::Find(std::string_view path, bool isCreate) {
    const auto names = NamesIn(path);
    if (names.empty()) return nullptr;
    SceneObject* found = Root(names.front());
    if (!found && isCreate) found = Open(names.front());
    for (std::size_t i = 1; found && i < names.size(); ++i) {
        found = FindChild(found, names[i]);
        if (found && isCreate) found->SetActive(true);
    }
    return found;
}

SceneObject* FindObjQZUtility::GetComponentObj(std::string_view path) {
    const auto names = NamesIn(path);
    return names.empty() ? nullptr : Root(names.front());
}

SceneObject* FindObjQZUtility::FindChild(const SceneObject* parent, std::string_view name) {
    return parent->Descendant(name);
}

// Climbs from the object and leaves out "Camera" or the topmost object, where it stops. For B in A
// in Camera it gives "A/B/".
std::string FindObjQZUtility::GetPath(const SceneObject* object) {
    std::string path;
    for (; object->Parent() && object->Name() != "Camera"; object = object->Parent()) {
        path = object->Name() + "/" + path;
    }
    if (path.empty()) path = "/";
    QZDebug::Log("str:" + path);
    return path;
}

void FindObjQZUtility::TriggerEvent(SceneObject* object, const std::string& data) {
    if (!object) return;
    if (auto* control = object->Get<Control>(); control && !data.empty()) control->guideData = data;
    Touch::Click(object);
}

}  // namespace lordward
