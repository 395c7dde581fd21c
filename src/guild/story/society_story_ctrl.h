// The guild's boss with everything around it: the fight, the warehouse of the items that it left, and the
// boxes that its keys open.
#pragma once

#include <vector>

#include "guild/guild_panel.h"
#include "guild/story/society_story_boss_ctrl.h"
#include "ui/controls/tab_strip.h"

namespace lordward {

class SocietyStoryCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyStoryPanel";

    Ref<TabStrip> tabs;
    std::vector<Ref<SceneObject>> pages;  // the boss, the warehouse, the boxes
    Ref<SocietyStoryBossCtrl> bossPanel;
    FIELDS(GuildPanel, tabs, pages, bossPanel)

    static SocietyStoryCtrl* Create();

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    enum Page { Boss, Warehouse, Boxes };

    void ShowPage(int page);
    void LoadBoss();
};

}  // namespace lordward
