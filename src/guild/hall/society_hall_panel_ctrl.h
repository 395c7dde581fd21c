#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "ui/controls/panel_page_ctrl.h"

namespace lordward {

// The guild's hall with its pages: the guild itself, its members, its log, and a page for its officers.
class SocietyHallPanelCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyHallPanel";

    std::vector<Ref<PanelPageCtrl>> tabs;
    std::vector<Ref<SceneObject>> pages;
    FIELDS(GuildPanel, tabs, pages)

    static void Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowPage(std::size_t page);

    std::size_t page_ = 0;
};

}  // namespace lordward
