// Clicks through the interface in the player's place, along a list of paths. An element may end with data for
// the handler of the click: "Panel_NewGuide/autoGuide(rename)".
#pragma once

#include <string>
#include <string_view>

#include "foundation/json_value.h"
#include "net/lasting_component.h"

namespace lordward {

class NavigationManager : public LastingComponent<NavigationManager> {
  public:
    std::string Path = "[\"\"]";  // the list that an empty text stands for
    FIELDS(Component, Path)

    // Each walk keeps its own list, even if another one begins meanwhile.
    void OpenPage(const std::string& text);
    void OpenPage(const JsonValue& path);
    void OpenNav(const std::string& element);

    // The parts of an element. A missing parameter is empty, a missing number 0.
    static std::string GetPath(std::string_view element);
    static std::string GetPara(std::string_view element);
    static int GetCode(std::string_view element);

  private:
    Routine Walk(JsonValue path);
};

}  // namespace lordward
