#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The page that explains something: the text of a key, to be scrolled when it is long.
class HelpController : public UIComponent {
  public:
    static constexpr const char* PATH = "HelpPanel";
    static constexpr const char* SMALL_PATH = "SmallHelpPanel";

    Ref<SceneObject> maskBg, close;
    Ref<Label> title, desc;
    FIELDS(UIComponent, maskBg, close, title, desc)

    static HelpController* Create(const std::string& languageKey, bool isSmall = false);
    void Init(const std::string& languageKey);
};

}  // namespace lordward
