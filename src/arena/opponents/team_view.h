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

    // Teams count from 0. Who is banned isn't drawn, and doesn't count.
    void Show(int team, const std::vector<int>& lineUp, const OpponentHeroes& known, int banHeroId = 0);
    // One of the player's own, hidden from opponents or not.
    void ShowOwn(int team, const std::vector<int>& lineUp, bool isHidden);
    // An opponent's that the player doesn't get to see.
    void Hide();
};

}  // namespace lordward
