#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The damage by each hero in the battle, the most first. The window has to be opened before the battle is
// cleared.
class BattleStatisticsController : public UIComponent {
  public:
    static constexpr const char* PATH = "BattleStatisticsPanel";

    Ref<Label> battleValueLab;
    Ref<Grid> grid;
    Ref<SceneObject> preBattleStaticsItem;
    FIELDS(UIComponent, battleValueLab, grid, preBattleStaticsItem)

    void OnStart() override;
};

class BattleStatisticsItem : public Component {
  public:
    Ref<HeroItemCtrl> heroItem;
    Ref<Slider> hurtSlider;
    Ref<Label> hurtValue, hurtValueRate;
    Ref<SceneObject> mvpObj, bgIcon;
    FIELDS(Component, heroItem, hurtSlider, hurtValue, hurtValueRate, mvpObj, bgIcon)

    // `row` counts from 0; row 0 is the best hero.
    void Init(int heroId, bool isAssist, std::int64_t damage, std::int64_t total, int row);
};

}  // namespace lordward
