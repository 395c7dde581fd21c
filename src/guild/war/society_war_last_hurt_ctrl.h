#pragma once

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"

namespace lordward {

struct WarSocirtyInfo;

class SocietyWarHurtRankItem : public Component {
  public:
    Ref<Sprite> medal;
    Ref<Label> rankLab, nameLab, scoreLab;
    FIELDS(Component, medal, rankLab, nameLab, scoreLab)

    // Null for the player's own guild when it wasn't ranked.
    void Init(const WarSocirtyInfo* guild);
};

// The ranking of the last guild war.
class SocietyWarLastHurtCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarLastHurtPanel";

    Ref<Grid> grid;
    Ref<SocietyWarHurtRankItem> cell, myItem;
    Ref<Label> nextLab;
    Ref<SceneObject> closeBtn;
    FIELDS(GuildPanel, grid, cell, myItem, nextLab, closeBtn)

    static void Create();

    void OnCreate() override;

  private:
    void ShowRanking(const JsonValue& reply);
};

}  // namespace lordward
