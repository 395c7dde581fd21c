#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/war/war_records.h"
#include "social/players/player_head_ctrl.h"

class SocietyWarPointEntity;

namespace lordward {

// A place in the defence of a point, and the member who has taken it.
class SocietyWarPointIconItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    FIELDS(Component, headCtrl)

    void Init(const HeadIconInfo* defender);
};

// A point of the guild war: the guild that holds it, its defenders, and what it brings. The player defends
// his own guild's points, and attacks all others.
class WarPointPanelCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarPointPanel";

    Ref<Sprite> icon;
    Ref<Label> titleLab, holderLab, speedLab, watchLab;
    Ref<Grid> defenderGrid, rewardGrid;
    Ref<SocietyWarPointIconItem> defenderCell;
    Ref<SceneObject> closeBtn;
    Ref<Button> fightBtn;
    Ref<Label> fightLab;
    FIELDS(GuildPanel, icon, titleLab, holderLab, speedLab, watchLab, defenderGrid, rewardGrid, defenderCell,
           closeBtn, fightBtn, fightLab)

    static void Create(const WarPointInfo& point);

    void OnCreate() override;
    void ShowData() override;

  private:
    void Reload();
    void OnBtn();
    void Defend();
    void Attack();

    WarPointInfo info_;
    RowRef<SocietyWarPointEntity> row_;
};

}  // namespace lordward
