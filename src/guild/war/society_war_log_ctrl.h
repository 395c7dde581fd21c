/*
 * The panel stores no log lines itself; SetItem is called with a row and an index, and looks the
 * line up in SocietyManager's current log.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// The whole log of the guild war.
class SocietyWarLogCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarLogPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> noneObj, closeBtn;
    FIELDS(GuildPanel, list, noneObj, closeBtn)

    static void Create();

    void OnCreate() override;

  private:
    void SetItem(SceneObject* row, int index);
};

}  // namespace lordward
