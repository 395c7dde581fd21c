#pragma once

#include <vector>

#include "arena/opponents/opponent_hero.h"
#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"

namespace lordward {

// One team of a line-up: its heroes on their places, and their battle power.
class TeamView : public Component {
  public:
    std::vector<Ref<HeroItemCtrl>> heroes;
    Ref<Label> titleLab, powerLab;
    OptionalRef<SceneObject> hiddenObj;  // opponents don't see this team
    FIELDS(Component, heroes, titleLab, powerLab, hiddenObj)

    // Shows a team; teams count from 0. A banned hero isn't drawn, and doesn't count.
    void Show(int team, const std::vector<int>& lineUp, const OpponentHeroes& known, int banHeroId = 0);
    // Shows one of the player's own teams, which may be hidden from opponents.
    void ShowOwn(int team, const std::vector<int>& lineUp, bool isHidden);
    // Shows a team that the opponent hides.
    void Hide();
};

}  // namespace lordward
