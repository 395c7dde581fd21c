#pragma once

#include <optional>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/records/society_list_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// For players without a guild: a list of all guilds, the search for a guild by its name, and the button to
// found one. More pages load while the player scrolls.
class SocietyListWnd : public UIComponent {
  public:
    static constexpr const char* PATH = "SocietyListWnd";

    Ref<UIEndlessList> list;
    Ref<Input> lookForInput;
    Ref<SceneObject> lookForBtn, createBtn, noneObj;
    FIELDS(UIComponent, list, lookForInput, lookForBtn, createBtn, noneObj)

    void OnCreate() override;

  private:
    using Guilds = std::vector<SocietyListItem>;

    void GetNextPage();
    void OnNews(const JsonValue& push);
    void OnPage(const JsonValue& reply);
    void onLookFor();
    void OnFound(const JsonValue& reply);
    void Show(std::optional<Guilds> found);
    const Guilds& Shown() const { return found_ ? *found_ : guilds_; }
    void OnInit(SceneObject* cell, int index);
    void Select(const std::string& id, bool isApply);
    void OnApplied(const std::string& id, bool isApply);
    void CloseWnd();

    Guilds guilds_;                // the pages that have come so far
    std::optional<Guilds> found_;  // the guild found by its name; no value while all are shown
    bool isEnd_ = false;
    bool isCanRequest_ = true;
};

}  // namespace lordward
