#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/records/society_list_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The ranking of guilds. Its pages come while the player scrolls.
class SocietyRankPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "SocietyRankPanel";

    Ref<UIEndlessList> list;
    Ref<Label> myRankLab;
    Ref<SceneObject> noneObj;
    FIELDS(UIComponent, list, myRankLab, noneObj)

    void OnCreate() override;

  private:
    void GetNextPage();
    void OnPage(const JsonValue& reply);
    void FillRow(SceneObject* row, int index);

    std::vector<SocietyListItem> guilds_;
    bool hasMore_ = true;  // and no page is on its way
};

}  // namespace lordward
