/*
 * Walks through a list of elements in a routine: each one is split into a path and a parameter,
 * its object is looked up, and once that is ready it is clicked. The OpenPage overloads and
 * OpenNav all end in Walk.
 */
#include "tutorial/paths/navigation_manager.h"

#include "engine/core/guard.h"
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "tutorial/paths/find_obj_qz_utility.h"
#include "tutorial/state/guide_pause.h"

namespace lordward {

REGISTER_COMPONENT(NavigationManager);

void NavigationManager::OpenPage(const std::string& text) {
    OpenPage(JsonUtility::ToObjectFromJS(text.empty() ? Path : text));
}

void NavigationManager::OpenPage(const JsonValue& path) { StartRoutine(Walk(path)); }

void NavigationManager::OpenNav(const std::string& element) {
    JsonValue path = JsonValue::Array();
    path.Add(element);
    OpenPage(path);
}

Routine NavigationManager::Walk(JsonValue path) {
    for (int i = 0; i < path.GetLength(); ++i) {
        const std::string element = path.Get(i).GetString();
        const std::string para = GetPara(element), place = GetPath(element);
        QZDebug::Log(FormatText("Para:{0}s:{1}", para, place));
        Ref<SceneObject> object;
        Guard("NavigationManager", [&] { object = FindObjQZUtility::Find(place, true); });
        co_await NextFrame();
        // The reference is tested again after each frame, so the wait also ends when it has become
        // empty. An element without an object is passed over, and the walk goes on.
        while (object && !GuidePause::IsUIReady(object.Get())) {
            QZDebug::Log("..........wait init obj.name = " + object->Name());
            co_await NextFrame();
        }
        if (object) Guard("NavigationManager", [&] { FindObjQZUtility::TriggerEvent(object.Get(), para); });
    }
}

// The path ends at the first "(", or without one at the first ";". With neither, end is npos and
// the whole element is the path.
std::string NavigationManager::GetPath(std::string_view element) {
    auto end = element.find('(');
    if (end == element.npos) end = element.find(';');
    return std::string(element.substr(0, end));
}

// "A/b(rename)" gives "rename": begin is 3, and 11 - 3 - 2 leaves 6 letters. A final "(Clone)"
// belongs to an object's name and isn't data.
std::string NavigationManager::GetPara(std::string_view element) {
    const auto begin = element.rfind('(');
    if (!element.ends_with(')') || begin == element.npos) return {};
    const std::string_view para = element.substr(begin + 1, element.size() - begin - 2);
    return para == "Clone" ? "" : std::string(para);
}

int NavigationManager::GetCode(std::string_view element) {
    const auto begin = element.rfind(';');
    return begin == element.npos ? 0 : QZUtility::ParseStringToInt(element.substr(begin + 1));
}

}  // namespace lordward
