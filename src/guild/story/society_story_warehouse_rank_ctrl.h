#pragma once

#include "guild/guild_panel.h"
#include "guild/story/boss_damage.h"

namespace lordward {

// The members' ranking by their damage to the guild's boss. Officers may begin a new ranking.
class SocietyStoryWarehouseRankCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyStoryWarehouseRankPanel";

    Ref<Grid> grid;
    Ref<SocietyStoryWarehouseRankMenberItem> cell;
    Ref<SceneObject> clearRankBtn, closeBtn, noneObj;
    FIELDS(GuildPanel, grid, cell, clearRankBtn, closeBtn, noneObj)

    static void Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowRanking(const JsonValue& push);
};

}  // namespace lordward
